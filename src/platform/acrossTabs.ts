/** There is one app on a phone, so nobody else has to wait. */
export const acrossTabs = <Result>(_name: string, work: () => Promise<Result>): Promise<Result> => work();
