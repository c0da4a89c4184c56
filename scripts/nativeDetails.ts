import type { ExpoConfig } from 'expo/config';
import {
  AndroidConfig,
  withAndroidManifest,
  withAndroidStyles,
  withMainActivity,
  withPodfile,
} from 'expo/config-plugins';

/** Both systems answer whether they can open an address only for schemes that are named to them. */
export const askedSchemes = ['tel', 'sms', 'mailto', 'whatsapp'];

/** The manifest's own type leaves out the elements that are rarely written. */
type ManifestElement = { $: Record<string, string>; [element: string]: any };

const SECOND_FILE_PROVIDER = 'com.reactnative.ivpusic.imagepicker.IvpusicImagePickerFileProvider';

function withManifest(config: ExpoConfig): ExpoConfig {
  return withAndroidManifest(config, (mod) => {
    const { manifest } = mod.modResults;
    manifest.$['xmlns:tools'] = 'http://schemas.android.com/tools';
    const application = manifest.application?.[0] as unknown as ManifestElement;
    // Android 10 writes to the shared download folder only with this.
    application.$['android:requestLegacyExternalStorage'] = 'true';
    // A notice's launch URL goes to the notice handler; as a link it would arrive a second time.
    application['meta-data'] = [
      ...(application['meta-data'] ?? []),
      { $: { 'android:name': 'com.onesignal.suppressLaunchURLs', 'android:value': 'true' } },
    ];
    // Two packages claim the same provider name; the one that stays serves the folders of both.
    application.provider = [
      ...(application.provider ?? []),
      { $: { 'android:name': SECOND_FILE_PROVIDER, 'tools:node': 'remove' } },
    ];
    // When anything else changes, the system opens the screen anew, which ends a call.
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults);
    activity.$['android:configChanges'] += '|fontScale|density|locale|layoutDirection|navigation';
    manifest.queries.push({
      intent: askedSchemes.map((scheme) => ({
        action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
        data: [{ $: { 'android:scheme': scheme } }],
      })),
    });
    return mod;
  });
}

const OLD_INTENT = `    // Opened again, the screen is given what first started it: a link that was followed long ago.
    val isFromHistory = (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromHistory) {
      setIntent(Intent(Intent.ACTION_MAIN))
    }
`;

const NEW_INTENT = `
  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`;

/** Android's screen knows the link that was tapped last, and no older one. */
function withNewestLink(config: ExpoConfig): ExpoConfig {
  return withMainActivity(config, (mod) => {
    // A project that is there already has been changed before.
    if (mod.modResults.contents.includes('onNewIntent')) return mod;
    mod.modResults.contents = mod.modResults.contents
      .replace('import android.os.Bundle\n', 'import android.content.Intent\n$&')
      .replace(/ +super\.onCreate\(null\)\n +\}\n/, `${OLD_INTENT}$&${NEW_INTENT}`);
    return mod;
  });
}

/** The application has light colours only: a dark system must not turn typed text white. */
function withLightTheme(config: ExpoConfig): ExpoConfig {
  return withAndroidStyles(config, (mod) => {
    for (const style of mod.modResults.resources.style ?? []) {
      if (style.$.name === 'AppTheme') style.$.parent = 'Theme.AppCompat.Light.NoActionBar';
    }
    return mod;
  });
}

/** The pods are linked as static frameworks, which the crash reporter's other way of fetching rules out. */
function withStaticPods(config: ExpoConfig): ExpoConfig {
  return withPodfile(config, (mod) => {
    mod.modResults.contents = `$RNFirebaseDisableSPM = true\n${mod.modResults.contents}`;
    return mod;
  });
}

/** What the generated phone projects need beside the settings of `app.config.ts`. */
export function withNativeDetails(config: ExpoConfig): ExpoConfig {
  return withStaticPods(withLightTheme(withNewestLink(withManifest(config))));
}
