import {View} from 'react-native';
import {WebPage} from '@/platform/WebPage';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {palette} from '@/ui/theme';

/** A web page under the app's title bar. */
export const OpenUrl = ({route: {params}}: ScreenProps<'OpenUrl'>) => (
  <View style={{flex: 1, backgroundColor: palette.aside}}>
    <AppTitle title={params.description} />
    <WebPage url={params.url} />
  </View>
);
