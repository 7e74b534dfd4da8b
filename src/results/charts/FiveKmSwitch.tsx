import {TwoPartSwitch} from './TwoPartSwitch';

/** Every kilometre of a race, or every fifth. */
export const FiveKmSwitch = ({inFiveKm, onPress}: {inFiveKm: boolean; onPress: () => void}) => (
  <TwoPartSwitch
    parts={['５Ｋ分段', '１Ｋ分段']}
    inForce={inFiveKm ? '５Ｋ分段' : '１Ｋ分段'}
    onPress={onPress}
  />
);
