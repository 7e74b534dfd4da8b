import dayjs from 'dayjs';
import {StyleSheet, View} from 'react-native';
import {writeClipboard} from '@/platform/clipboard';
import {showMessage} from '@/platform/message';
import {csvText, shareCSV} from '@/records/formats';
import {GetCsvFileName, getWeekDayCN} from '@/shell/CommonUtil';
import {useSettings} from '@/shell/settings';
import type {EntryRecord, EventRecord} from '@/types/catalog';
import {GradientButton} from '@/ui/GradientButton';
import {Text} from '@/ui/Text';
import {fixedFontSize, palette, space} from '@/ui/theme';
import {helpersText} from './groups';
import {startOf, timeText} from './rules';
import type {Evening} from './useEvening';

type BottomBarProps = {
  event: EventRecord;
  evening: Evening;
  showsMembers: boolean;
  /** While the workout is shown: it can be run from here. */
  run?: {isReady: boolean; start: () => void};
  /** Opens the choice of a group. */
  onChoose: () => void;
};

/** What the user can do now, or how it ended. */
export function BottomBar({event, evening, showsMembers, run, onChoose}: BottomBarProps) {
  const {isAdmin, nickName} = useSettings();
  const {entries, own, phase, checkIn, takeLeave, comeIn} = evening;
  const isBusy = evening.isBusy || evening.isJudging;
  const {isEnd, canEntry, entryLabel} = phase;
  const isIn = own && !own.isCancel;
  const status = statusText(event, own, isEnd, nickName);
  return (
    <View style={styles.bar}>
      {!isEnd && !own && <Button label={entryLabel} disabled={!canEntry || isBusy} onPress={onChoose} />}
      {!isEnd && isIn && <Button label="换组" disabled={isBusy} onPress={onChoose} />}
      {!isEnd && own && !own.isCheckIn && canEntry && (
        <Button
          label={own.isCancel ? '取消请假' : '请假'}
          disabled={isBusy}
          onPress={own.isCancel ? onChoose : takeLeave}
        />
      )}
      {!isEnd && isIn && !own.isCheckIn && (
        <Button label={checkIn} disabled={checkIn !== '签到' || isBusy} onPress={comeIn} />
      )}
      {status && (
        <Text size={13} style={styles.status}>
          {status}
        </Text>
      )}
      {isAdmin && !event.isCancel && showsMembers && (
        <>
          <Button label="Stridon" onPress={() => copyHelpers(entries)} />
          <Button label="CSV" onPress={() => shareEntries(event, entries)} />
        </>
      )}
      {run && <Button label="跑步" disabled={!run.isReady} onPress={run.start} />}
    </View>
  );
}

function statusText(event: EventRecord, own: EntryRecord | undefined, isEnd: boolean, nickName: string) {
  if (event.isCancel) return '活动已取消，已删除所有报名信息';
  if (own?.isCheckIn) return `${nickName} 已签到`;
  if (!isEnd) return '';
  if (!own) return '活动已结束，未报名';
  return `${nickName} ${own.isCancel ? '已请假' : '已鸽'}`;
}

const Button = (props: {label: string; disabled?: boolean; onPress: () => void}) => (
  <View style={styles.button}>
    <GradientButton height={40} fontSize={fixedFontSize(13)} {...props} />
  </View>
);

async function copyHelpers(entries: readonly EntryRecord[]) {
  const text = helpersText(entries);
  if (await writeClipboard(text)) showMessage(`\r\n${text}`, undefined, 'Stridon已拷贝');
}

function shareEntries(event: EventRecord, entries: readonly EntryRecord[]) {
  const {kind = '', location} = event;
  const start = dayjs(startOf(event));
  const lines = [...entries]
    .sort((a, b) => (a.createdAt < b.createdAt ? -1 : Number(a.createdAt > b.createdAt)))
    .map(({userName, isMan, teamName, createdAt}, place) => [
      place + 1,
      userName,
      isMan ? '男' : '女',
      teamName,
      timeText(createdAt, 'MM-DD HH:mm'),
    ]);
  const when = start.format(`YYYY-MM-DD[${getWeekDayCN(start)}] HH:mm`);
  return shareCSV(
    GetCsvFileName('entry', start),
    csvText([
      ['\u3000', kind, when, location?.name ?? ''],
      ['', ''],
      ['No', '昵称', '性别', '组别', '报名时间'],
      ...lines,
    ]),
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
    padding: space.s,
    borderTopWidth: 1,
    borderColor: palette.hairline,
    backgroundColor: palette.surface,
  },
  button: {minWidth: 60},
  status: {flexShrink: 1, color: palette.ink},
});
