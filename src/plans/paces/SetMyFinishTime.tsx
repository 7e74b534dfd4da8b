/*
 * Puts the editor of the runner's target and that of the followed groups under two tabs, and
 * offers them as a popup and as a page. Showing it already saves `setMyPace`, even if no target is
 * then confirmed. Both wrappers pass their way out as `onDone`; the popup also passes on that the
 * groups have changed.
 */
import {useEffect} from 'react';
import {View} from 'react-native';
import {saveSettings} from '@/shell/settings';
import type {ScreenProps} from '@/types/routes';
import {AppTitle, useLeave} from '@/ui/AppTitle';
import {Popup} from '@/ui/Popup';
import {Tabs} from '@/ui/Tabs';
import {useWindow} from '@/ui/window';
import {FocusGroups} from './FocusGroups';
import {MyTarget, type TargetProps} from './MyTarget';

/** The runner's own pace group, and the others that are worth showing. */
function SetMyFinishTime({isTargetOnly = false, ...props}: TargetProps & {isTargetOnly?: boolean}) {
  // From now on nobody is asked unbidden.
  useEffect(() => void saveSettings({setMyPace: true}), []);
  if (isTargetOnly) return <MyTarget {...props} />;
  return (
    <Tabs
      tabs={[
        {title: '我', page: <MyTarget {...props} />},
        {title: '关注组别', page: <FocusGroups {...props} />},
      ]}
    />
  );
}

type SetMyFinishTimePopupProps = {
  visible: boolean;
  onTouchOutside: () => void;
  callbackSetMyFinishTime: () => void;
  /** The groups to follow don't count where the workout is shown. */
  isTargetOnly?: boolean;
};

/**
 * `onTouchOutside` serves twice: it closes the popup on a touch outside and after a confirmed
 * input.
 */
export function SetMyFinishTimePopup({
  visible,
  onTouchOutside,
  callbackSetMyFinishTime,
  isTargetOnly = false,
}: SetMyFinishTimePopupProps) {
  const {width} = useWindow();
  return (
    <Popup visible={visible} title="设置全马目标" width={width} height={560} onClose={onTouchOutside}>
      <SetMyFinishTime
        isPage={false}
        isTargetOnly={isTargetOnly}
        onChange={callbackSetMyFinishTime}
        onDone={onTouchOutside}
      />
    </Popup>
  );
}

/**
 * `useLeave` is a hook, so this has to be rendered as a component and the call must not become
 * conditional.
 */
export const SetMyFinishTimePage = ({route: {params}}: ScreenProps<'SetMyFinishTimePage'>) => (
  <View style={{flex: 1}}>
    <AppTitle title={params.description} />
    <SetMyFinishTime isPage onDone={useLeave()} />
  </View>
);
