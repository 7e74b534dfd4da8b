import dayjs from 'dayjs';
import {type ReactNode, useEffect, useRef} from 'react';
import {type ScrollView as NativeScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {getWeekDayCN, isIphoneX2} from '@/shell/CommonUtil';
import {LoadingDialog} from '@/shell/LoadingDialog';
import {AppTitle, type TitleButton} from '@/ui/AppTitle';
import {EditPageTitleGradient} from '@/ui/EditPageTitleGradient';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {color, palette, space} from '@/ui/theme';
import {ActionBar, type DetailAction} from './ActionBar';
import {CommentBox} from './CommentBox';
import type {RunTotals} from './runOnPicture';
import {useActions} from './useActions';
import type {Detail} from './useDetail';

type DetailFrameProps = {
  /** From `useDetail`. */
  detail: Detail;
  /** Closes the title of a run that counts in the statistics. */
  titleEnd?: string;
  /** The colours of the name's band, which fades to white. */
  band?: {color: string; fontColor: string};
  /** Stands beside the arrow back. */
  back2?: TitleButton | false;
  /** The result in figures, for the actions that hand it on. */
  totals?: RunTotals;
  /** Buttons of this kind of run: those in front of the common ones, and those that correct its laps. */
  actions?: DetailAction[];
  corrections?: DetailAction[];
  /** What is shown isn't what is stored, such as a fartlek: no edit mode. */
  isLocked?: boolean;
  /** Only the result and what can be done with it. */
  isCompact?: boolean;
  /** Stands over the page, such as a round button. */
  floating?: ReactNode;
  /** The result itself; the long picture holds all of it. */
  children: ReactNode;
};

/** What every detail screen has around its result: title, name, comment, and what can be done with the run. */
export function DetailFrame({
  detail,
  titleEnd = '',
  band = {color: color.ResultList.free, fontColor: palette.heading},
  back2,
  totals,
  actions,
  corrections,
  isLocked = false,
  isCompact = false,
  floating,
  children,
}: DetailFrameProps) {
  const {run, canChange, isEditing, isPhotoing, name, comment} = detail;
  const page = useRef<NativeScrollView>(null);
  const bar = useActions(detail, {totals, actions, corrections, isCompact});

  // Another view of the laps begins at its top.
  useEffect(() => page.current?.scrollTo({y: 0, animated: false}), [isLocked]);

  const {date, startTimeMilliSecond: start} = run;
  const when = `${date}${getWeekDayCN(date)} ${start ? dayjs(start).format('H:mm') : ''}`;
  const edit: TitleButton = isEditing
    ? {icon: 'MaterialCommunityIcons/content-save-outline', label: '保存', onPress: detail.save}
    : {icon: 'MaterialCommunityIcons/pencil-outline', label: '编辑', onPress: detail.startEditing};
  return (
    <View style={styles.screen}>
      {run.from === 'RUN_MAP' && <StatusBand />}
      <AppTitle
        title={`${when} ${run.isExcept ? '不统计' : titleEnd}`}
        back2={back2}
        next={canChange && !isLocked && edit}
      />
      {canChange && !isCompact && (
        <EditPageTitleGradient
          // The field keeps its own text while it is typed in.
          key={isEditing ? 'edited' : name}
          color1={band.color}
          color2="white"
          fontColor={band.fontColor}
          name={name}
          canRename={isEditing}
          modifyTitleName={detail.setName}
        />
      )}
      <ScrollView ref={page} keyboardShouldPersistTaps="handled">
        <View ref={detail.area} collapsable={false} style={styles.result}>
          {isPhotoing && (
            <Text title size={14} style={styles.heading}>
              {when}
              {`\n${name}`}
            </Text>
          )}
          {children}
        </View>
        {canChange && !isCompact && (
          <CommentBox
            comment={comment}
            canEdit={isEditing}
            onChange={detail.setComment}
            onClear={detail.askToClearComment}
            onFocus={top => page.current?.scrollTo({y: Math.max(0, top - 200)})}
          />
        )}
        {bar.length > 0 && <ActionBar actions={bar} />}
        <View style={styles.end} />
      </ScrollView>
      {!isPhotoing && floating}
      <LoadingDialog visible={detail.isBusy || isPhotoing} message="正在处理..." />
    </View>
  );
}

/** Over the live map the system's own bar isn't kept free. */
function StatusBand() {
  const {top} = useSafeAreaInsets();
  const height = Math.max(0, (isIphoneX2() ? 44 : 30) - top);
  return <View style={{height, backgroundColor: color.appTitle.background}} />;
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: color.zizDetail.bg},
  // JPEG knows no transparency.
  result: {gap: space.s, backgroundColor: color.zizDetail.bg},
  heading: {padding: space.s, textAlign: 'center'},
  end: {height: 222},
});
