const {copyFileSync, mkdirSync} = require('node:fs');
const {join} = require('node:path');
const {AndroidConfig, withAndroidManifest, withDangerousMod} = require('expo/config-plugins');

const SERVICE = 'com.asterinet.react.bgactions.RNBackgroundActionsTask';
const ICON = 'ic_run.xml';

/**
 * Android 14 and later start the service that records with the screen off only when its type is declared. A treadmill
 * run without the right to the location goes by its voice.
 */
const withService = config =>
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

/** The service's notification has an icon of its own. */
const withIcon = config =>
  withDangerousMod(config, [
    'android',
    result => {
      const {projectRoot, platformProjectRoot} = result.modRequest;
      const folder = join(platformProjectRoot, 'app/src/main/res/drawable');
      mkdirSync(folder, {recursive: true});
      copyFileSync(join(projectRoot, 'assets', ICON), join(folder, ICON));
      return result;
    },
  ]);

module.exports = config => withIcon(withService(config));
