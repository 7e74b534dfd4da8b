/*
 * Lets the user compose a square picture from a photo and the figures of a run, then captures and
 * shares it. The preview is itself the view that gets captured, so what is on the screen is what
 * friends see. Checkboxes and the colour choice change the state that Words draws from. Sharing
 * runs in a fixed order: remove the invitation to pick a photo, wait, capture, share, and leave if
 * that succeeded.
 */
import {type ReactNode, useRef, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {capturePhoto} from '@/platform/capture';
import {showMessage} from '@/platform/message';
import {Photo} from '@/platform/Photo';
import {pickPhoto} from '@/platform/photos';
import {usePictureAddress} from '@/platform/pictureAddress';
import {shareFile} from '@/records/RunDataUtil';
import {sleep, ToPaceFormat, toKM_int} from '@/shell/CommonUtil';
import type {RunOnPicture, ScreenProps} from '@/types/routes';
import {AppTitle, useLeave} from '@/ui/AppTitle';
import {CheckBox} from '@/ui/CheckBox';
import {ColorChoice} from '@/ui/ColorChoice';
import {GradientButton} from '@/ui/GradientButton';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';

/** What can stand on the picture, by the names of its boxes. */
const PARTS = {
  startTime: '时间',
  name: '描述',
  logo: 'Stridon',
  distance: '距离',
  pace: '配速',
  second: '跑步时长',
  heart: '心率',
} as const;
/**
 * A key added to PARTS gets its checkbox by itself, but it appears on the picture only once Words
 * asks for it.
 */
type Part = keyof typeof PARTS;

// biome-ignore format: two rows of seven
const COLORS = [
  '#ff0000', '#ffa500', '#ffff00', '#008000', '#1e90ff', '#0000ff', '#000000',
  '#FFFFFF', '#B2DFEE', '#FFE7BA', '#BC8F8F', '#8968CD', '#C7C7C7', '#9BCD9B',
] as const;

/** Pixels a side that a shared picture has at least. */
const SIDE = 1080;

/** A picture for friends: a photo with the run written over it. */
export function ShareRunImage({route: {params: run}}: ScreenProps<'ShareRunImage'>) {
  const {width} = useWindow();
  // Points at the native view to capture. That view is marked as not collapsable, because Android
  // may otherwise flatten it away and leave nothing to capture.
  const frame = useRef<View>(null);
  const [photo, setPhoto] = useState<string>();
  // The photo is drawn from this address, not from the picked path. As long as there is none, the
  // invitation stays.
  const address = usePictureAddress(photo);
  // Holds what is switched off, so the empty set at the start shows all parts.
  const [hidden, setHidden] = useState<ReadonlySet<Part>>(new Set());
  // This first colour is none of COLORS, so once another is chosen it can't be picked again on
  // this screen.
  const [labelColor, setLabelColor] = useState('lightblue');
  // While true, the invitation is hidden and both the picker and the confirm button are disabled,
  // so a second tap can't start another share.
  const [isSharing, setIsSharing] = useState(false);
  const leave = useLeave();
  // Takes off the page's padding of 10 on both sides: a window of 390 gives a square of 370.
  const side = width - 20;

  async function selectPhotoTapped() {
    const path = await pickPhoto();
    // Without a path, the earlier photo stays.
    if (path) setPhoto(path);
  }

  function flip(part: Part) {
    // React compares state by identity, so the set is copied before it is changed.
    const next = new Set(hidden);
    // Deleting tells whether the part was there. With logo hidden, a flip removes it from the set
    // and shows it; the next flip finds nothing to delete and adds it again.
    if (!next.delete(part)) next.add(part);
    setHidden(next);
  }

  async function confirm() {
    setIsSharing(true);
    // Until the sign that invites to pick a photo is gone.
    await sleep(100);
    // An error counts as not shared.
    const isShared = await shareIt().catch(() => false);
    // Comes before the check, so that after a failure the screen can be used again, with photo,
    // colour and choices as they were.
    setIsSharing(false);
    if (!isShared) return;
    leave();
    showMessage('\r\nOK');
  }
  // Gives false without capturing if the view is not mounted. SIDE goes to the capture, so the
  // size of the picture doesn't hang on that of the preview.
  const shareIt = async () =>
    frame.current !== null && shareFile(await capturePhoto(frame.current, SIDE), run.name);

  // Only what lies inside the frame gets into the picture; the title, boxes, colours and button
  // are outside it. The words come after the photo and so lie on top of it.
  return (
    <View style={styles.screen}>
      <AppTitle title="分享跑步结果" />
      <ScrollView contentContainerStyle={styles.page}>
        <Pressable role="button" aria-label="选择图片" disabled={isSharing} onPress={selectPhotoTapped}>
          <View ref={frame} collapsable={false} style={[styles.frame, {width: side, height: side}]}>
            {address && <Photo address={address} side={side} />}
            <Words run={run} hidden={hidden} color={labelColor}>
              {!address && !isSharing && (
                <>
                  <Icon name="Entypo/plus" size={28} color={palette.off} />
                  <Text style={styles.invited}>图片</Text>
                </>
              )}
            </Words>
          </View>
        </Pressable>
        <View style={styles.group}>
          <Text size={12} style={styles.title}>
            选择数据
          </Text>
          <View style={styles.parts}>
            {(Object.keys(PARTS) as Part[]).map(part => (
              <CheckBox
                key={part}
                label={PARTS[part]}
                checked={!hidden.has(part)}
                onPress={() => flip(part)}
                height={TOUCH}
              />
            ))}
          </View>
        </View>
        <View style={styles.group}>
          <Text size={12} style={styles.title}>
            文字颜色
          </Text>
          <ColorChoice colors={COLORS} chosen={labelColor} onChoose={setLabelColor} isRound />
        </View>
        <GradientButton
          icon="Entypo/check"
          label={'\u3000确定'}
          width={side}
          height={TOUCH}
          disabled={isSharing}
          onPress={confirm}
        />
      </ScrollView>
    </View>
  );
}

type WordsProps = {
  run: RunOnPicture;
  hidden: ReadonlySet<Part>;
  color: string;
  /** Takes the room that the words leave. */
  children: ReactNode;
};

/**
 * Fills the frame from edge to edge: time and logo at the top, the name below, the figures at the
 * bottom, and the children in the room between.
 */
function Words({run, hidden, color, children}: WordsProps) {
  const {name, startTime, totalDistance, averagePace, totalRunSecond, heartRate} = run;
  // The pale glow sets the letters off from the photo, whatever colour was chosen.
  const look = {color, textShadowColor: 'ghostwhite', textShadowRadius: 10};
  const shows = (part: Part) => !hidden.has(part);
  // A ticked box is not enough where the run has no figure: a pace of '-:--', a heart rate of
  // '---' or a duration of 0 is left out. Distance is shown even at 0. Such entries become false
  // and are skipped when drawing, and the rest spread evenly in this order.
  const values = [
    shows('distance') && {label: '距离', value: toKM_int(totalDistance), unit: 'km'},
    shows('pace') && averagePace !== '-:--' && {label: '配速', value: averagePace},
    shows('second') && totalRunSecond > 0 && {label: '时长', value: ToPaceFormat(totalRunSecond)},
    shows('heart') && heartRate !== '---' && heartRate !== '' && {label: '心率', value: heartRate},
  ];
  // The text for the start time stays even when its part is hidden, because its flex keeps the
  // logo at the right edge. The name takes up no line when hidden.
  return (
    <View style={styles.words}>
      <View style={styles.top}>
        <Text size={14} style={[look, styles.start]}>
          {shows('startTime') && startTime}
        </Text>
        {shows('logo') && (
          <Text size={20} style={[look, styles.bold]}>
            Stridon
          </Text>
        )}
      </View>
      {shows('name') && (
        <Text size={18} style={look}>
          {name}
        </Text>
      )}
      <View style={styles.middle}>{children}</View>
      <View style={styles.band}>
        {values.map(
          entry =>
            entry && (
              <View key={entry.label} style={styles.value}>
                <Text style={[look, styles.figure]}>
                  {entry.value}
                  {'unit' in entry && <Text style={styles.unit}>{entry.unit}</Text>}
                </Text>
                <Text style={[look, styles.label]}>{entry.label}</Text>
              </View>
            ),
        )}
      </View>
    </View>
  );
}

/**
 * The middle grows and the band doesn't, which keeps the figures at the bottom edge.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  page: {alignItems: 'center', padding: 10, gap: space.m, paddingBottom: 60},
  // JPEG knows no transparency.
  frame: {overflow: 'hidden', backgroundColor: palette.surface, boxShadow: `0 0 0 1px ${palette.line}`},
  invited: {color: palette.muted},
  words: {position: 'absolute', inset: 0, padding: 10},
  middle: {flex: 1, minHeight: 0, alignItems: 'center', justifyContent: 'center', overflow: 'hidden'},
  top: {flexDirection: 'row', gap: space.s},
  start: {flex: 1},
  bold: {fontWeight: 'bold'},
  band: {flexDirection: 'row', justifyContent: 'space-evenly', minHeight: 60},
  value: {alignItems: 'center', justifyContent: 'flex-end'},
  figure: {fontSize: 22, fontWeight: 'bold'},
  unit: {fontSize: 15, fontWeight: 'normal'},
  label: {fontSize: 12},
  group: {
    alignSelf: 'stretch',
    gap: space.s,
    padding: space.m,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.line,
    backgroundColor: palette.surface,
  },
  title: {color: palette.muted},
  parts: {flexDirection: 'row', flexWrap: 'wrap', columnGap: space.l},
});
