/*
 * Lays out a title band in three parts: a button or something in its place on the left, the title
 * or a name field in the middle, and an optional button on the right. `canRename` decides on the
 * middle and also on what fills a side without a button. The name typed isn't kept here; the field
 * reports it through `onTyping` and `modifyTitleName`.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {type TitleButton, useLeave} from './AppTitle';
import {Icon} from './Icon';
import {Text} from './Text';
import {TitleBand} from './TitleBand';
import {TitleLabel, TitleNameField} from './TitleNameField';
import {fixedFontSize, palette, TOUCH} from './theme';
import {useWindow} from './window';

type PageTitleGradientProps = {
  color1: string;
  color2: string;
  fontColor: string;
  title?: string;
  titleKanji?: string;
  subTitle?: string;
  /** Leaves the screen unless told otherwise; `false` draws none. */
  back?: Partial<TitleButton> | false;
  next?: TitleButton | false;
  /** A field for the record's name takes the title's place. */
  canRename?: boolean;
  /**
   * Used only with `canRename`; otherwise `title` is shown.
   */
  name?: string;
  /** Hears the name when the field is left. */
  modifyTitleName?: (name: string) => void;
  /** Hears each change: on phones a button can be pressed before the field is left. */
  onTyping?: (name: string) => void;
};

/** The title band of a record. */
export function PageTitleGradient({
  color1,
  color2,
  fontColor,
  title,
  titleKanji,
  subTitle,
  back = {},
  next,
  canRename = false,
  name,
  modifyTitleName = () => {},
  onTyping,
}: PageTitleGradientProps) {
  const leave = useLeave();
  const {width} = useWindow();
  // What the caller gives comes last and wins key by key: with only `onPress` given, the icon and
  // the label stay and just the leaving is replaced. A key given as undefined replaces the default
  // as well. `false` stays `false`, so no button is drawn.
  const backButton = back && {
    icon: 'FontAwesome/angle-left' as const,
    label: '返回',
    onPress: leave,
    ...back,
  };
  return (
    <TitleBand colors={[color1, color2]}>
      {backButton ? (
        <BandButton button={backButton} size={25} color={fontColor} />
      ) : canRename ? (
        <TitleLabel fontColor={fontColor} />
      ) : (
        <View style={styles.place} />
      )}
      {canRename ? (
        <TitleNameField
          name={name}
          maxLength={30}
          fontColor={fontColor}
          onChange={onTyping}
          onLeave={modifyTitleName}
        />
      ) : (
        <Text title numberOfLines={1} style={[styles.title, {color: fontColor}]}>
          {titleKanji && <Text style={{fontSize: fixedFontSize(15)}}>{titleKanji}</Text>}
          {title}
          {subTitle && width > 320 && <Text size={9}>({subTitle})</Text>}
        </Text>
      )}
      {next ? (
        <BandButton button={next} size={20} color={palette.heading} />
      ) : (
        !canRename && <View style={styles.place} />
      )}
    </TitleBand>
  );
}

/**
 * The size and colour set on the button itself come before those of the band.
 */
const BandButton = ({button, size, color}: {button: TitleButton; size: number; color: string}) => (
  <Pressable role="button" aria-label={button.label} onPress={button.onPress} style={styles.place}>
    <Icon name={button.icon} size={button.size ?? size} color={button.color ?? color} />
  </Pressable>
);

/**
 * Buttons and empty places share this width, which keeps a title centred even when only one side
 * has a button.
 */
const styles = StyleSheet.create({
  place: {width: TOUCH, height: 40, alignItems: 'center', justifyContent: 'center'},
  title: {flex: 1, textAlign: 'center', fontSize: fixedFontSize(17)},
});
