/*
 * Draws one article as a row with picture, title, optional subtitle and a mark for PDF files. The
 * picture's address is built from the domain, the tab's classId and the article's sortNo, and
 * Thumbnail falls back to an icon when that address is empty or fails to load.
 */
import {useState} from 'react';
import {Image, Pressable, StyleSheet, View} from 'react-native';
import type {TopicRecord} from '@/cloud/clients/articles';
import {writeClipboard} from '@/platform/clipboard';
import {showMessage} from '@/platform/message';
import {openUrl} from '@/platform/openUrl';
import {STRIDON_DOMAIN} from '@/shell/Constants';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';

/**
 * Looks at the end of the address in either case: "a.PDF" counts, "a.pdf?x=1" doesn't.
 */
const isPdf = (url: string) => /\.pdf$/i.test(url);

/** An article: a touch opens it, a long one copies where it is found. */
export function OneTopic({classId, topic}: {classId: string; topic: TopicRecord}) {
  // The defaults replace undefined, so the tests and texts below can rely on strings.
  const {title, subTitle = '', url = '', sortNo} = topic;

  // Title and address go out as one text with a space between them, and the message depends on
  // whether the clipboard took it.
  async function copy() {
    const isCopied = await writeClipboard(`${title} ${url}`);
    showMessage(isCopied ? '\r\n链接已拷贝，可去粘贴' : '\r\n没有拷贝成功');
  }

  return (
    <Pressable
      role="link"
      aria-label={title}
      onPress={() => void openUrl(url)}
      onLongPress={() => void copy()}
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
    >
      <Thumbnail address={STRIDON_DOMAIN && `${STRIDON_DOMAIN}file/image/${classId}/${sortNo}.jpg`} />
      <View style={styles.texts}>
        <Text size={14}>{title}</Text>
        {subTitle !== '' && (
          <Text size={13} style={styles.subTitle}>
            {subTitle}
          </Text>
        )}
      </View>
      {isPdf(url) && <Icon name="MaterialCommunityIcons/file-pdf-box" size={22} color={palette.muted} />}
    </Pressable>
  );
}

/** Articles without a picture have a runner in its place. */
function Thumbnail({address}: {address: string}) {
  // An empty address counts as missing from the start, so no image is requested for it.
  const [isMissing, setIsMissing] = useState(!address);
  if (!isMissing) {
    // A failed load switches to the icon, and the row keeps it for as long as it is mounted.
    return <Image source={{uri: address}} style={styles.picture} onError={() => setIsMissing(true)} />;
  }
  // Shares the picture style, 80 by 50, with the real image, so the titles line up in both cases.
  return (
    <View style={[styles.picture, styles.noPicture]}>
      <Icon name="MaterialCommunityIcons/run" size={28} color={palette.muted} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    padding: space.s,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: palette.line,
  },
  pressed: {backgroundColor: palette.raised},
  picture: {width: 80, height: 50},
  noPicture: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.line,
  },
  texts: {flex: 1, gap: 2},
  subTitle: {color: palette.muted},
});
