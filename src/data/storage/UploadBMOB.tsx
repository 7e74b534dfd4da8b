/*
 * Takes a run as JSON text from an input field and hands it to uploadRun, which checks, shrinks
 * and sends it. Its answer, good or bad, is a text that goes to tellAfterRun. While it is under
 * way, a loading page replaces the form.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {adminsOnly} from '@/shell/adminsOnly';
import {tellAfterRun} from '@/shell/afterRun';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {Loading} from '@/ui/Loading';
import {Text} from '@/ui/Text';
import {TextInput} from '@/ui/TextInput';
import {fixedFontSize, palette, space} from '@/ui/theme';
import {uploadRun} from './uploadRun';

/** Puts a single run into the cloud, to see what becomes of it there. */
export const UploadBMOB = adminsOnly(({route: {params}}: ScreenProps<'UploadBMOB'>) => {
  const [text, setText] = useState('');
  const [isBusy, setIsBusy] = useState(false);

  async function upload() {
    // Text of blanks alone stops here, before the busy state is set.
    if (!text.trim()) return showMessage('\r\n请输入！');
    setIsBusy(true);
    // A rejection, such as that of JSON.parse on malformed text, becomes an answer too, so the
    // busy state is cleared after failures as well.
    const answer = await uploadRun(text).catch(error => `json error\n${error}`);
    setIsBusy(false);
    tellAfterRun(answer);
  }

  // With the form gone, upload can't be pressed twice. The text lives in this component's state
  // and is back afterwards.
  if (isBusy) return <Loading />;
  return (
    <View style={styles.screen}>
      <AppTitle
        title={params?.description}
        next={{icon: 'MaterialCommunityIcons/upload', label: '上传', onPress: () => void upload()}}
      />
      <TextInput
        aria-label="json"
        multiline
        value={text}
        placeholder="输入string-->json"
        placeholderTextColor={palette.muted}
        onChangeText={setText}
        style={styles.field}
      />
      <Text size={12} style={styles.length}>{`length:${text.length}  MAX:25600`}</Text>
    </View>
  );
});

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  field: {
    flex: 1,
    margin: space.s,
    padding: space.s,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.line,
    backgroundColor: palette.surface,
    fontSize: fixedFontSize(10),
    textAlignVertical: 'top',
  },
  length: {padding: space.s},
});
