type Work = () => unknown | Promise<unknown>;

/** Median milliseconds of `runs` goes, after one to warm up. */
export async function measure(work: Work, runs = 7) {
  await work();
  const times: number[] = [];
  for (let i = 0; i < runs; i++) {
    const start = performance.now();
    await work();
    times.push(performance.now() - start);
  }
  return times.sort((a, b) => a - b)[Math.floor(runs / 2)];
}

/** Prints how many times as long `subject` takes as `yardstick`, beside the ratio that we want to stay under. */
export async function compare(name: string, atMost: number, yardstick: Work, subject: Work, runs?: number) {
  report(name, atMost, await measure(yardstick, runs), await measure(subject, runs));
}

export function report(name: string, atMost: number, yardstick: number, subject: number) {
  const times = `${subject.toFixed(2)} ms against ${yardstick.toFixed(2)} ms`;
  console.log(`${name}: ${(subject / yardstick).toFixed(2)} × (wanted: at most ${atMost} ×; ${times})`);
}
