/** The calculators by route name; each loads with its screen. */
export const calculators = {
  // Each entry is a function, so its module is imported only when the entry is called, and the
  // name taken from it has to be a named export of that module. The keys double as route names:
  // screens.tsx derives route types from them, so renaming a key here renames a route as well.
  StrideFrequency2Pace: async () => (await import('./StrideFrequency2Pace')).StrideFrequency2Pace,
  BikeSpeed: async () => (await import('./BikeSpeed')).BikeSpeed,
  Chase1: async () => (await import('./Chase1')).Chase1,
  Chase2: async () => (await import('./Chase2')).Chase2,
  Chase4: async () => (await import('./Chase4')).Chase4,
  ChinaMarathonProGrade: async () => (await import('./ChinaMarathonProGrade')).ChinaMarathonProGrade,
  ChinaMarathonAmateurGrade: async () =>
    (await import('./ChinaMarathonAmateurGrade')).ChinaMarathonAmateurGrade,
  ChinaSwimProGrade: async () => (await import('./ChinaSwimProGrade')).ChinaSwimProGrade,
  HeartVo2max: async () => (await import('./HeartVo2max')).HeartVo2max,
  Minute12: async () => (await import('./Minute12')).Minute12,
  HeartTrain: async () => (await import('./HeartTrain')).HeartTrain,
  BMI: async () => (await import('./BMI')).BMI,
  BEE: async () => (await import('./BEE')).BEE,
  Glykogen: async () => (await import('./Glykogen')).Glykogen,
  BQ: async () => (await import('./BQ')).BQ,
  AgeRecord: async () => (await import('./AgeRecord')).AgeRecord,
};
