import {keepToolInputs} from '@/shell/toolInputs';

/** Keeps "h:mm" under the keys of a marathon or of half of one, as numbers and as a text. */
export function keepFinishTime(key: 'finish_input' | 'finish_input2', time: string) {
  const [hours, minutes] = time.split(':').map(Number);
  keepToolInputs(
    {[`${key}_hours`]: hours, [`${key}_minutes`]: minutes, [`${key}_time`]: time},
    {untilRestart: true},
  );
}
