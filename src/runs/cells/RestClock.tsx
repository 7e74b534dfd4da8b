import {useWindow} from '@/ui/window';
import {RuningDataBigTime} from './RuningData';

/** Values of a rest; those of running are white. */
const COLOR = '#FFEC8B';

/** Takes the big place in the middle of the screen while the runner rests. */
export const RestClock = ({second}: {second: number}) => (
  <RuningDataBigTime
    inputData={second}
    textLabel="休息时间"
    fontSize={useWindow().width <= 320 ? 80 : 100}
    color={COLOR}
    labelColor={COLOR}
  />
);
