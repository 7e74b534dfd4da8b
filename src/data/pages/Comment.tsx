import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {cloud} from '@/cloud';
import type {CommentRecord} from '@/cloud/clients/feedback';
import {useCloud} from '@/cloud/useCloud';
import {showMessage} from '@/platform/message';
import {openUrl} from '@/platform/openUrl';
import {tellAfterRun} from '@/shell/afterRun';
import {HELP_URL} from '@/shell/Constants';
import {GlobalState} from '@/shell/GlobalState';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {Loading} from '@/ui/Loading';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {TextInput} from '@/ui/TextInput';
import {fixedFontSize, palette, space, TOUCH} from '@/ui/theme';
import {DeveloperLink, developerPlace} from './DeveloperLink';

/** A shorter reply is only a mark that the text was seen. */
const SHORTEST_READ = 6;

const faster = developerPlace && ` APP上回答慢，快速回答请在${developerPlace}`;

/** Sends the developer a text and shows the reply to the last one. */
export function Comment({navigation, route: {params}}: ScreenProps<'Comment'>) {
  const {feedback} = useCloud();
  const [last, setLast] = useState<CommentRecord>();
  const [text, setText] = useState('');
  const [isBusy, setIsBusy] = useState(true);

  async function load() {
    const answer = await feedback.GetComment_LastOne();
    setIsBusy(false);
    if (answer.is !== 'found') return;
    const {id, text: sent, answer: reply, readDate} = answer.value;
    setLast(answer.value);
    setText(sent);
    if (!readDate && reply.length >= SHORTEST_READ) void cloud.feedback.SetCommentOK(id);
  }
  useEffect(() => {
    void load();
  }, []);

  async function send() {
    if (!GlobalState.config.nickName) return showMessage('\r\n请前往[信息 - 关于APP]设置您的昵称\r\n');
    if (!text.trim()) return showMessage('\r\n请输入意见反馈！');
    setIsBusy(true);
    const {is} = await cloud.feedback.AddComment(text);
    setIsBusy(false);
    if (is === 'found') {
      // Who has left meanwhile stays where they are.
      if (navigation.isFocused()) navigation.goBack();
      tellAfterRun('\r\n您的反馈已经提交，谢谢。');
    } else {
      tellAfterRun(
        is === 'unreachable' ? '\r\n网络链接失败,请稍后再试\r\n' : '\r\n服务器繁忙，请稍后再试，谢谢。。',
      );
    }
  }

  if (isBusy) return <Loading />;
  const guide = GlobalState.helpURL || HELP_URL;
  return (
    <View style={styles.screen}>
      <AppTitle
        title={params.description}
        next={{icon: 'MaterialCommunityIcons/upload', label: '提交', onPress: () => void send()}}
      />
      <ScrollView contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
        <TextInput
          aria-label="意见反馈"
          multiline
          value={text}
          maxLength={300}
          placeholder={`欢迎各种意见和建议。${faster}`}
          placeholderTextColor={palette.muted}
          onChangeText={setText}
          style={styles.field}
        />
        {last && (
          <Text size={13} selectable style={[styles.field, !last.answer && styles.waiting]}>
            {last.answer || `请等待作者的回答。${faster}`}
          </Text>
        )}
        <Text size={13} style={styles.note}>
          感谢您的意见和建议， 作者一个人业余开发，精力有限，再给我些时间，将尽力改善Stridon App，谢谢。
          {`\r\n\r\n提交反馈几天后，在本画面将会看到答复。${faster}`}
        </Text>
        {guide !== '' && (
          <Text size={13} style={styles.note}>
            在提交之前，可先看看
            <Text size={13} role="link" onPress={() => void openUrl(guide)} style={styles.link}>
              [信息-使用说明]
            </Text>
            ，也许能解决问题。
          </Text>
        )}
        <DeveloperLink />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  page: {padding: space.m, gap: space.m},
  field: {
    minHeight: 3 * TOUCH,
    padding: space.m,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.line,
    backgroundColor: palette.surface,
    fontSize: fixedFontSize(13),
    color: palette.ink,
    textAlignVertical: 'top',
  },
  waiting: {color: palette.muted},
  note: {color: palette.ink, lineHeight: 22},
  link: {color: palette.accent, textDecorationLine: 'underline'},
});
