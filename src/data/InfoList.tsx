import {CommonActions, useNavigation} from '@react-navigation/native';
import {Fragment, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {openUrl} from '@/platform/openUrl';
import {isIOS} from '@/platform/system';
import {HELP_URL, TTS_URL, VERSION_URL} from '@/shell/Constants';
import {GlobalState} from '@/shell/GlobalState';
import {useSettings} from '@/shell/settings';
import {LinkRow} from '@/ui/LinkRow';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {color, space} from '@/ui/theme';
import {type InfoFacts, type InfoRow, infoList, toInfoParams} from './infoList';

function getFacts(): InfoFacts {
  const {config, canQR, canPay, canCheckVersion, helpURL, VersionNo, buildVersion} = GlobalState;
  return {
    isIOS,
    isAdmin: config.isAdmin,
    canThank: !!canQR && !!canPay && !!canCheckVersion,
    version: `${VersionNo}(${buildVersion})`,
    helpURL: helpURL || HELP_URL,
    ttsURL: TTS_URL,
    versionURL: VERSION_URL,
  };
}

/** The tab "信息": the way to settings, data, help and all that is told about the app. */
export function InfoList() {
  const navigation = useNavigation();
  const config = useSettings();
  // Other rights count from the next start on.
  const [facts] = useState(getFacts);

  function open(row: InfoRow) {
    if (row.url === '') showMessage('\r\n这个版本没有提供网址\r\n');
    else if (row.component) navigation.dispatch(CommonActions.navigate(row.component, toInfoParams(row)));
    else if (row.url) void openUrl(row.url);
  }

  return (
    <ScrollView style={styles.page}>
      {infoList(facts, config).map(({title, rows}) => (
        <Fragment key={title}>
          <Text size={10} role="heading" style={styles.heading}>
            {title}
          </Text>
          {rows.map(row => (
            <LinkRow
              key={row.icon + row.component}
              label={row.description}
              icon={row.icon}
              isOutside={!row.component}
              onPress={() => open(row)}
            />
          ))}
        </Fragment>
      ))}
      <View style={styles.end} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: color.info.bg},
  heading: {paddingVertical: space.xs, textAlign: 'center', color: color.topic.memo},
  end: {height: 60},
});
