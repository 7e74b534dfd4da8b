/*
 * Lets the user name a venue and choose its place by moving a map under a fixed cross-hair. Moves
 * of the map arrive through `useSteadyCenter`, while a search or the user's own position goes
 * through `visit`; both end in `put`, which keeps the place as state for drawing and as a ref for
 * code that has waited. Confirming hands the name and the place to the callback in the route's
 * params and leaves the screen.
 */
import {useEffect, useRef, useState} from 'react';
import {Keyboard, StyleSheet, View} from 'react-native';
import {fitCamera} from '@/maps/camera';
import {MapCanvas} from '@/maps/canvas';
import type {MapMarker} from '@/maps/canvas/types';
import {CrossHair} from '@/maps/editor/CrossHair';
import {PlaceSearch} from '@/maps/editor/PlaceSearch';
import {useSteadyCenter} from '@/maps/editor/useSteadyCenter';
import {MapButton} from '@/maps/marks/MapButton';
import {OwnPlace} from '@/maps/marks/OwnPlace';
import {useOwnPlace} from '@/maps/ownPlace';
import {providerOfScreen} from '@/maps/provider';
import {showMessage} from '@/platform/message';
import {SearchMap} from '@/records/placeSearch';
import {AMAP_WEB_KEY} from '@/shell/Constants';
import type {ScreenProps} from '@/types/routes';
import type {Place} from '@/types/track';
import {AppTitle, useLeave} from '@/ui/AppTitle';
import {EditPageTitleGradient} from '@/ui/EditPageTitleGradient';
import {GradientButton} from '@/ui/GradientButton';
import {palette, space, TOUCH} from '@/ui/theme';
import {useInFront} from '@/ui/useInFront';

const ZOOMS = {amap: 16, mapbox: 13};
const INSETS = {top: 0, right: 0, bottom: 0, left: 0};

/** Names a venue and puts it under the cross-hair. */
export function EditEventMap({
  route: {name: screen, params},
}: ScreenProps<'EditEventMap' | 'MapBox_EditEventMap'>) {
  const {latitude, longitude} = params.location ?? {};
  const provider = providerOfScreen(screen);
  // The name is a copy; the caller's venue stays as it is until the user confirms.
  const [name, setName] = useState(params.location?.name ?? '');
  /** What lies under the cross-hair. A venue without a place has none to begin with. */
  const [center, setCenter] = useState<Place | null>(latitude && longitude ? {latitude, longitude} : null);
  // `confirmLocation` goes on after an await with the `center` of an old render. The ref gives it
  // the latest place, so `put` must set both.
  const newest = useRef(center);
  const put = (place: Place) => {
    newest.current = place;
    setCenter(place);
  };
  const ownPlace = useOwnPlace();
  const leave = useLeave();
  const inFront = useInFront();
  const {map, rest, look, goTo, begin} = useSteadyCenter(provider, put);

  // Sets the place at once and doesn't rely on the map to report where it came to rest.
  const visit = (place: Place) => {
    goTo(place);
    put(place);
  };
  // The own position is used only while there is no place yet. Later positions don't pull the map
  // away from what the user has chosen.
  useEffect(() => {
    if (ownPlace && !center) visit(ownPlace);
  }, [ownPlace]);

  async function search(keyword: string) {
    if (!keyword) return;
    const found = await SearchMap(keyword);
    await inFront();
    // A string in place of a result means there is nowhere to go: it is shown and the map stays
    // where it is.
    if (typeof found === 'string') return showMessage(found || '\n\n没找到，请修改关键词，重新检索\n\n');
    visit(found.position);
    showMessage(`\n\n名称：${found.name}\n\n地址：${found.address}\n\n类型：${found.type}\n\n`);
  }

  async function confirmLocation() {
    // `look` may still bring a newer centre through `put`, so the ref is read only after it.
    await look();
    if (!newest.current) return;
    const {latitude, longitude} = newest.current;
    params.callbackSetLocation?.({name, latitude, longitude});
    leave();
  }

  const markers: MapMarker[] = ownPlace ? [{id: 'own', at: ownPlace, view: <OwnPlace />}] : [];
  return (
    <View style={styles.screen}>
      <AppTitle title=" 活动地点" />
      <EditPageTitleGradient
        color1={palette.accent}
        color2="white"
        fontColor={palette.heading}
        name={name}
        canRename
        modifyTitleName={setName}
      />
      {AMAP_WEB_KEY !== '' && <PlaceSearch onSearch={search} onClear={() => {}} />}
      <MapCanvas
        ref={map}
        provider={provider}
        isPinned
        initial={size => {
          // `begin` gets the very centre that the camera starts with. Without one the camera comes
          // from `fitCamera` with no points, and the confirm button stays disabled until a place
          // is put.
          if (center) begin(center);
          return center
            ? {center, zoom: ZOOMS[provider]}
            : fitCamera([], {provider, size, offset: 0, insets: INSETS});
        }}
        markers={markers}
        bottom={TOUCH + 2 * space.m}
        onPress={Keyboard.dismiss}
        onRest={rest}
      >
        <CrossHair />
        <View style={styles.here}>
          <MapButton
            label="当前位置"
            icon="MaterialCommunityIcons/crosshairs-gps"
            hasCaption
            disabled={!ownPlace}
            onPress={() => {
              Keyboard.dismiss();
              if (ownPlace) visit(ownPlace);
            }}
          />
        </View>
        <View style={styles.confirm}>
          <GradientButton
            icon="MaterialCommunityIcons/checkbox-marked-outline"
            label="  确定"
            width={140}
            height={TOUCH}
            disabled={!center}
            onPress={confirmLocation}
          />
        </View>
      </MapCanvas>
    </View>
  );
}

/**
 * The confirm button is TOUCH high and `space.m` above the edge; with the same space over it that
 * makes the `bottom` given to the map. Change them together.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.surface},
  here: {position: 'absolute', top: space.s, right: space.xs},
  confirm: {position: 'absolute', left: 0, right: 0, bottom: space.m, alignItems: 'center'},
});
