/*
 * Shows the pace table that goes with a workout and the runner's own paces under two tabs of a
 * popup. The chosen tab is kept here because it also decides the height of the popup.
 */
import {useState} from 'react';
import type {PaceMode} from '@/types/plan';
import {Popup} from '@/ui/Popup';
import {ScrollView} from '@/ui/ScrollView';
import {Tabs} from '@/ui/Tabs';
import {useWindow} from '@/ui/window';
import {MyPaceChart} from './MyPaceChart';
import {MarathonPaceList, ZizPaceList} from './PaceList';

type ZizPacePopupProps = {
  visible: boolean;
  /** The table that goes with a workout. */
  paceMode: PaceMode;
  onTouchOutside: () => void;
};

/**
 * One entry for each `PaceMode`, as the lookup has no fallback. The height suits the length of the
 * list.
 */
const TABLES = {
  ZIZ: {title: 'ZIZ配速', List: ZizPaceList, height: 340},
  MARATHON: {title: '马拉松训练配速', List: MarathonPaceList, height: 520},
};
const OWN_HEIGHT = 450;

/** The paces of all groups beside the runner's own. It opens again where it was left. */
export function ZizPacePopup({visible, paceMode, onTouchOutside}: ZizPacePopupProps) {
  const [tab, setTab] = useState(0);
  const {width} = useWindow();
  const {title, List, height} = TABLES[paceMode];
  // The order counts: the height is chosen by taking tab 0 for the group table.
  const pages = [
    {title, page: <List />},
    {title: '我的配速', page: <MyPaceChart />},
  ];
  return (
    <Popup
      visible={visible}
      title="训练配速"
      width={width}
      height={tab === 0 ? height : OWN_HEIGHT}
      onClose={onTouchOutside}
    >
      <Tabs
        first={tab}
        onChange={setTab}
        tabs={pages.map(({page, ...rest}) => ({...rest, page: <ScrollView>{page}</ScrollView>}))}
      />
    </Popup>
  );
}
