const {withMainActivity} = require('expo/config-plugins');

const START = 'super.onCreate(null)\n  }\n';

/**
 * Android hands an activity its old link again when it comes from the list of recent apps or from a restored state. Such
 * a link has been answered. A new one that comes while the app is still starting is kept for its start.
 */
const LINKS = `    val isFromHistory = (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromHistory) intent = Intent(Intent.ACTION_MAIN)
    ${START}
  override fun onNewIntent(intent: Intent) {
    super.onNewIntent(intent)
    setIntent(intent)
  }
`;

module.exports = config =>
  withMainActivity(config, result => {
    const {contents} = result.modResults;
    if (!contents.includes(START))
      throw new Error('MainActivity no longer starts as withReceivedLinks expects');
    result.modResults.contents = contents
      .replace('import android.os.Bundle\n', 'import android.content.Intent\nimport android.os.Bundle\n')
      .replace(`    ${START}`, LINKS);
    return result;
  });
