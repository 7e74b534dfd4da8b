import {useState} from 'react';
import {SettingPopup} from '@/settings/SettingPopup';
import type {SettingSections} from '@/shell/settingSections';
import {NO_SECTIONS} from '@/shell/settingSections';
import type {TitleButton} from '@/ui/AppTitle';
import type {RunState} from '../engine';
import {settingsChanged} from '../liveRun';

/** What of the settings matters in a run, and the height of the dialog that shows it. */
export type SettingsInRun = SettingSections & {
  height: number;
  planRun_gpsMode?: boolean;
  planRun_treadMillMode?: boolean;
};

/** The settings over a run: the button that opens them, and their dialog. It closes with the screen that holds it. */
export function useSettingsInRun({mode}: Pick<RunState, 'mode'>, settings: SettingsInRun) {
  const [showSetting, setSettingPopup] = useState(false);
  const button: TitleButton = {
    icon: 'MaterialCommunityIcons/cog-outline',
    label: '设置',
    onPress: () => setSettingPopup(true),
  };
  const dialog = (
    <SettingPopup
      {...NO_SECTIONS}
      runSwitch
      {...settings}
      running={mode === 'running'}
      visible={showSetting}
      onTouchOutside={() => setSettingPopup(false)}
      callbackOnSetting={settingsChanged}
    />
  );
  return {button, dialog};
}
