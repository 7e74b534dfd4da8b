import type {Picture, Stored} from '../picture';

export const stored: Stored = {
  STORAGE_KEY_TOOL_LIST_DATA_1: {
    riegelDistance: '10000',
    riegel_hours: '0',
    riegel_minutes: '49',
    riegel_seconds: '59',
    freeDistance1: '15000',
    free_input_minutes: '30',
    riegelDistance2: '1500',
    riegel_minutes2: '28',
    riegel_seconds2: '30',
    speed: '12.5',
    pace_minutes: '5',
    pace_seconds: '12',
    finishTime: '3:30',
    startDelayKm: '3',
    startDelaySecPerKm: '15',
    latterHalf: -1,
    latterHalfDelaySecPerKm: '5',
    aidDelayKm: '5',
    aidDelaySecPerUnit: '10',
    specilKm: '10,30',
    specilDelay: '20',
    wall: 1,
    wallKm: '35',
    afterWallPaceFlag: 'down',
    afterWallDelaySecPerKm: '5',
  },
};

const tool = (description: string) => ({params: {description, from: 'TOOL_LIST' as const}});

export const pictures: Picture[] = [
  {screen: 'Finish', ...tool('')},
  {
    screen: 'Finish',
    name: '半马',
    ...tool(''),
    act: page => page.getByRole('tab', {name: '半马'}).click(),
  },
  {screen: 'KmPace', ...tool('')},
  {screen: 'BackupPaceChart', ...tool('「信念」配速表')},
  {screen: 'MyPaceBand_Input', ...tool('')},
  {screen: 'MyPaceBand_Input', name: '生成', ...tool(''), press: ['生成配速表']},
  {screen: 'Time2Pace', ...tool('🏃 距离 - 时间 - 配速 (跑步) ')},
  {screen: 'Time2SwimPace', ...tool('🏊 距离 - 时间 - 配速 (游泳) ')},
  {screen: 'Machine', ...tool('时速与配速')},
  {screen: 'Track', ...tool('跑道长度')},
  {screen: 'TrackPace', ...tool('外道配速')},
];
