import type { ExpoConfig } from 'expo/config';
import { withAndroidManifest, withAndroidStyles, withPodfile } from 'expo/config-plugins';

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
    // The system answers whether it can open an address only for schemes that are named here.
    manifest.queries.push({
      intent: ['tel', 'sms', 'mailto'].map((scheme) => ({
        action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
        data: [{ $: { 'android:scheme': scheme } }],
      })),
    });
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
  return withStaticPods(withLightTheme(withManifest(config)));
}
