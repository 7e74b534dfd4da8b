import {expect, test} from 'vitest';
import {copyJson} from '@/shell/CommonUtil';
import {garmin935Zone} from '@/shell/presets/zones';
import {getHeartRateColor, setZoneBpm} from './zones';

const bounds = (maxHR: string, restHR: string) =>
  setZoneBpm(maxHR, restHR, copyJson(garmin935Zone)).map(({from_bpm, to_bpm}) => `${from_bpm}-${to_bpm}`);

test('zones are parts of the heart-rate reserve and leave no gap', () => {
  expect(bounds('190', '50')).toEqual(['184-190', '175-183', '169-174', '155-168', '50-154']);
  expect(bounds('200', '')).toEqual(['192-200', '178-191', '170-177', '150-169', '-149']);
});

test('a heart rate takes the colour of its zone', () => {
  const zone = setZoneBpm(190, 50, copyJson(garmin935Zone));
  const colors = zone.map(({color}) => color);
  const held = (heartRate_result_calendar: boolean) =>
    [205, 183, 160, 40, 0].map(bpm =>
      colors.indexOf(getHeartRateColor(bpm, {zone, heartRate_result_calendar})),
    );
  expect(held(true)).toEqual([0, 1, 3, 4, 4]);
  expect(held(false)).toEqual([4, 4, 4, 4, 4]);
});
