import {StyleSheet} from 'react-native';
import {openUrl} from '@/platform/openUrl';
import {DEVELOPER, DEVELOPER_NETWORK, DEVELOPER_URL} from '@/shell/Constants';
import {Text} from '@/ui/Text';
import {palette, TOUCH} from '@/ui/theme';

/** Where the developer answers faster than here, as a text; empty when the build names no place. */
export const developerPlace = DEVELOPER && DEVELOPER_NETWORK ? `${DEVELOPER_NETWORK} @${DEVELOPER}` : '';

/** Opens the developer's page. */
export const DeveloperLink = () =>
  developerPlace && DEVELOPER_URL ? (
    <Text size={13} role="link" onPress={() => void openUrl(DEVELOPER_URL)} style={styles.link}>
      {developerPlace}
    </Text>
  ) : null;

const styles = StyleSheet.create({
  link: {
    minHeight: TOUCH,
    lineHeight: TOUCH,
    textAlign: 'center',
    textDecorationLine: 'underline',
    color: palette.accent,
  },
});
