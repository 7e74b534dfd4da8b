/*
 * Lists applicants and lets an administrator grant them membership and the pacer role. Pressing a
 * row copies the applicant into a panel below the list, where two check boxes change the copy;
 * grant sends that copy and loads the list again. The panel can also switch between two cloud
 * servers, which loads the list from the one chosen. While a list is loading, the whole screen
 * gives way to a spinner.
 */
import {useEffect, useState} from 'react';
import {FlatList, Pressable, StyleSheet, View} from 'react-native';
import {explain, hasFailed, openCloudNow} from '@/cloud';
import type {Applicant} from '@/cloud/clients/events';
import {openUrl} from '@/platform/openUrl';
import {tellAfterRun} from '@/shell/afterRun';
import {SERVER_BMOB, setServerBmob, TENCENT_URL} from '@/shell/Constants';
import {useNotice} from '@/shell/useNotice';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {CheckBox} from '@/ui/CheckBox';
import {GradientButton} from '@/ui/GradientButton';
import {Icon, type IconName} from '@/ui/Icon';
import {Loading} from '@/ui/Loading';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';

/**
 * Lets the panel read its fields before a row is pressed. The grant button stays disabled as long
 * as the chosen applicant has no id.
 */
const NOBODY: Applicant = {id: '', nickName: '', isLinked: false, isMorvel: false, isStridon: false};

/** Administrators decide who belongs to the running group and who sets its pace. */
export function ConfirmVIP({route: {params}}: ScreenProps<'ConfirmVIP'>) {
  const [users, setUsers] = useState<Applicant[]>([]);
  // An edited copy, not a reference into users: ticks made in the panel don't show in the list
  // until they are granted and the list is loaded again.
  const [user, setUser] = useState(NOBODY);
  // Held as state as well, since React doesn't draw again when a module's variable changes.
  const [isBmob, setIsBmob] = useState(SERVER_BMOB);
  const [isLoading, setIsLoading] = useState(true);
  const [isSending, setIsSending] = useState(false);
  const [notice, notify] = useNotice();

  async function load() {
    setIsLoading(true);
    // The client is asked for with each request instead of being kept, as the server can change
    // while this screen is open.
    const answer = await openCloudNow().events.GetWaitingUserList();
    setIsLoading(false);
    // Only a found answer replaces the rows; after a failure the former ones stay.
    if (answer.is === 'found') setUsers(answer.value);
    else if (hasFailed(answer)) tellAfterRun(`\r\n${explain(answer)}\r\n`);
  }
  // An effect may return nothing but a cleanup function, so the promise of load is discarded with
  // void.
  useEffect(() => void load(), []);

  async function grant() {
    setIsSending(true);
    const {code, msg} = await openCloudNow().events.UpdateUserAuth(user);
    setIsSending(false);
    // Any code but 0 counts as a refusal. It ends here, before the list is loaded again, so the
    // ticks in the panel stay as they were set and can be sent once more.
    if (code !== 0) return tellAfterRun(msg);
    notify('已提交');
    await load();
  }

  // The server has to be set before load is called, because load asks for its client at once,
  // before its first await. Both setters take the negation of the value drawn last, which keeps
  // the check box and the server in step.
  function switchServer() {
    setServerBmob(!isBmob);
    setIsBmob(!isBmob);
    void load();
  }

  // Must stay below the hooks, which React needs in the same order at each render. The chosen
  // applicant survives the spinner because the state belongs to this component, not to the list.
  if (isLoading) return <Loading />;
  return (
    <View style={styles.screen}>
      <AppTitle
        title={params.description}
        next={{icon: 'MaterialCommunityIcons/refresh', label: '刷新', onPress: load}}
      />
      <View style={styles.row}>
        <View style={styles.box} />
        {['昵称', ' 版本', '郁金香', '黑练', '上马Stridon'].map(title => (
          <Text key={title} size={10} style={styles.cell}>
            {title}
          </Text>
        ))}
      </View>
      <FlatList
        data={users}
        keyExtractor={({id}) => id}
        renderItem={({item}) => (
          <Row user={item} isChosen={item.id === user.id} onPress={() => setUser({...item})} />
        )}
      />
      <View style={styles.chosen}>
        <Line icon="MaterialCommunityIcons/card-account-details-outline">
          <Text size={12}>{user.id}</Text>
        </Line>
        <Line icon="MaterialCommunityIcons/account">
          <Text size={12}>{`${user.nickName}\u3000`}</Text>
          {(user.os === 'ios' || user.os === 'android') && <System {...user} />}
          <Text size={12}>{user.isLinked ? ' ⌚' : ' '}</Text>
        </Line>
        <Line icon="MaterialCommunityIcons/key">
          <CheckBox
            label="黑练"
            height={TOUCH}
            checked={user.isMorvel}
            onPress={isMorvel => setUser({...user, isMorvel})}
          />
          <CheckBox
            label="上马Stridon"
            height={TOUCH}
            checked={user.isStridon}
            onPress={isStridon => setUser({...user, isStridon})}
          />
        </Line>
        <View style={styles.buttons}>
          <GradientButton
            icon="MaterialCommunityIcons/checkbox-marked-outline"
            label="  授权"
            height={TOUCH}
            disabled={!user.id || isSending}
            onPress={grant}
          />
          <CheckBox
            label={isBmob ? 'BMOB-仅这' : '新-仅这'}
            height={TOUCH}
            checked={isBmob}
            onPress={switchServer}
          />
          {!isBmob && TENCENT_URL !== '' && (
            <GradientButton
              icon="MaterialCommunityIcons/monitor"
              label="  重启"
              height={TOUCH}
              onPress={() => openUrl(TENCENT_URL)}
            />
          )}
        </View>
      </View>
      {notice}
    </View>
  );
}

/**
 * The version is optional; its default keeps "undefined" off the screen.
 */
const System = ({os, version = ''}: Applicant) => (
  <>
    <Icon name={os === 'ios' ? 'MaterialCommunityIcons/apple' : 'MaterialCommunityIcons/android'} size={13} />
    <Text size={10}>{` ${version}`}</Text>
  </>
);

/**
 * One applicant as a radio button, since only one can be chosen at a time. The cells follow the
 * order of the headings: name, system with version, then the marks for linked, isMorvel and
 * isStridon. A new mark needs a heading in the same place.
 */
const Row = ({user, isChosen, onPress}: {user: Applicant; isChosen: boolean; onPress: () => void}) => (
  <Pressable
    role="radio"
    aria-label={user.nickName}
    aria-checked={isChosen}
    onPress={onPress}
    style={[styles.row, isChosen && styles.light]}
  >
    <View style={styles.box}>
      <Icon
        name={`MaterialCommunityIcons/checkbox-${isChosen ? 'marked' : 'blank'}-outline`}
        size={16}
        color={palette.plot}
      />
    </View>
    <Text size={12} style={styles.cell}>
      {user.nickName}
    </Text>
    <View style={[styles.cell, styles.system]}>
      <System {...user} />
    </View>
    {[user.isLinked ? '⌚' : '', user.isMorvel ? '✅' : '', user.isStridon ? '✅' : ''].map((mark, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a mark is its column
      <Text key={place} size={12} style={styles.cell}>
        {mark}
      </Text>
    ))}
  </Pressable>
);

/**
 * The icon shows even when the children are blank, so the panel keeps its lines before anybody is
 * chosen.
 */
const Line = ({icon, children}: {icon: IconName; children: React.ReactNode}) => (
  <View style={styles.line}>
    <Icon name={icon} size={18} color={palette.muted} />
    {children}
  </View>
);

/**
 * Headings and rows share box and cell: a box 28 wide, then five cells of equal width. Changing
 * either for one of them alone would push the columns out of line.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  row: {flexDirection: 'row', alignItems: 'center', minHeight: TOUCH, paddingHorizontal: space.s},
  light: {backgroundColor: 'lightblue'},
  box: {width: 28},
  cell: {flex: 1, textAlign: 'center'},
  system: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  chosen: {padding: space.s, borderTopWidth: 1, borderColor: palette.line, backgroundColor: palette.surface},
  line: {flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: 32},
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: space.m,
    paddingVertical: space.s,
  },
});
