import {saveSettings, useSettings} from '@/shell/settings';
import {DropDown} from '@/ui/DropDown';
import {useWindow} from '@/ui/window';
import type {Metric} from './metrics';
import {RuningData, RuningDataBigTime} from './RuningData';

type LoopRuningDataProps = {
  /** "MID" is the big one in the middle of the screen, the others stand side by side. */
  position: 'MID' | 'LEFT' | 'CENTER' | 'RIGHT';
  items: readonly Metric[];
  locked?: boolean;
  /** That of the three small ones. */
  fontSize?: number;
};

/**
 * A place on the run screens whose figure the runner chooses. All kinds of runs share the choice, also where one of them
 * doesn't offer it: there the first figure stands in.
 */
export function LoopRuningData({position, items, locked = false, fontSize = 40}: LoopRuningDataProps) {
  const {LoopRuningData: chosen} = useSettings();
  const {width} = useWindow();
  const {name, label, value, second} = items[chosen[position]] ?? items[0];
  const big = {fontSize: width <= 320 ? 80 : 100, width};

  const choose = (index: number) => saveSettings({LoopRuningData: {...chosen, [position]: index}});

  return (
    <DropDown
      label={`${label} ${value}`}
      value={name}
      items={items.map(item => item.name)}
      rows={items.length}
      listWidth={150}
      size={15}
      disabled={locked}
      onSelect={choose}
    >
      {position !== 'MID' ? (
        <RuningData textLabel={label} inputData={value} fontSize={fontSize} width={width / 3} />
      ) : second === undefined ? (
        <RuningData textLabel={label} inputData={value} {...big} />
      ) : (
        <RuningDataBigTime textLabel={label} inputData={second} {...big} />
      )}
    </DropDown>
  );
}
