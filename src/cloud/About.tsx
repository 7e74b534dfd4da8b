/*
 * Shows what identifies this installation and lets the user change it: nickname, ID, move from an
 * old phone and reset. The saved values come from useSettings, while the text fields keep drafts
 * in local state until a button hands them to a function in ./about. Those actions run through
 * work, which disables the page's action buttons until the action has finished. Rows that need the
 * cloud are left out without one, and the website, developer and filing rows disappear when their
 * constants are empty.
 */
import {useNavigation} from '@react-navigation/native';
import {type ReactNode, useEffect, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {writeClipboard} from '@/platform/clipboard';
import {showMessage} from '@/platform/message';
import {openUrl} from '@/platform/openUrl';
import {
  ADMIN_1_ID,
  ADMIN_2_ID,
  DEVELOPER,
  DEVELOPER_URL,
  ICP_NUMBER,
  ICP_URL,
  STRIDON_DOMAIN,
} from '@/shell/Constants';
import {GlobalState} from '@/shell/GlobalState';
import {useSettings} from '@/shell/settings';
import {AppTitle} from '@/ui/AppTitle';
import {Disc} from '@/ui/Disc';
import {GradientButton, type GradientButtonProps} from '@/ui/GradientButton';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {TextInput} from '@/ui/TextInput';
import {color, fixedFontSize, space, TOUCH} from '@/ui/theme';
import {hasCloud} from '.';
import {canResetId, changePhone, modifyNickName, refreshRights, resetId, rightsText} from './about';
import {CopiedLink} from './CopiedLink';
import {register} from './register';
import {useCloud} from './useCloud';

/**
 * The mask has a fixed length, so it doesn't give away how long the ID is.
 */
const HIDDEN = '*'.repeat(10);
/**
 * Field applies this limit to whatever is typed, so it holds for the nickname as well as for IDs.
 */
const LONGEST_ID = 30;

const ID_HELP = [
  'ID由系统自动分配，用于识别客户端，卸载或者重新安装则会有新的ID。请妥善保管您的ID。',
  '如果在旧手机上登录过郁金香运动，权限将会赋给您的郁金香账号。在新手机上登录郁金香后，将自动取得权限。',
  '旧手机上的数据，可以‘信息-批量导入导出’，具体操作参考‘信息-使用说明pdf’。',
].join('\n\n');
const WATCH_HELP = '登录郁金香账号(1)同步手表的数据，(2)保存权限。先旧手机登录郁金香，再新手机登录郁金香。';

/** Who this installation is in the cloud, and all that can be done about it. */
export function About() {
  const navigation = useNavigation();
  const client = useCloud();
  const config = useSettings();
  // deviceId_init is shown as the user's own ID, deviceId_upload as the data ID. The second gets a
  // row and a line in the copied text just when it is set and differs from the first.
  const {deviceId_init, deviceId_upload} = config;
  const [nickName, setNickName] = useState(config.nickName);
  // The installation with the first admin ID finds the second one already filled in. The check for
  // a non-empty deviceId_init comes first, so an installation without an ID never counts as a
  // match. The fields for changing phones and for resetting share this draft, so text typed in one
  // appears in the other.
  const [oldId, setOldId] = useState(deviceId_init && deviceId_init === ADMIN_1_ID ? ADMIN_2_ID : '');
  // One switch uncovers both IDs and also brings up the copy button, the explanation and the row
  // for the old phone's ID.
  const [showsId, setShowsId] = useState(false);
  const [showsWatchHelp, setShowsWatchHelp] = useState(false);
  const [isBusy, setIsBusy] = useState(false);

  // The rights are fetched once when the page opens. This call doesn't go through work, so the
  // buttons stay usable meanwhile.
  useEffect(() => {
    if (hasCloud) void refreshRights(client);
  }, []);
  // The draft follows the saved name: when that changes while the page is open, it replaces what
  // stands in the field.
  useEffect(() => setNickName(config.nickName), [config.nickName]);

  // The argument is a promise, so the action has already started when work is called. One flag
  // serves all the buttons, which keeps a second action from being started by touch while the
  // first still runs.
  async function work(change: Promise<unknown>) {
    setIsBusy(true);
    await change;
    setIsBusy(false);
  }

  // The nickname is taken from the field, so a name that was typed but not confirmed is copied
  // too. The message repeats the text only if the clipboard took it.
  async function copy() {
    const dataId =
      deviceId_upload && deviceId_upload !== deviceId_init ? `\r\n数据ID：${deviceId_upload}` : '';
    const text = `我的ID：${deviceId_init}${dataId}\r\n昵称：${nickName}`;
    const isCopied = await writeClipboard(text);
    showMessage(isCopied ? `\r\n拷贝内容如下\r\n\r\n${text}` : '\r\n没有拷贝成功');
  }

  // Both IDs have to be drawn through this function, or one would stay readable while the other is
  // hidden.
  const shown = (id: string) => (showsId ? id : HIDDEN);
  // Buttons made here share their width and the busy flag. An action that should lock the page
  // still has to be wrapped in work by the caller; copying and opening the account screen aren't.
  const button = (label: string, onPress: () => void, icon?: GradientButtonProps['icon']) => (
    <GradientButton {...{label, onPress, icon}} width={86} disabled={isBusy} />
  );

  // A missing ID brings up the button to register, and an existing one can be copied once it is
  // uncovered. After a change of phone the draft is cleared just when changePhone reports success,
  // so a mistyped ID can be corrected and sent again.
  return (
    <View style={styles.screen}>
      <AppTitle title="About" />
      <ScrollView contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
        <View style={styles.head}>
          <Pressable
            role="link"
            aria-label="Stridon"
            disabled={!STRIDON_DOMAIN}
            onPress={() => openUrl(STRIDON_DOMAIN)}
          >
            <Disc
              size={72}
              icon="MaterialCommunityIcons/run-fast"
              iconSize={42}
              bgColorArray={[color.appTitle.background]}
            />
          </Pressable>
        </View>
        {STRIDON_DOMAIN !== '' && (
          <Row label="官网">
            <CopiedLink text="Stridon App" url={STRIDON_DOMAIN} copied={'\r\n已拷贝网站URL\r\n'} />
          </Row>
        )}
        <Row label="版本">
          <Text size={13}>
            {GlobalState.VersionNo}（{GlobalState.buildVersion}）
          </Text>
        </Row>
        {DEVELOPER !== '' && (
          <Row label="开发">
            <Text size={13} role="link" onPress={() => openUrl(DEVELOPER_URL)} style={styles.link}>
              {DEVELOPER}
            </Text>
          </Row>
        )}
        {hasCloud && (
          <>
            <Row label="我的昵称">
              <Field value={nickName} onChangeText={setNickName} placeholder="输入您的昵称" />
              {button('确定', () => work(modifyNickName(nickName)))}
            </Row>

            <Row label="郁金香运动的昵称">
              <Text size={13} style={styles.value}>
                {GlobalState.ZiRorEdedo.userInfo.name}
              </Text>
              <Help label="郁金香说明" onPress={() => setShowsWatchHelp(!showsWatchHelp)} />
              {button(
                '郁金香',
                () => navigation.navigate('ConnectYJX'),
                'MaterialCommunityIcons/flower-tulip',
              )}
            </Row>

            {showsWatchHelp && <Note text={WATCH_HELP} />}
            <Row label="我的用户">
              <Text size={13} style={styles.value}>
                {rightsText(config)}
              </Text>
              {button('刷新', () => work(refreshRights(client)), 'MaterialCommunityIcons/refresh')}
            </Row>
            <Row label="我的ID">
              <Text size={13} selectable style={styles.value}>
                {deviceId_init && shown(deviceId_init)}
              </Text>
              <Help label="ID说明" onPress={() => setShowsId(!showsId)} />
              {!deviceId_init && button('注册', () => work(register()))}
              {deviceId_init !== '' && showsId && button('拷贝', copy, 'MaterialCommunityIcons/content-copy')}
            </Row>
            {showsId && (
              <>
                <Note text={ID_HELP} />
                <Row label="旧手机的ID">
                  <Field value={oldId} onChangeText={setOldId} placeholder="输入旧手机的[我的ID]" />
                  {button('换手机', () =>
                    work(changePhone(oldId, nickName).then(isDone => isDone && setOldId(''))),
                  )}
                </Row>
              </>
            )}
            {canResetId(config) && (
              <Row label="重置ID">
                <Field value={oldId} onChangeText={setOldId} placeholder="输入[我的ID]" />
                {button('重置', () => work(resetId(oldId)))}
              </Row>
            )}
            {deviceId_upload !== '' && deviceId_upload !== deviceId_init && (
              <Row label="数据ID">
                <Text size={13} selectable style={styles.value}>
                  {shown(deviceId_upload)}
                </Text>
              </Row>
            )}
          </>
        )}
        {ICP_NUMBER !== '' && (
          <Row label="ICP备案">
            <Text size={13} role="link" onPress={() => openUrl(ICP_URL)} style={styles.filing}>
              {ICP_NUMBER}
            </Text>
          </Row>
        )}
      </ScrollView>
    </View>
  );
}

/**
 * The content may wrap, so a button that doesn't fit beside a value or field moves to the next
 * line of the same row.
 */
const Row = ({label, children}: {label: string; children: ReactNode}) => (
  <View style={styles.row}>
    <Text size={12} style={styles.label}>
      {label}
    </Text>
    <View style={styles.content}>{children}</View>
  </View>
);

const Note = ({text}: {text: string}) => (
  <Text size={12} style={styles.note}>
    {text}
  </Text>
);

type FieldProps = {value: string; onChangeText: (text: string) => void; placeholder: string};

/**
 * The placeholder also serves as the name for screen readers, because the label in the row isn't
 * tied to the input. Automatic capitals are off, as they would alter an ID while it is typed.
 */
const Field = (props: FieldProps) => (
  <TextInput
    {...props}
    aria-label={props.placeholder}
    maxLength={LONGEST_ID}
    autoCapitalize="none"
    style={styles.field}
  />
);

/**
 * The button holds just an icon, so label is what a screen reader says. The caller decides what a
 * touch unfolds.
 */
const Help = ({label, onPress}: {label: string; onPress: () => void}) => (
  <Pressable role="button" aria-label={label} onPress={onPress} style={styles.help}>
    <Icon name="MaterialCommunityIcons/help-circle-outline" size={20} color="gray" />
  </Pressable>
);

/**
 * A row is slightly higher than TOUCH, the height of the fields and help buttons, which leaves a
 * gap between neighbouring rows. The fixed label width lines up the contents of all rows.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: color.info.bg},
  page: {paddingBottom: 60},
  head: {alignItems: 'center', padding: space.l},
  row: {
    minHeight: TOUCH + space.xs,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    backgroundColor: color.info.itemBg,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.info.border,
  },
  label: {width: 76, color: 'gray'},
  content: {flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.s},
  value: {flex: 1},
  link: {color: color.appTitle.background, textDecorationLine: 'underline'},
  filing: {color: 'gray'},
  note: {padding: space.m, lineHeight: 22, color: color.axisLabel, backgroundColor: '#f0f6fb'},
  field: {
    flex: 1,
    minWidth: 0,
    height: TOUCH,
    paddingHorizontal: space.s,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: color.zizEdit.input.border,
    color: color.zizEdit.input.font,
    backgroundColor: 'white',
    fontSize: fixedFontSize(13),
  },
  help: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
});
