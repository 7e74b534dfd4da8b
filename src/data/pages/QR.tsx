import {Pressable, StyleSheet, View} from 'react-native';
import {writeClipboard} from '@/platform/clipboard';
import {showMessage} from '@/platform/message';
import {openUrl} from '@/platform/openUrl';
import {isIOS} from '@/platform/system';
import {ALIPAY_URL, APP_STORE_URL, NETDISK_URL, STRIDON_DOMAIN, WECHAT_URL} from '@/shell/Constants';
import {GlobalState} from '@/shell/GlobalState';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';
import {type CodeRow, codeRows} from './codes';
import {DeveloperLink} from './DeveloperLink';
import {QrCode} from './QrCode';

const LINKS = {
  appStore: APP_STORE_URL,
  website: STRIDON_DOMAIN,
  netdisk: NETDISK_URL,
  wechat: WECHAT_URL,
  alipay: ALIPAY_URL,
};

/** The codes by which runners pass the app on. */
export function QR({route: {params}}: ScreenProps<'QR'>) {
  const {canQR, canPay} = GlobalState;
  const rows = codeRows(LINKS, {isIOS, canQR, canPay});
  return (
    <View style={styles.screen}>
      <AppTitle title={params.description} />
      <ScrollView contentContainerStyle={styles.page}>
        <Text size={12} style={styles.note}>
          {rows.length > 0 ? '轻触二维码可拷贝，长按用浏览器打开' : '这个版本没有提供二维码'}
        </Text>
        {rows.map(row => (
          <Code key={row.code} row={row} />
        ))}
        <Text size={13} style={styles.letter}>
          {LETTER}
        </Text>
        <DeveloperLink />
      </ScrollView>
    </View>
  );
}

const LETTER =
  '\u3000Stridon从2016年起由作者一个人开发和维护。喜欢的话，请推荐给跑友；有什么想法，请到[信息-意见反馈]告诉我。家里闲置的手机，不论型号，都可以给我做测试用。也欢迎小额打赏。感谢大家一直以来的支持！';

function Code({row: {title, code, url, memo}}: {row: CodeRow}) {
  async function copy() {
    if (!url) return showMessage('\r\n不要调皮，这个不能拷贝');
    const isCopied = await writeClipboard(`${title} ${url} ${memo}`);
    showMessage(isCopied ? '\r\n下载链接已拷贝，可去分享，谢谢' : '\r\n没有拷贝成功');
  }
  return (
    <Pressable
      role="button"
      aria-label={`${title} ${memo}`}
      onPress={() => void copy()}
      onLongPress={() => url && void openUrl(url)}
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
    >
      <Text size={13} style={styles.title}>
        {title}
      </Text>
      <View style={styles.code}>
        <QrCode text={code} size={180} />
        <Text size={11} style={styles.memo}>
          {memo}
        </Text>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  page: {padding: space.m, gap: space.m},
  note: {textAlign: 'center', color: palette.muted},
  row: {
    minHeight: 200,
    flexDirection: 'row',
    alignItems: 'center',
    padding: space.s,
    borderRadius: 5,
    backgroundColor: palette.surface,
  },
  pressed: {backgroundColor: palette.raised},
  title: {width: 80},
  code: {flex: 1, alignItems: 'center', gap: space.xs},
  memo: {textAlign: 'center', color: palette.muted},
  letter: {lineHeight: 22, color: palette.ink},
});
