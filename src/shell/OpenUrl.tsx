import {View} from 'react-native';
import {WebPage} from '@/platform/WebPage';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';

/** A web page under the app's title bar. */
export const OpenUrl = ({route: {params}}: ScreenProps<'OpenUrl'>) => (
  <View style={{flex: 1, backgroundColor: '#f2f2f2'}}>
    <AppTitle title={params.description} />
    <WebPage url={params.url} />
  </View>
);
