import type {ComponentType} from 'react';
import {Text, View} from 'react-native';
import {loadLater} from './loadLater';
import {palette} from './theme';

type GlyphMaps = typeof import('./iconFonts').glyphMaps;
type FontName = keyof GlyphMaps;

/** A font and a glyph of it, such as "Entypo/chevron-left". */
export type IconName = {[Font in FontName]: `${Font}/${keyof GlyphMaps[Font] & string}`}[FontName];

type GlyphProps = {glyph: string; size: number; color: string};

const makeGlyph = (fontFamily: FontName): ComponentType<GlyphProps> =>
  loadLater(
    async () => {
      // The texts of a screen come first.
      await new Promise(requestAnimationFrame);
      const {glyphMaps, loadFont} = await import('./iconFonts');
      await loadFont(fontFamily);
      const glyphs: Record<string, number> = glyphMaps[fontFamily];
      return ({glyph, size, color}: GlyphProps) => (
        <Text
          allowFontScaling={false}
          selectable={false}
          style={{fontFamily, fontSize: size, color, pointerEvents: 'none'}}
        >
          {String.fromCodePoint(glyphs[glyph] ?? 32)}
        </Text>
      );
    },
    // A browser forgets a press whose target goes away, as this does when the font is there.
    ({size}) => <View style={{width: size, height: size, pointerEvents: 'none'}} />,
  );

/** A font loads when the first of its icons is drawn. */
const glyphs = new Map<string, ComponentType<GlyphProps>>();

function glyphOf(font: string) {
  const Glyph = glyphs.get(font) ?? makeGlyph(font as FontName);
  glyphs.set(font, Glyph);
  return Glyph;
}

export type IconProps = {name: IconName; size?: number; color?: string};

export function Icon({name, size = 20, color = palette.heading}: IconProps) {
  const [font, glyph] = name.split('/');
  const Glyph = glyphOf(font);
  return <Glyph glyph={glyph} size={size} color={color} />;
}
