const {withPodfile} = require('expo/config-plugins');
const withMapLibre = require('@maplibre/maplibre-react-native/app.plugin.js').default;

const STEPS =
  /(# @generated begin @maplibre.*?# @generated end.*?\n)( *react_native_post_install\(.*?\n {4}\)\n)/s;

/** React Native's step takes out the packages that others added, so the map's has to follow it. */
const withMapLast = config =>
  withPodfile(config, result => {
    const contents = result.modResults.contents.replace(STEPS, '$2$1');
    if (contents.indexOf('$MLRN.post_install') < contents.indexOf('react_native_post_install('))
      throw new Error('The Podfile no longer has the steps that withMap expects');
    result.modResults.contents = contents;
    return result;
  });

// What is added first is done last.
module.exports = config => withMapLibre(withMapLast(config));
