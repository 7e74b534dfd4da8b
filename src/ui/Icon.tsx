import type {Icon as IconFont} from '@expo/vector-icons/build/createIconSet';
import type {ComponentType} from 'react';
import {Text, View} from 'react-native';
import {loadLater} from './loadLater';
import {palette} from './theme';

type GlyphProps = {glyph: string; size: number; color: string};

const later = <Name extends string>(load: () => Promise<{default: IconFont<Name, string>}>) => {
  const Glyph = loadLater(
    async () => {
      // The texts of a screen come first.
      await new Promise(requestAnimationFrame);
      const {default: font} = await load();
      await font.loadFont();
      const glyphs: Record<string, number | string> = font.glyphMap;
      const fontFamily = font.getFontFamily();
      return ({glyph, size, color}: GlyphProps) => (
        <Text
          allowFontScaling={false}
          selectable={false}
          style={{fontFamily, fontSize: size, color, pointerEvents: 'none'}}
        >
          {String.fromCodePoint(Number(glyphs[glyph] ?? 32))}
        </Text>
      );
    },
    // A browser forgets a press whose target goes away, as this does when the font is there.
    ({size}) => <View style={{width: size, height: size, pointerEvents: 'none'}} />,
  );
  return {Glyph, load};
};

// A font and the names of its glyphs load when the first of its icons is drawn.
const fonts = {
  AntDesign: later(() => import('@expo/vector-icons/AntDesign')),
  Entypo: later(() => import('@expo/vector-icons/Entypo')),
  EvilIcons: later(() => import('@expo/vector-icons/EvilIcons')),
  FontAwesome: later(() => import('@expo/vector-icons/FontAwesome')),
  Foundation: later(() => import('@expo/vector-icons/Foundation')),
  Ionicons: later(() => import('@expo/vector-icons/Ionicons')),
  MaterialCommunityIcons: later(() => import('@expo/vector-icons/MaterialCommunityIcons')),
  MaterialIcons: later(() => import('@expo/vector-icons/MaterialIcons')),
  Octicons: later(() => import('@expo/vector-icons/Octicons')),
};
type Fonts = typeof fonts;
const byName: Record<string, {Glyph: ComponentType<GlyphProps>}> = fonts;

/** A font and a glyph of it, such as "Entypo/chevron-left". */
export type IconName = {
  [Font in keyof Fonts]: Fonts[Font] extends {load: () => Promise<{default: IconFont<infer Name, string>}>}
    ? `${Font}/${Name}`
    : never;
}[keyof Fonts];

export type IconProps = {name: IconName; size?: number; color?: string};

export function Icon({name, size = 20, color = palette.heading}: IconProps) {
  const [font, glyph] = name.split('/');
  const {Glyph} = byName[font];
  return <Glyph glyph={glyph} size={size} color={color} />;
}
