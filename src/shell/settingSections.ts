/** Which sections of the settings are shown; the names are those of the switches that they go by. */
export type SettingSections = {
  gpsSwitdh?: boolean;
  editSwitch?: boolean;
  runSwitch?: boolean;
  planRunSwitch?: boolean;
  noPlanRunSwitch?: boolean;
  resultSwitch?: boolean;
  resultStatisticsSwitch?: boolean;
  otherSwitch?: boolean;
  /** Races show a part of `runSwitch` only. */
  marathonRaceSwitch?: boolean;
  trackRaceSwitch?: boolean;
};

export const NO_SECTIONS = {
  gpsSwitdh: false,
  editSwitch: false,
  runSwitch: false,
  planRunSwitch: false,
  noPlanRunSwitch: false,
  resultSwitch: false,
  otherSwitch: false,
} satisfies SettingSections;
