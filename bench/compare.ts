type Work = () => unknown | Promise<unknown>;

/** Median milliseconds of `runs` goes, after one to warm up. What `prepare` does before each doesn't count. */
export async function measure(work: Work, runs = 7, prepare: Work = () => {}) {
  await prepare();
  await work();
  const times: number[] = [];
  for (let i = 0; i < runs; i++) {
    await prepare();
    const start = performance.now();
    await work();
    times.push(performance.now() - start);
  }
  return times.sort((a, b) => a - b)[Math.floor(runs / 2)];
}

/** Prints how many times as long `subject` takes as `yardstick`, beside the ratio that we want to stay under. */
export async function compare(
  name: string,
  atMost: number,
  yardstick: Work,
  subject: Work,
  runs?: number,
  prepare?: Work,
) {
  report(name, atMost, await measure(yardstick, runs, prepare), await measure(subject, runs, prepare));
}

export function report(name: string, atMost: number, yardstick: number, subject: number) {
  const times = `${subject.toFixed(2)} ms against ${yardstick.toFixed(2)} ms`;
  console.log(`${name}: ${(subject / yardstick).toFixed(2)} × (wanted: at most ${atMost} ×; ${times})`);
}
