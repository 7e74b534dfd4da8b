/*
 * Edits the nickname, sex and picture of a member. The form works on its own copies of the
 * settings; confirming sends them to the cloud where that is due, then saves them on the device,
 * then leaves the screen. Each step runs only if the one before succeeded, so a failure keeps the
 * form open with what was entered.
 */
import {StackActions} from '@react-navigation/native';
import {useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {cloud, explain, hasCloud, hasFailed} from '@/cloud';
import {readBytes} from '@/platform/files';
import {showMessage} from '@/platform/message';
import {pickPhoto} from '@/platform/photos';
import {tellAfterRun} from '@/shell/afterRun';
import {SERVER_BMOB_AT_START} from '@/shell/Constants';
import {saveSettings, useSettings} from '@/shell/settings';
import type {ScreenProps} from '@/types/routes';
import {AppTitle, useLeave} from '@/ui/AppTitle';
import {FormField, FormRow} from '@/ui/Form';
import {GradientButton} from '@/ui/GradientButton';
import {RadioButtons} from '@/ui/RadioButtons';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {Avatar} from './Avatar';

/**
 * The form stores a boolean, and onSelect gets it by comparing with the first value here, so both
 * places must change together.
 */
const SEXES = [
  {label: '男', value: '男'},
  {label: '女', value: '女'},
] as const;

/** Who a member is to the others of the running group. */
export function MyInfo({navigation, route: {params}}: ScreenProps<'MyInfo'>) {
  const config = useSettings();
  const [nickName, setNickName] = useState(config.nickName);
  // Only a missing value becomes true; a saved false stays false.
  const [isMan, setIsMan] = useState(config.isMan ?? true);
  const [avatar, setAvatar] = useState(config.avatar ?? '');
  const [isSending, setIsSending] = useState(false);
  const leave = useLeave();

  async function selectPhotoTapped() {
    // The small size matters for the next step: each byte becomes an argument of its own to
    // String.fromCharCode, and a large file would exceed what a call can take. Without a path the
    // former picture stays.
    const path = await pickPhoto({maxSize: 30, quality: 0.8});
    if (path) setAvatar(btoa(String.fromCharCode(...(await readBytes(path)))));
  }

  async function setMyInfo() {
    if (!nickName) return showMessage('\r\n请输入昵称\n');
    // The Bmob cloud gets sex and picture with the next sign-up.
    const isNews = !SERVER_BMOB_AT_START || nickName !== config.nickName;
    // Otherwise the profile is only saved on the device. With Bmob at start, for example, changing
    // the sex alone sends nothing, while a new nickname sends all three values.
    if (hasCloud && isNews && config.deviceId_init) {
      setIsSending(true);
      const answer = await cloud.events.SetProfile(config.deviceId_init, {nickName, isMan, avatar});
      setIsSending(false);
      // Both refusals return before saveSettings, so the device doesn't keep a profile that the
      // cloud didn't take.
      if (hasFailed(answer)) return tellAfterRun(`\r\n${explain(answer)}\r\n`);
      if (answer.is === 'none') return tellAfterRun('\r\ndevice不存在\r\n');
    }
    if ((await saveSettings({nickName, isMan, avatar})) !== 0) return;
    // A member sent here on the way to an event goes on to Entry with the data brought along.
    // Replacing this screen means that going back doesn't lead to the form again. The focus is
    // tested because the member may have moved on while the requests ran.
    if (params?.from !== 'GOTO_ENTRY') leave();
    else if (navigation.isFocused()) navigation.dispatch(StackActions.replace('Entry', params.data));
  }

  return (
    <View style={styles.screen}>
      <AppTitle title="我的信息" />
      <ScrollView contentContainerStyle={styles.form}>
        <FormRow label="昵称">
          <FormField
            label="昵称"
            placeholder="我的昵称"
            maxLength={32}
            value={nickName}
            onChangeText={setNickName}
          />
        </FormRow>
        <FormRow label="性别">
          <RadioButtons items={SEXES} value={isMan ? '男' : '女'} onSelect={sex => setIsMan(sex === '男')} />
        </FormRow>
        <Pressable role="button" aria-label="头像" onPress={selectPhotoTapped}>
          <FormRow label="头像">
            <Avatar avatar={avatar} size={40} />
          </FormRow>
        </Pressable>
        <Text size={12} style={styles.note}>
          {'请修改个人信息\n点击头像可选择照片\n\n修改后的信息，将在下次报名时生效'}
        </Text>
        <GradientButton
          icon="MaterialCommunityIcons/checkbox-marked-outline"
          label="  确定"
          height={TOUCH}
          disabled={isSending}
          onPress={setMyInfo}
        />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  form: {padding: space.m, gap: space.m},
  note: {
    padding: space.m,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.line,
    color: palette.muted,
  },
});
