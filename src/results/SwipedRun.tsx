import {memo} from 'react';
import {showMessage} from '@/platform/message';
import {SwipeButton} from '@/ui/SwipeButton';
import {closeSwipedRow, SwipeRow} from '@/ui/SwipeRow';
import {color} from '@/ui/theme';
import {RunRow} from './RunRow';
import type {ListedRun} from './rows';
import {deleteRun, exceptRunResult} from './runChanges';

type SwipedRunProps = {
  run: ListedRun;
  height: number;
  isReadOnly: boolean;
  onOpen: (run: ListedRun) => void;
};

/** A run of the list over the buttons that leave it out of the statistics and delete it. */
export const SwipedRun = memo(function SwipedRun({run, height, isReadOnly, onOpen}: SwipedRunProps) {
  const {isExcept} = run.summary;

  function toggleExcept() {
    closeSwipedRow();
    exceptRunResult(run.runKey, !isExcept);
  }

  function askToDelete() {
    if (isReadOnly) {
      showMessage('跑鞋履历检索不可删除，\n请到返回数据tab再删除');
      return;
    }
    showMessage('\r\n确定要删除么？删除后不可恢复\n', [
      {text: 'No', style: 'cancel', onPress: closeSwipedRow},
      {
        text: 'Yes，删除',
        style: 'destructive',
        onPress: () => {
          closeSwipedRow();
          deleteRun(run.runKey);
        },
      },
    ]);
  }

  return (
    <SwipeRow
      width={160}
      buttons={
        <>
          <SwipeButton
            label={isExcept ? '统计对象  ' : '统计对象外 '}
            background={hidden.topBg}
            onPress={toggleExcept}
          />
          <SwipeButton label="删除" background={hidden.delBg} onPress={askToDelete} />
        </>
      }
    >
      <RunRow run={run} height={height} onPress={() => onOpen(run)} />
    </SwipeRow>
  );
});

const hidden = color.ResultList.hiddenRow;
