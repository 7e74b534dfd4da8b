module.exports = api => {
  const isWeb = api.caller(caller => caller?.platform === 'web');
  return {
    presets: [['babel-preset-expo', {worklets: false, reanimated: false}]],
    // The preset would add it, too, with all that only phones need.
    plugins: [['react-native-worklets/plugin', {omitNativeOnlyData: isWeb}]],
  };
};
