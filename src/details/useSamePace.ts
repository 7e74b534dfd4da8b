import {useNavigation} from '@react-navigation/native';
import type {DetailAction} from './ActionBar';
import type {RunTotals} from './runOnPicture';

/** Leads from a run to the times that its pace gives over other distances. */
export function useSamePace({distance, averagePace}: RunTotals): DetailAction {
  const navigation = useNavigation();
  return {
    label: '同配速\n\u3000计算',
    icon: 'MaterialCommunityIcons/calculator-variant-outline',
    onPress: () => navigation.navigate('Time2Pace', {from: 'RUN_RESULT', pace: averagePace, distance}),
  };
}
