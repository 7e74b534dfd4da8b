/*
 * Gives icons their code points and their fonts by the name of the icon set. The code points are
 * there as soon as the module is, so a glyph can be looked up at once, while a font is loaded only
 * when `loadFont` is called for its set. Both tables go by the same keys, and the same name
 * becomes the family under which a text finds the font.
 */
import antDesign from '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/AntDesign.ttf';
import entypo from '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/Entypo.ttf';
import evilIcons from '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/EvilIcons.ttf';
import fontAwesome from '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/FontAwesome.ttf';
import foundation from '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/Foundation.ttf';
import ionicons from '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/Ionicons.ttf';
import materialCommunityIcons from '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/MaterialCommunityIcons.ttf';
import materialIcons from '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/MaterialIcons.ttf';
import octicons from '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/Octicons.ttf';
import AntDesign from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/AntDesign.json';
import Entypo from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/Entypo.json';
import EvilIcons from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/EvilIcons.json';
import FontAwesome from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/FontAwesome.json';
import Foundation from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/Foundation.json';
import Ionicons from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/Ionicons.json';
import MaterialCommunityIcons from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/MaterialCommunityIcons.json';
import MaterialIcons from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/MaterialIcons.json';
import Octicons from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/Octicons.json';
import {loadAsync} from 'expo-font';

/**
 * The names of all icons with their code points. One file to load: in a build each font holds only the few icons that the
 * code names. The package's own components would bring their buttons with them.
 */
export const glyphMaps = {
  AntDesign,
  Entypo,
  EvilIcons,
  FontAwesome,
  Foundation,
  Ionicons,
  MaterialCommunityIcons,
  MaterialIcons,
  Octicons,
};

/**
 * A set needs an entry here as well as in `glyphMaps`, under the same key, as `loadFont` takes its
 * names from there but looks up the font here. The imports differ only in their first letter: the
 * small one is the font file, the capital one the map.
 */
const files = {
  AntDesign: antDesign,
  Entypo: entypo,
  EvilIcons: evilIcons,
  FontAwesome: fontAwesome,
  Foundation: foundation,
  Ionicons: ionicons,
  MaterialCommunityIcons: materialCommunityIcons,
  MaterialIcons: materialIcons,
  Octicons: octicons,
};

/**
 * The key given to `loadAsync` is the family name, so a text asks for `fontFamily: 'Octicons'` to
 * be drawn with that font, once the promise is fulfilled.
 */
export const loadFont = (name: keyof typeof glyphMaps) => loadAsync({[name]: files[name]});
