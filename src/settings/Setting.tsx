import {useNavigation} from '@react-navigation/native';
import {Fragment, useEffect, useState, useSyncExternalStore} from 'react';
import {ActivityIndicator, View} from 'react-native';
import {isIOS} from '@/platform/system';
import {useSettings} from '@/shell/settings';
import {palette} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {InfoBlock} from './kit/InfoBlock';
import {InfoItem} from './kit/InfoItem';
import {type FormHost, SettingForm} from './SettingForm';
import {sectionsFor, type Wanted} from './sections';

/** The form of a page or a dialog. It saves itself by whichever way they close. */
export function useSettingForm(host: FormHost): SettingForm {
  const navigation = useNavigation();
  const [form] = useState(() => new SettingForm(host));
  useEffect(() => {
    void form.reloadConfig();
    // Before the next screen is drawn, which may show what was changed.
    const stopListening = navigation.addListener('beforeRemove', form.leave);
    return () => {
      stopListening();
      form.leave();
    };
  }, []);
  return form;
}

/** All settings, or the sections that the caller wants. */
export function Setting({form, ...wanted}: Wanted & {form: SettingForm}) {
  const values = useSyncExternalStore(form.subscribe, form.snapshot);
  const {isAdmin} = useSettings();
  const {height} = useWindow();
  if (!values) {
    return (
      <View style={{height, justifyContent: 'center'}}>
        <ActivityIndicator size="large" aria-label="正在加载" color={palette.accent} />
      </View>
    );
  }
  return sectionsFor(wanted, {isAdmin, isIOS}).map(({title, rows}) => (
    <Fragment key={title}>
      <InfoBlock title={title} />
      {rows.map((row, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the rows of a caller stay the same
        <InfoItem key={place} row={row} values={values} form={form} isRunning={!!wanted.running} />
      ))}
    </Fragment>
  ));
}
