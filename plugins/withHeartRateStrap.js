const {withAndroidManifest} = require('expo/config-plugins');
const withStrap = require('react-native-ble-plx/app.plugin.js').default;

/**
 * Bluetooth for chest straps. The package's own plugin asks for the location a second time, up to Android 11 alone, and
 * newer phones would take that for all that the app wants of the location.
 */
const withoutSecondLocation = config =>
  withAndroidManifest(config, result => {
    delete result.modResults.manifest['uses-permission-sdk-23'];
    return result;
  });

// What is added first is done last.
module.exports = config =>
  withStrap(withoutSecondLocation(config), {
    bluetoothAlwaysPermission: '用于连接心率带，在跑步中记录心率',
    neverForLocation: true,
    modes: ['central'],
  });
