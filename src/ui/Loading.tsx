import {ActivityIndicator, View} from 'react-native';
import {AppTitle} from './AppTitle';

/** Stands in a screen's place until its data is there. */
export const Loading = ({canTilte = true}: {canTilte?: boolean}) => (
  <View style={{flex: 1}}>
    {canTilte && <AppTitle back={false} />}
    <ActivityIndicator size="large" color="#0000ff" aria-label="正在加载" style={{flex: 1}} />
  </View>
);
