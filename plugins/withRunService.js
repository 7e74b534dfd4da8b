const {AndroidConfig, withAndroidManifest} = require('expo/config-plugins');

const SERVICE = 'com.asterinet.react.bgactions.RNBackgroundActionsTask';

/**
 * Android 14 and later start the service that records with the screen off only when its type is declared. A treadmill
 * run without the right to the location goes by its voice.
 */
module.exports = config =>
  withAndroidManifest(config, result => {
    const app = AndroidConfig.Manifest.getMainApplicationOrThrow(result.modResults);
    app.service = (app.service ?? []).filter(service => service.$['android:name'] !== SERVICE);
    app.service.push({
      $: {
        'android:name': SERVICE,
        'android:foregroundServiceType': 'location|mediaPlayback',
        'android:exported': 'false',
      },
    });
    return result;
  });
