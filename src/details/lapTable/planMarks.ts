import {ToInt_PlusMinus, ToPace_PlusMinus} from '@/shell/CommonUtil';
import type {Lap} from '@/types/run';
import {toNumber} from './lapRules';

type PlanMarks = {distanceMark: string; timeMark: string; isBelowPlan: boolean};

/** How a lap differs from its plan: metres and seconds more or less, and whether it met the plan all the same. */
export function getPlanMarks(lap: Lap): PlanMarks {
  const planned = {metres: toNumber(lap.distance), second: toNumber(lap.planRunSecond)};
  const ran = {metres: toNumber(lap.realDistance), second: toNumber(lap.realRunSecond)};
  const fellShort = ran.metres < planned.metres;
  const endedEarly = ran.second < planned.second;
  const keptPace = ran.second * planned.metres <= planned.second * ran.metres;

  // What ended a lap too early is all that there is to say of it.
  const onlyTime = !!lap.timeMode && endedEarly;
  const onlyDistance = !onlyTime && fellShort;
  const isMet = !onlyTime && !onlyDistance && (keptPace || (!lap.timeMode && ran.second <= planned.second));

  const hasMetres = ran.metres > 0 && ran.metres !== planned.metres;
  const timeMark = ran.metres > 0 && ran.second > 0 ? ToPace_PlusMinus(ran.second - planned.second) : '';
  return {
    distanceMark: hasMetres && !onlyTime ? String(ToInt_PlusMinus(ran.metres - planned.metres)) : '',
    timeMark: onlyDistance || timeMark === '0:00' ? '' : timeMark,
    isBelowPlan: !isMet,
  };
}
