import {Pressable, StyleSheet, View} from 'react-native';
import {ALIPAY_URL, SUPPORTERS} from '@/shell/Constants';
import {GlobalState} from '@/shell/GlobalState';
import {useLongPicture} from '@/shell/useLongPicture';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space} from '@/ui/theme';
import {supportersText} from './codes';
import {QrCode} from './QrCode';

/** Who has helped the app along, and how to. */
export function Thanks({route: {params}}: ScreenProps<'Thanks'>) {
  const {area, takeScreenShot} = useLongPicture();
  const supporters = supportersText(GlobalState.thanks, SUPPORTERS);
  return (
    <View style={styles.screen}>
      <AppTitle title={params.description} />
      {ALIPAY_URL !== '' && (
        <View ref={area} collapsable={false} style={styles.gift}>
          <Pressable role="button" aria-label="保存二维码到相册" onPress={() => void takeScreenShot()}>
            <QrCode text={ALIPAY_URL} size={160} />
          </Pressable>
          <Text size={12} style={styles.steps}>
            {
              '喜欢Stridon，支付宝捐赠，打赏作者\r\n① 点击二维码，保存到相册\r\n② 用支付宝扫一扫，选择相册照片'
            }
          </Text>
        </View>
      )}
      {supporters !== '' && (
        <ScrollView style={styles.list}>
          <Text size={12} style={styles.names}>
            {supporters}
          </Text>
        </ScrollView>
      )}
      <Text size={12} style={styles.thanks}>
        作者1人开发StridonApp，感谢朋友们的厚爱❤🙏🙇‍♀️
      </Text>
      <Text size={10} style={styles.makers}>
        {'图标 Entypo © Daniel Bruce (CC BY-SA 4.0)\n地图数据 © OpenStreetMap 贡献者 (ODbL)'}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  gift: {alignItems: 'center', gap: space.s, padding: space.m, backgroundColor: palette.page},
  steps: {textAlign: 'center', color: palette.muted, lineHeight: 20},
  list: {
    flex: 1,
    marginHorizontal: space.m,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.line,
    backgroundColor: palette.surface,
  },
  names: {padding: space.m, lineHeight: 20},
  thanks: {padding: space.m, textAlign: 'center'},
  makers: {paddingBottom: space.m, textAlign: 'center', color: palette.muted},
});
