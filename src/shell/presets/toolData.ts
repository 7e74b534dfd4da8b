/** The calculators' first inputs. */
export const toolData = {
  finish_input_hours: '3',
  finish_input_minutes: '30',
  finish_input_time: '3:30',
  finish_input2_hours: '1',
  finish_input2_minutes: '30',
  finish_input2_time: '1:30',
  pace_input_minutes: '3',
  pace_input_seconds: '0',
  pace_input_pace: '3:00',
  finishTime: '4:00',
  distance: 42.195,
  latterHalf: 0,
  wall: 0,
  afterWallPaceFlag: 'flat',
  sex: 'man',
  sexRadioIndex: 0,
  method: 'ACSM',
  startDelayKm: '',
  startDelaySecPerKm: '',
  latterHalfDelaySecPerKm: '',
  wallKm: '',
  afterWallDelaySecPerKm: '',
  aidDelayKm: '',
  aidDelaySecPerUnit: '',
  height: '',
  weight: '',
  age: '',
  restHR: '',
  maxHR: '',
  oldWeight: '',
  newWeight: '',
  oldTmp: '',
  newTmp: '',
  fatRate: '',
  freeHRR1: '',
  freeHRR2: '',
  freeRate3: '',
  minute12: '',
  freeDistance1: '',
  free_input_hours: '',
  free_input_minutes: '',
  free_input_seconds: '',
  pace_minutes: '',
  pace_seconds: '',
  speed: '',
  quantity_Month: '',
  input_trainDays: '',
  intput_raceTimes: '',
  input_vo2max: '',
  maf_minutes: '',
  maf_seconds: '',
  pace_minutes1: '',
  pace_seconds1: '',
  pace_minutes2: '',
  pace_seconds2: '',
  circleLength: '',
  chase_minutes: '',
  chase_seconds: '',
  riegelDistance: '',
  riegel_hours: '',
  riegel_minutes: '',
  riegel_seconds: '',
  graph_1500m_minutes: '',
  graph_1500m_seconds: '',
  graph_1600m_minutes: '',
  graph_1600m_seconds: '',
  graph_3km_minutes: '',
  graph_3km_seconds: '',
  graph_5km_minutes: '',
  graph_5km_seconds: '',
  graph_10km_hours: '',
  graph_10km_minutes: '',
  graph_10km_seconds: '',
  graph_20km_hours: '',
  graph_20km_minutes: '',
  graph_20km_seconds: '',
  graph_half_hours: '',
  graph_half_minutes: '',
  graph_half_seconds: '',
  graph_30km_hours: '',
  graph_30km_minutes: '',
  graph_30km_seconds: '',
  graph_full_hours: '',
  graph_full_minutes: '',
  graph_full_seconds: '',
};

/** Inputs that have no first value. */
type LaterKey =
  | `delay_${'minutes' | 'seconds'}`
  | `time_${'hours' | 'minutes' | 'seconds'}${1 | 2}`
  | 'raceDistance'
  | 'raceDisIndex'
  | 'd2'
  | 'stride'
  | 'frequency'
  | 'tire'
  | 'cadence'
  | 'chainring'
  | 'sprocket'
  | 'km'
  | 'alphaDis'
  | 'specilKm'
  | 'specilDelay'
  | 'trackLength'
  | 'straight_m'
  | 'straight_mm'
  | 'riegelDistance2'
  | `riegel_${'hours' | 'minutes' | 'seconds'}2`
  | `swim_pace_${'minutes' | 'seconds'}`
  | 'freeDistance12'
  | `free_input_${'hours' | 'minutes' | 'seconds'}2`;

export type ToolKey = keyof typeof toolData | LaterKey;
export type ToolData = Partial<Record<ToolKey, string | number>>;
