import type {GenericPlan} from '@/types/catalog';
import type {PlanItem} from '@/types/plan';

export type SummaryLine = {what: string; pace: string};

const MOST_LINES = 9;

/** A saved workout in a few lines. */
export function summaryOf({plan, timeMode = false}: Pick<GenericPlan, 'plan' | 'timeMode'>): SummaryLine[] {
  let passes = 1;
  const lines = plan.flatMap((row): SummaryLine[] => {
    if (row.repeatStart) passes = Number(row.count);
    if (row.distance) return [{what: whatOf(row, timeMode), pace: paceOf(row)}];
    if (row.repeatStart) return [{what: `┏ 重复${row.count}次 ┓`, pace: ''}];
    return row.repeatEnd ? [{what: passes > 9 ? '┗━━  ━━┛' : '┗━━━━┛', pace: ''}] : [];
  });
  return lines.length > MOST_LINES ? [...lines.slice(0, MOST_LINES), {what: ' ...', pace: ' ...'}] : lines;
}

const whatOf = ({count, distance, planTime, timeMode}: PlanItem, isTimed: boolean) =>
  ` ${count}*${(timeMode ?? isTimed) ? planTime : distance}`;

function paceOf({pace = '', plusMinus = 0}: PlanItem): string {
  const name = pace.replaceAll('Marathon', '全马').replaceAll('Tempo', '节奏');
  if (plusMinus === 0) return name;
  return `${name} ${plusMinus > 0 ? '+' : ''}${plusMinus}s`;
}
