/** The predictors by route name; each loads with its screen. */
export const predictors = {
  // The keys are also the route names that screens.tsx registers, and they may differ from both
  // the module and its predicts value: Time_3k loads ThreeKm, which predicts 'Time_3k', but
  // Time_Minute12 predicts 'Minute12'.
  Weight: async () => (await import('./Weight')).Weight,
  MagicMile: async () => (await import('./MagicMile')).MagicMile,
  Time_3k: async () => (await import('./ThreeKm')).ThreeKm,
  Time_Minute12: async () => (await import('./TwelveMinutes')).TwelveMinutes,
  Time_5k: async () => (await import('./FiveKm')).FiveKm,
  RiegelTime: async () => (await import('./Riegel')).Riegel,
  // Also serves as a tab of FreePaceTable in screens.tsx, so renaming this key affects that screen
  // too.
  DanielTime: async () => (await import('./Daniels')).Daniels,
  Runners: async () => (await import('./Runners')).Runners,
  Graph: async () => (await import('./Graph')).Graph,
  Time_Half: async () => (await import('./HalfMarathon')).HalfMarathon,
  Time_Quantity: async () => (await import('./Quantity')).Quantity,
  MAF: async () => (await import('./Maf')).Maf,
  Time_Vo2max: async () => (await import('./Vo2max')).Vo2max,
  Pace_Daniel: async () => (await import('./DanielsGilbert')).DanielsGilbert,
};
