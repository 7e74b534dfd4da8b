import type {HealthStore, HeartRateSample} from '@/platform/healthStore';
import {showMessage} from '@/platform/message';

/** An older sample says nothing about now. Watches write into the store only every few minutes. */
const NEWEST_FOR = 120_000;

/** Asks for the right to read. Who refuses it isn't told apart by the system from who has no samples. */
export async function allowHealthStore(store: HealthStore) {
  try {
    await store.allow();
  } catch (error) {
    showMessage(`\r\n读取心率出错：${error}`);
  }
}

/** Tells the newest sample once a second, null when there is none, until the answer is called. */
export function watchHealthStore(
  store: HealthStore,
  tell: (sample: HeartRateSample | null) => void,
): () => void {
  let isOver = false;
  let isReading = false;
  const stops: (() => void)[] = [];

  async function read() {
    if (isReading) return;
    isReading = true;
    const now = Date.now();
    const sample = await store.newest(now - NEWEST_FOR).catch(() => ({bpm: 0, time: now}));
    isReading = false;
    if (!isOver) tell(sample ?? null);
  }
  void allowHealthStore(store).then(() => {
    if (isOver) return;
    const timer = setInterval(read, 1000);
    stops.push(() => clearInterval(timer), store.watch(read));
  });
  return () => {
    isOver = true;
    for (const stop of stops) stop();
  };
}
