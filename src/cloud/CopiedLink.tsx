/*
 * Shows an address as an underlined link with a copy button beside it. Pressing the text hands
 * `url` to `openUrl`; pressing the icon waits for `writeClipboard` and then shows `copied` or a
 * failure text, depending on its result. Both act on `url`, even where `text` shows something
 * else.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {writeClipboard} from '@/platform/clipboard';
import {showMessage} from '@/platform/message';
import {openUrl} from '@/platform/openUrl';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {color, space, TOUCH} from '@/ui/theme';

/**
 * Without `text` the address itself is shown; an empty `text` stays empty, since `??` replaces
 * only null and undefined.
 */
type CopiedLinkProps = {label?: string; text?: string; url: string; copied?: string};

/** An address that opens outside the app, or goes to the clipboard. */
export const CopiedLink = ({label, text, url, copied = '\r\n已拷贝'}: CopiedLinkProps) => (
  <View style={styles.row}>
    {label && <Text size={13}>{label}</Text>}
    <Text size={13} role="link" onPress={() => openUrl(url)} style={styles.link}>
      {text ?? url}
    </Text>
    <Pressable
      role="button"
      aria-label="拷贝网址"
      onPress={async () => showMessage((await writeClipboard(url)) ? copied : '\r\n没有拷贝成功')}
      style={styles.copy}
    >
      <Icon name="MaterialCommunityIcons/content-copy" size={16} color="gray" />
    </Pressable>
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.xs},
  link: {color: color.appTitle.background, textDecorationLine: 'underline'},
  copy: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
});
