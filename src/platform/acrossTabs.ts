/** There is one app on a phone, so nobody else has to wait. */
export const acrossTabs = <Result>(_name: string, work: () => Promise<Result>): Promise<Result> => work();

/** Hears what the app's other tabs tell under that name. Answers how to tell them something. There are none here. */
export const onTabNews =
  <News>(_name: string, _listener: (news: News) => void) =>
  (_news: News) => {};
