/*
 * Shows a venue on the map, with the user's own position once it is known, and opens the place in
 * Baidu or Gaode maps. Everything comes from the route's params; nothing is changed or handed
 * back. The screen's name decides the map provider, and with it the zoom to start with. Pressing
 * the venue's name copies it.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {MapCanvas} from '@/maps/canvas';
import type {MapMarker} from '@/maps/canvas/types';
import {OwnPlace} from '@/maps/marks/OwnPlace';
import {Pin} from '@/maps/marks/Pins';
import {useOwnPlace} from '@/maps/ownPlace';
import {providerOfScreen} from '@/maps/provider';
import {writeClipboard} from '@/platform/clipboard';
import {openInApp} from '@/platform/openUrl';
import {useNotice} from '@/shell/useNotice';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {GradientButton} from '@/ui/GradientButton';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {baiduLink, gaodeLink} from './mapApps';

const ZOOMS = {amap: 16, mapbox: 14};

/** Where a venue is, and the way into the phone's map apps. */
export function ShowEventMap({
  route: {name: screen, params},
}: ScreenProps<'ShowEventMap' | 'MapBox_ShowEventMap'>) {
  const {name, latitude = 0, longitude = 0} = params.location;
  const provider = providerOfScreen(screen);
  const ownPlace = useOwnPlace(provider === 'amap');
  const [notice, notify] = useNotice();
  const at = {latitude, longitude};
  // The pin stands with its lower edge on the place, so its tip marks the spot rather than its
  // middle. The list is made anew in each render, so adding the own position below never piles up
  // markers.
  const markers: MapMarker[] = [
    {id: 'venue', at, anchor: 'bottom', view: <Pin glyph="dot" color={palette.accent} />},
  ];
  if (ownPlace) markers.push({id: 'own', at: ownPlace, view: <OwnPlace />});

  // The notice appears only when the clipboard reports success; otherwise nothing is said.
  async function copy() {
    if (await writeClipboard(name)) notify('已拷贝');
  }

  return (
    <View style={styles.screen}>
      <AppTitle title=" 活动地点" />
      <Pressable role="button" aria-label="复制地点" onPress={copy} style={styles.name}>
        <Text size={14}>{name}</Text>
        <Icon name="MaterialCommunityIcons/content-copy" size={18} color={palette.accent} />
      </Pressable>
      <MapCanvas
        provider={provider}
        initial={() => ({center: at, zoom: ZOOMS[provider]})}
        markers={markers}
        bottom={TOUCH + 2 * space.m}
      >
        <View style={styles.buttons}>
          <GradientButton
            label="百度地图App"
            height={TOUCH}
            onPress={() => openInApp(baiduLink(latitude, longitude, name))}
          />
          <GradientButton
            label="高德地图App"
            height={TOUCH}
            onPress={() => openInApp(gaodeLink(latitude, longitude, name))}
          />
        </View>
      </MapCanvas>
      {notice}
    </View>
  );
}

/**
 * The buttons lie over the map. Their height TOUCH and `space.m` below and above them add up to
 * the `bottom` given to `MapCanvas`, so a change here needs one there.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  name: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
    minHeight: TOUCH,
  },
  buttons: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: space.m,
    flexDirection: 'row',
    justifyContent: 'space-evenly',
  },
});
