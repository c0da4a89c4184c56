import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Screen } from '@/components/Screen';
import type { ScreenProps } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { useIsMounted } from '@/core/useIsMounted';
import { CameraView } from '@/platform/camera';
import type { CameraViewHandle } from '@/platform/camera.types';
import { cropPhoto } from '@/platform/photos';
import type { PickedPhoto } from '@/platform/photos.types';
import { CameraButton, CameraButtonsView } from './CameraButtonsView';
import { checkCameraPermission, logCameraIssue } from './checkCameraPermission';
import { errorText, photoSize } from './pickFile';
import { sayIfRefused } from './sayBlocked';

/** Photographs a paper document. The cropped picture goes to `onSubmit`, once the screen has closed. */
export function CameraViewAndPreview({
  navigation,
  route,
}: ScreenProps<'CameraViewAndPreviewScreen'>) {
  const camera = useRef<CameraViewHandle>(null);
  // A live view that starts before its permission stays black.
  const [isReady, setIsReady] = useState(false);
  const [isFront, setIsFront] = useState(false);
  const [hasFlash, setHasFlash] = useState(false);
  const isBusy = useRef(false);
  const isOpen = useIsMounted();

  useEffect(() => {
    checkCameraPermission().then(() => setIsReady(true));
  }, []);

  /** Null when there is no camera, or the user has thought better of it. */
  const photograph = async (): Promise<PickedPhoto | null> => {
    const photo = await camera.current?.takePhoto().catch((error) => {
      logCameraIssue(`Camera_button_view${errorText(error)}`);
      return null;
    });
    if (!photo || !isOpen()) return null;
    return cropPhoto(photo.uri, { quality: 1, ...photoSize }).catch((error) => {
      sayIfRefused(error);
      return null;
    });
  };

  const press = async () => {
    // A second press would open a second cropper.
    if (isBusy.current) return;
    isBusy.current = true;
    const picture = await photograph();
    isBusy.current = false;
    if (!picture || !isOpen()) return;
    navigation.goBack();
    route.params.onSubmit(picture);
  };

  return (
    <Screen backgroundColor={palette.NVRDarkGrey} withOutHeader>
      <View style={styles.top}>
        <CameraButton
          label={hasFlash ? 'Turn flash off' : 'Turn flash on'}
          icon={hasFlash ? 'flash' : 'flash-off'}
          onPress={() => setHasFlash(!hasFlash)}
        />
      </View>
      <View style={styles.middle}>
        {isReady && (
          <CameraView
            ref={camera}
            position={isFront ? 'front' : 'back'}
            flash={hasFlash}
            style={styles.camera}
          />
        )}
      </View>
      <CameraButtonsView
        onPressCross={() => navigation.goBack()}
        onClickCircle={press}
        onSwitchCamera={() => setIsFront(!isFront)}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  top: { height: 70, alignItems: 'flex-end', justifyContent: 'center', paddingHorizontal: 16 },
  middle: { flex: 1, borderWidth: 0.5, borderColor: palette.warmGrey2 },
  camera: { flex: 1 },
});
