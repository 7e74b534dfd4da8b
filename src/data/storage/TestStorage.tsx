/*
 * Lets an administrator look up, edit and save a single document of the local store as text. A key
 * arrives from the route, a tapped row, the key field or the clipboard; read fetches its document
 * through readRaw, and save sends whatever key and text are on screen through writeRaw. Copy and
 * paste move the text between the clipboard and the state, so an edit reaches the store only with
 * save. The rebuild button works on the stored run results instead and then reloads the key list.
 */
import {useEffect, useRef, useState} from 'react';
import {FlatList, Pressable, StyleSheet, View} from 'react-native';
import {readClipboard, writeClipboard} from '@/platform/clipboard';
import {showMessage} from '@/platform/message';
import {getKeyType, reCreateResultList} from '@/records/RunDataUtil';
import {adminsOnly} from '@/shell/adminsOnly';
import {raise} from '@/shell/events';
import {getAllKeys} from '@/shell/LocalStore';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {ButtonWithHelp} from '@/ui/ButtonWithHelp';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {TextInput} from '@/ui/TextInput';
import {fixedFontSize, palette, space, TOUCH} from '@/ui/theme';
import {runWork} from '../work';
import {readRaw, writeRaw} from './rawDocument';

/** The phone's store as it is: every key with its document. */
export const TestStorage = adminsOnly(({route: {params}}: ScreenProps<'TestStorage'>) => {
  // Held for the Top and End buttons, which scroll the list without a render.
  const list = useRef<FlatList<string>>(null);
  const [keys, setKeys] = useState<string[]>([]);
  // The key lives apart from the text: typing in the key field changes the key alone, so the text
  // on screen can be saved under another name.
  const [key, setKey] = useState(params.key ?? '');
  const [text, setText] = useState('');

  // Sorting compares the keys as texts and the reversal puts the greatest first, so "9" stands
  // before "10".
  const loadKeys = async () => setKeys((await getAllKeys()).sort().reverse());
  // Text and key change together once the document has arrived, so a tapped row is marked when its
  // content is there. When readRaw rejects, both keep their former values.
  async function read(wanted: string) {
    setText(await readRaw(wanted));
    setKey(wanted);
  }
  // Runs once, on mount: a key named by the route opens at once, while an empty one is skipped and
  // waits for a choice.
  useEffect(() => {
    void loadKeys();
    if (key) void read(key);
  }, []);

  // writeRaw parses the text before it stores anything, so malformed or empty text ends in the
  // catch below and the stored document stays as it was.
  async function save() {
    try {
      // The store tells what it couldn't do, but for a missing key.
      const code = await writeRaw(key, text);
      // Code 0 means stored and -1 a missing key. Other codes get no message here, because the
      // store has reported them itself.
      if (code === 0) showMessage('\rsave ok ');
      else if (code === -1) showMessage('\r\n没有保存：请输入key');
    } catch (error) {
      // Not everything that is thrown is an Error, so another value is printed as it is.
      showMessage(`json error\n${error instanceof Error ? error.message : error}`);
    }
  }

  // Replaces the text on screen only; the message reminds the user that saving is still to be
  // done.
  async function paste() {
    setText(await readClipboard());
    showMessage('\r\npaste ok \n记得保存');
  }

  // The event and the reload of the keys follow whatever code comes back, since results may have
  // changed either way. Only code 0 yields a text; another code hands undefined to runWork. The
  // reload isn't awaited, so the work can end before the list is fresh.
  const rebuild = () =>
    runWork('正在处理...', async () => {
      const code = await reCreateResultList();
      raise('REFRESH_RUN_RESULT_LIST', 'Interval_Run');
      void loadKeys();
      return code === 0 ? '\r\nOK' : undefined;
    });

  return (
    <View style={styles.screen}>
      <AppTitle title={params.description} />
      <FlatList
        ref={list}
        data={keys}
        keyExtractor={each => each}
        getItemLayout={(_, index) => ({length: ROW, offset: ROW * index, index})}
        style={styles.keys}
        renderItem={({item}) => (
          <Pressable role="button" aria-label={item} onPress={() => void read(item)} style={styles.row}>
            <Text size={10} numberOfLines={1} style={[styles.key, item === key && styles.chosen]}>
              {item}
            </Text>
            <Text size={10} style={[styles.kind, item === key && styles.chosen]}>
              {getKeyType(item)}
            </Text>
          </Pressable>
        )}
      />
      <TextInput
        aria-label="key"
        placeholder="key"
        placeholderTextColor={palette.muted}
        value={key}
        onChangeText={setKey}
        autoCapitalize="none"
        style={styles.field}
      />
      <View style={styles.line}>
        <Text size={12}>{`length:${text.length} `}</Text>
        <TextButton label="pasteKey" onPress={async () => read(await readClipboard())} />
        <TextButton label="Top" onPress={() => list.current?.scrollToOffset({offset: 0})} />
        <TextButton label="End" onPress={() => list.current?.scrollToEnd()} />
      </View>
      <ScrollView style={styles.document}>
        <Text size={10} selectable style={!text && styles.hint}>
          {text || '上面列表中选择key，这里显示内容'}
        </Text>
      </ScrollView>
      <View style={styles.buttons}>
        <ButtonWithHelp
          icon="MaterialCommunityIcons/content-copy"
          help="copy"
          showHelp
          onPress={async () =>
            showMessage((await writeClipboard(text)) ? '\r\ncopy ok ' : '\r\n没有拷贝成功')
          }
        />
        <ButtonWithHelp
          icon="MaterialCommunityIcons/content-paste"
          help="paste"
          showHelp
          onPress={() => void paste()}
        />
        <ButtonWithHelp
          icon="MaterialCommunityIcons/content-save"
          help="保存修改"
          showHelp
          onPress={() => void save()}
        />
        <ButtonWithHelp
          icon="MaterialCommunityIcons/window-open"
          help="重构跑步结果"
          showHelp
          onPress={() => void rebuild()}
        />
      </View>
    </View>
  );
});

/**
 * Takes plain and async handlers alike: the result is typed unknown and dropped.
 */
const TextButton = ({label, onPress}: {label: string; onPress: () => unknown}) => (
  <Pressable role="button" aria-label={label} onPress={() => void onPress()} style={styles.textButton}>
    <Text size={12}>{label}</Text>
  </Pressable>
);

/**
 * The row style and getItemLayout must share this height. The list computes positions from it
 * instead of measuring, so row 3 begins at 3 * ROW; a row of another height would make the
 * scrolling miss its place.
 */
const ROW = TOUCH;

/**
 * The key list has a fixed height of 300 and doesn't grow, which leaves the remaining space to the
 * document.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  keys: {height: 300, flexGrow: 0, borderBottomWidth: 1, borderColor: palette.line},
  row: {height: ROW, flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.s},
  key: {flex: 1},
  kind: {width: 100},
  chosen: {color: palette.accent},
  field: {
    height: TOUCH,
    margin: space.s,
    paddingHorizontal: space.s,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.line,
    fontSize: fixedFontSize(12),
  },
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.s,
  },
  textButton: {
    minWidth: TOUCH,
    minHeight: TOUCH,
    paddingHorizontal: space.s,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.line,
  },
  document: {flex: 1, margin: space.s, padding: space.s, backgroundColor: palette.surface},
  hint: {color: palette.muted},
  buttons: {flexDirection: 'row', justifyContent: 'space-around', padding: space.s},
});
