import {CommonActions, useNavigation} from '@react-navigation/native';
import {useEffect, useRef, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {type Cloud, cloud, explain, hasFailed} from '@/cloud';
import {none} from '@/cloud/answer';
import type {EventAnswer} from '@/cloud/clients/events';
import {useCloud} from '@/cloud/useCloud';
import {providerFor} from '@/maps/provider';
import {showMessage} from '@/platform/message';
import {adminsOnly} from '@/shell/adminsOnly';
import {tellAfterRun} from '@/shell/afterRun';
import {formateMMSS, getSysDate} from '@/shell/CommonUtil';
import {SERVER_BMOB_AT_START} from '@/shell/Constants';
import {DateInput} from '@/shell/DateInput';
import {GlobalState} from '@/shell/GlobalState';
import type {EventRecord, EventTeam, EventVenue} from '@/types/catalog';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {CheckBox} from '@/ui/CheckBox';
import {DropDown} from '@/ui/DropDown';
import {FormField, FormRow} from '@/ui/Form';
import {GradientButton} from '@/ui/GradientButton';
import {Icon, type IconName} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Switch} from '@/ui/Switch';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {venueScreens} from '../venues/venueScreens';
import {
  chooseVenue,
  DEFAULT_VENUES,
  type EventForm,
  findMistake,
  openForm,
  settleForm,
  toEvent,
} from './eventForm';

const LAST_DAY = '2099-12-31';
const say = (text: string) => tellAfterRun(`\r\n${text}\r\n`);

/** Administrators publish an evening of the running group here, change it, end it and cancel it. */
export const AddEvent = adminsOnly(({navigation, route: {key, params}}: ScreenProps<'AddEvent'>) => {
  const {planList} = params;
  const eventId = params.event?.eventId;
  const reader = useCloud();
  const [event, setEvent] = useState(eventId ? params.event : undefined);
  const [typed, setTyped] = useState<Partial<EventForm>>({});
  const [no, setNo] = useState<number>();
  const [isSending, setIsSending] = useState(false);
  const unanswered = useRef<Pick<EventRecord, 'no' | 'day'>>(undefined);
  const form = {...openForm(event), ...typed};
  const change = (changes: Partial<EventForm>) => setTyped(before => ({...before, ...changes}));

  /** The newest evenings, among which somebody else's may have appeared just now. */
  async function readNewest({groupPlans}: Cloud) {
    const answer = await groupPlans.GetPlanListTop(0);
    if (hasFailed(answer)) say(explain(answer));
    if (answer.is !== 'found') return undefined;
    setNo(answer.value.max + 1);
    return answer.value;
  }

  /** The evening as it is stored: it may have been changed since its page was opened. */
  async function readStored({events}: Cloud) {
    const answer = event ? await events.GetEvent(event) : none;
    if (answer.is === 'found') setEvent(answer.value);
    return answer;
  }
  useEffect(() => {
    void readNewest(reader);
    void readStored(reader);
  }, []);

  /** What was typed stays until the cloud has taken it. Who leaves before has sent it all the same. */
  async function send(ask: () => Promise<EventAnswer | undefined>, done: string) {
    if (isSending) return;
    setIsSending(true);
    const answer = await ask();
    setIsSending(false);
    if (!answer) return;
    if (answer.code !== 0) return say(`error: ${answer.msg}`);
    say(done);
    // Also from under its map: left there, it would be sent a second time.
    navigation.dispatch({...CommonActions.goBack(), source: key, target: navigation.getState().key});
  }

  /** The evening with what was typed; nothing where that can't be. */
  function fillIn(evening?: EventRecord) {
    const settled = settleForm({...openForm(evening), ...typed});
    const mistake = findMistake(settled);
    if (mistake) say(mistake);
    return mistake ? undefined : toEvent(settled, planList);
  }

  async function publish() {
    const record = fillIn(event);
    const newest = record && (await readNewest(cloud));
    if (!newest) return undefined;
    // The answer to an earlier press may have got lost when the evening was stored already.
    const {no, day} = unanswered.current ?? {};
    const own = newest.plans.find(other => other.no === no && other.day === day);
    if (own) return cloud.events.UpdateVipEventPlan({...record, eventId: own.eventId});
    unanswered.current = {no: newest.max + 1, day: record.day};
    return cloud.events.AddVipEventPlan({...record, no: newest.max + 1});
  }

  async function modify() {
    const stored = await readStored(cloud);
    if (stored.is !== 'found') return {code: -1, msg: hasFailed(stored) ? explain(stored) : '活动不存在'};
    const record = fillIn(stored.value);
    return record && cloud.events.UpdateVipEventPlan({...record, eventId});
  }

  const cancelEvent = () =>
    showMessage('\r\n确定要取消么？\n\n删除了所有报名信息\n\n', [
      {text: 'NO', style: 'cancel'},
      {
        text: '确定',
        style: 'destructive',
        onPress: () => send(() => cloud.events.CancelEvent(eventId ?? ''), '已取消，并删除了所有报名信息'),
      },
    ]);
  const endEvent = () => send(() => cloud.events.SetEventEnd(eventId ?? ''), '已设置结束flg，可统计出勤');

  const dateOf = (name: 'startDate' | 'startEntryDate' | 'endEntryDate') => (
    <DateInput
      date={form[name]}
      minDay={getSysDate()}
      maxDay={LAST_DAY}
      callbackSetDate={day => {
        // The field tells its day also when it is only left.
        if (day === form[name]) return;
        change(name === 'startDate' ? {startDate: day, endEntryDate: day} : {[name]: day});
      }}
    />
  );
  const timeOf = (name: 'startTime' | 'endTime' | 'startEntryTime' | 'endEntryTime', label: string) => (
    <FormField
      label={label}
      placeholder="HH:mm"
      maxLength={5}
      inputMode="numeric"
      value={form[name]}
      onChangeText={text => change({[name]: text})}
      onBlur={() => change({[name]: formateMMSS(form[name])})}
      style={styles.time}
    />
  );

  return (
    <View style={styles.screen}>
      <AppTitle title={eventId ? '编辑黑练活动' : '新增黑练活动'} />
      <ScrollView contentContainerStyle={styles.form}>
        <Text size={10} style={styles.warning}>
          {`【新增】 确保本地计划已是最新，否则No(${no ?? ''})错误`}
        </Text>
        {event && (
          <Text size={10} style={styles.warning}>
            {`【修改】 将修改 ${event.day} ${event.kind ?? ''}`}
          </Text>
        )}
        <FormRow label="跑步类型 *">
          <FormField
            label="跑步类型"
            placeholder="疾速跑-4附中"
            maxLength={20}
            value={form.kind}
            onChangeText={kind => change({kind})}
          />
        </FormRow>
        <FormRow label="计划摘要 *">
          <FormField
            label="计划摘要"
            placeholder="10*1000@10k"
            maxLength={255}
            multiline
            value={form.memo}
            onChangeText={memo => change({memo})}
            style={styles.memo}
          />
        </FormRow>
        <FormRow label="活动时间 *">
          {dateOf('startDate')}
          <View style={styles.times}>
            {timeOf('startTime', '开始时间')}
            <Text size={13}>～</Text>
            {timeOf('endTime', '结束时间')}
          </View>
        </FormRow>
        <FormRow label="报名开始 ">
          <View style={styles.times}>
            {dateOf('startEntryDate')}
            {timeOf('startEntryTime', '报名开始时间')}
          </View>
        </FormRow>
        <FormRow label="报名结束 *">
          <View style={styles.times}>
            {dateOf('endEntryDate')}
            {timeOf('endEntryTime', '报名结束时间')}
          </View>
        </FormRow>
        <Venue form={form} place="location" label="活动地点" onChange={change} />
        <Venue form={form} place="location2" label="活动地点2" onChange={change} />
        <Teams teams={form.teamList} onChange={teamList => change({teamList})} />
        <FormRow label="免责申明">
          <FormField
            label="免责申明"
            multiline
            placeholder="可以是文本，也可以是文件名，空白使用缺省的4附中内容：Do4REdavev.html"
            value={form.comment}
            onChangeText={comment => change({comment})}
          />
        </FormRow>
        <FormRow label="是否显示">
          <View style={styles.times}>
            <Switch label="是否显示" value={form.isCommit} onValueChange={isCommit => change({isCommit})} />
            <Text size={12}>{form.isCommit ? 'True：跑者可见' : 'False：跑者看不到'}</Text>
          </View>
        </FormRow>
        <FormRow label="是否重点">
          <View style={styles.times}>
            <Switch label="是否重点" value={form.isPoint} onValueChange={isPoint => change({isPoint})} />
            <Text size={12}>{form.isPoint ? 'True：背景蓝色' : 'False：背景黑色'}</Text>
          </View>
        </FormRow>
      </ScrollView>
      <View style={styles.buttons}>
        <Button
          label="  新增"
          icon="MaterialCommunityIcons/plus"
          disabled={isSending}
          onPress={() => send(publish, '已提交')}
        />
        {eventId && (
          <>
            <Button
              label="  修改"
              icon="MaterialCommunityIcons/pencil"
              disabled={isSending}
              onPress={() => send(modify, '已提交')}
            />
            <Button
              label="  取消"
              icon="MaterialCommunityIcons/delete-outline"
              disabled={isSending}
              onPress={cancelEvent}
            />
            {SERVER_BMOB_AT_START && (
              <Button
                label="  结束"
                icon="MaterialCommunityIcons/flag-checkered"
                disabled={isSending}
                onPress={endEvent}
              />
            )}
          </>
        )}
      </View>
    </View>
  );
});

type VenueProps = {
  form: EventForm;
  place: 'location' | 'location2';
  label: string;
  onChange: (changes: Partial<EventForm>) => void;
};

/** One of those that the cloud knows, under a name of its own if need be, or any place on the map. */
function Venue({form, place, label, onChange}: VenueProps) {
  const {navigate} = useNavigation();
  const venue = form[place];
  const venues = GlobalState.locationList?.length ? GlobalState.locationList : DEFAULT_VENUES;
  const put = (changed: Partial<EventVenue>) => onChange({[place]: changed});
  return (
    <FormRow label={label}>
      <DropDown
        label={label}
        width={200}
        height={TOUCH}
        value={venue.name ?? ''}
        items={venues.map(({name}) => name)}
        onSelect={index => onChange(chooseVenue(form, place, venues[index]))}
      />
      <View style={styles.times}>
        <FormField
          label={`${label}的名称`}
          placeholder="可输入地址名称等"
          maxLength={255}
          value={venue.name ?? ''}
          onChangeText={name => put({...venue, name})}
          style={styles.wide}
        />
        <Pressable
          role="button"
          aria-label={`${label}的地图`}
          onPress={() =>
            navigate(venueScreens.edit[providerFor()], {location: venue, callbackSetLocation: put})
          }
          style={styles.icon}
        >
          <Icon name="MaterialCommunityIcons/map-marker" size={24} color={palette.accent} />
        </Pressable>
      </View>
      <Text size={8} style={styles.small}>
        {JSON.stringify(venue)}
      </Text>
    </FormRow>
  );
}

/** The groups of the evening, where they aren't the usual ones. */
function Teams({teams, onChange}: {teams: EventTeam[]; onChange: (teams: EventTeam[]) => void}) {
  const {teamList: common} = GlobalState;
  const edit = (at: number, changes: Partial<EventTeam>) =>
    onChange(teams.map((team, place) => (place === at ? {...team, ...changes} : team)));
  return (
    <View>
      <Text size={13}>分组信息</Text>
      <View style={styles.team}>
        <Text size={12} style={styles.wide}>
          组名
        </Text>
        <Text size={12} style={styles.limit}>
          人数
        </Text>
        <Text size={12}>Stridon</Text>
        <Pressable
          role="button"
          aria-label="添加组"
          onPress={() => onChange([...teams, {teamName: '', limit: '', needStridon: false}])}
          style={styles.icon}
        >
          <Icon name="MaterialCommunityIcons/plus" size={22} color={palette.accent} />
        </Pressable>
      </View>
      {teams.map((team, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a group may have no name yet
        <View key={place} style={styles.team}>
          <FormField
            label={`第${place + 1}组的组名`}
            placeholder="300"
            maxLength={20}
            value={team.teamName}
            onChangeText={teamName => edit(place, {teamName})}
            style={styles.wide}
          />
          <FormField
            label={`第${place + 1}组的人数`}
            placeholder="2"
            maxLength={3}
            inputMode="numeric"
            value={String(team.limit ?? '')}
            onChangeText={text => edit(place, {limit: text.replace(/\D/g, '')})}
            style={styles.limit}
          />
          <CheckBox
            label="Stridon"
            height={TOUCH}
            marginLeftOfLabel={2}
            checked={!!team.needStridon}
            onPress={needStridon => edit(place, {needStridon})}
          />
          <Pressable
            role="button"
            aria-label={`删除第${place + 1}组`}
            onPress={() => onChange(teams.filter((_, other) => other !== place))}
            style={styles.icon}
          >
            <Icon name="MaterialCommunityIcons/delete-outline" size={20} color={palette.muted} />
          </Pressable>
        </View>
      ))}
      <Text size={9} style={styles.small}>
        缺省用云端配置的间歇组别
      </Text>
      {common && common.length > 0 && (
        <Text size={12} role="button" onPress={() => onChange(structuredClone(common))} style={styles.link}>
          读入云端的分组
        </Text>
      )}
    </View>
  );
}

type ButtonProps = {label: string; icon: IconName; disabled: boolean; onPress: () => void};
const Button = (props: ButtonProps) => (
  <View style={styles.button}>
    <GradientButton height={TOUCH} iconSize={16} fontSize={14} {...props} />
  </View>
);

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  form: {padding: space.m, paddingBottom: 80, gap: space.s},
  warning: {color: palette.alarm},
  memo: {height: 70},
  times: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.s, marginVertical: 2},
  time: {width: 76},
  wide: {flex: 1, minWidth: 0},
  limit: {width: 56},
  team: {flexDirection: 'row', alignItems: 'center', gap: space.xs, marginVertical: 2},
  icon: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
  small: {color: palette.muted},
  link: {paddingVertical: space.m, color: palette.accent},
  buttons: {
    flexDirection: 'row',
    gap: space.xs,
    padding: space.s,
    borderTopWidth: 1,
    borderColor: palette.hairline,
    backgroundColor: palette.surface,
  },
  button: {flex: 1},
});
