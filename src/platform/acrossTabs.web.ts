/** Work of one name waits for that of the app's other tabs. Pages without a safe connection have no locks. */
export async function acrossTabs<Result>(name: string, work: () => Promise<Result>): Promise<Result> {
  const locks = globalThis.navigator?.locks;
  return locks ? await locks.request(`stridon ${name}`, work) : work();
}
