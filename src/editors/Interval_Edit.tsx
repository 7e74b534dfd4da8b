/*
 * Sets up the shared EditorFrame for workouts whose rows carry typed paces. The rows come from the
 * route's planList, and onRun sends the result either back to the workout in progress or on to a
 * new Interval_Run.
 */
import {NEW_ROW} from '@/records/workout';
import type {ScreenProps} from '@/types/routes';
import {EditorFrame} from './EditorFrame';
import {HELP} from './helpText';
import {openedRows, openSheet, rowsToRun} from './rows';
import {useSheet} from './useSheet';

/** Writes a workout of explicit paces row by row, or changes the one that is being run. */
export function Interval_Edit({navigation, route: {params}}: ScreenProps<'Interval_Edit'>) {
  const {planList = [], planDesc, naviPolylines, canEditMinSpeedNo = 0} = params;
  const midRun = params.fromScreen === 'RUN';
  // Kept as a function because it serves twice: for the first opening and for onReload, which
  // builds the sheet from the route's planList again and not from the edited rows.
  const open = () => openSheet(openedRows(planList, {midRun}));
  const sheet = useSheet(open);
  return (
    <EditorFrame
      params={params}
      sheet={sheet}
      tables={{
        icon: 'MaterialCommunityIcons/timetable',
        label: '参考配速',
        onPress: () =>
          navigation.navigate('FreePaceTable', {
            name: 'FreePaceTable',
            description: '训练配速',
            from: 'Interval_Edit',
          }),
      }}
      help={HELP}
      newRow={isTimed => ({...NEW_ROW, ...(isTimed && {timeMode: true})})}
      onReload={() => sheet[1](open)}
      toStored={plan => ({kbn: 'free', plan})}
      onRun={(rows, isTreadmill) => {
        // Mid-run the rows go back as they are, without rowsToRun, along with the
        // canEditMinSpeedNo that came in (0 if the route had none). A new run gets them through
        // rowsToRun.
        if (midRun) {
          navigation.goBack();
          params.callbackModifyPlanlist?.(rows, canEditMinSpeedNo);
        } else {
          navigation.navigate('Interval_Run', {
            planDesc,
            isTreadmill,
            planList: rowsToRun(rows),
            naviPolylines,
          });
        }
      }}
    />
  );
}
