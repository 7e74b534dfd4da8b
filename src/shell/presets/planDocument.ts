import type {PlanDocument} from '@/types/catalog';

/** Stands in for a downloaded plan document until there is one. */
export const emptyPlanDocument: PlanDocument = {
  updateDate: '未更新过',
  max: 0,
  min: 99999,
  plans: [
    {
      day: '',
      plan: JSON.stringify({
        planList: [
          {
            count: '1',
            distance: 400,
            pace: 'Mile',
            second1k: 250,
            time1k: '4:10',
            planTime: '1:40',
            rest: '60',
          },
        ],
      }),
      memo: '',
      commit: true,
    },
  ],
};
