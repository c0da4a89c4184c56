import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { IconButton } from '@/components/IconButton';
import { useKeepSnackbarAbove } from '@/components/notices/snackbarClearance';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import type { ScreenProps } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { MediaPlayer } from '@/platform/player';
import { Pressable } from '@/platform/pressable';
import { VideoRecorder, VoiceRecorder } from '@/platform/recorder';
import { PlayMark, SoundWave } from './media/Marks';
import { MediaViewer } from './media/MediaViewer';
import { useRecording } from './media/useRecording';
import { CloseButton, StepBar } from './parts/Bars';
import type { RecordedMediaRecord } from './records';

const BAR_HEIGHT = 96;

type Recording = ReturnType<typeof useRecording>;

/** Records a video or a voice for a post, and lets the doctor check it first. */
export function MediaRecorderPEM({ navigation, route }: ScreenProps<'MediaRecorderPEM'>) {
  const { isAudio, uploadMedia } = route.params;
  const recording = useRecording(isAudio, navigation.goBack);
  const { result } = recording;
  useKeepSnackbarAbove(BAR_HEIGHT);

  const handOver = (file: RecordedMediaRecord) => {
    if (!navigation.isFocused()) return;
    navigation.goBack();
    uploadMedia(file);
  };

  return (
    <Screen backgroundColor={palette.white}>
      <StepBar title="Record Media">
        <CloseButton onPress={navigation.goBack} />
      </StepBar>
      <View style={[styles.stage, isAudio && styles.soundStage]}>
        {result ? (
          <Review file={result} isAudio={isAudio} />
        ) : (
          <Live {...recording} isAudio={isAudio} />
        )}
      </View>
      <View style={styles.bar}>
        {result ? (
          <>
            <Button
              variant="secondary"
              title="Record Again"
              style={styles.half}
              onPress={recording.resetAllOptions}
            />
            <Button title="Continue" style={styles.half} onPress={() => handOver(result)} />
          </>
        ) : (
          <RecordButton {...recording} />
        )}
      </View>
    </Screen>
  );
}

function Live({
  isAudio,
  step,
  recorder,
  position,
  torch,
  hasSound,
  ...tools
}: Recording & { isAudio: boolean }) {
  return (
    <>
      {isAudio && <VoiceRecorder ref={recorder} />}
      {isAudio && step !== 'ready' && <SoundWave isMoving={step === 'recording'} height={150} />}
      {!isAudio && hasSound !== undefined && (
        <VideoRecorder
          ref={recorder}
          position={position}
          torch={torch}
          hasSound={hasSound}
          style={StyleSheet.absoluteFill}
        />
      )}
      {step === 'ready' && (
        <View style={styles.banner}>
          <Text variant="secondary" style={styles.bannerText}>
            Start Recording...
          </Text>
        </View>
      )}
      {!isAudio && (
        <View style={styles.tools}>
          {step === 'ready' && (
            <IconButton
              icon="camera-flip-outline"
              label="Flip camera"
              color={palette.white}
              size={22}
              style={styles.tool}
              onPress={tools.flip}
            />
          )}
          <IconButton
            icon={torch ? 'flash' : 'flash-off'}
            label={torch ? 'Turn torch off' : 'Turn torch on'}
            color={palette.white}
            size={22}
            style={styles.tool}
            onPress={tools.switchTorch}
          />
        </View>
      )}
    </>
  );
}

function Review({ file, isAudio }: { file: RecordedMediaRecord; isAudio: boolean }) {
  const [isPlaying, setIsPlaying] = useState(false);
  return (
    <>
      {isAudio ? (
        <SoundWave height={220} color={palette.fentPrimary2} />
      ) : (
        <MediaPlayer isStill source={file.path} style={StyleSheet.absoluteFill} />
      )}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Play recording"
        style={styles.play}
        onPress={() => setIsPlaying(true)}
      >
        <PlayMark size={100} />
      </Pressable>
      {isPlaying && (
        <MediaViewer
          kind={isAudio ? 'Audio' : 'Video'}
          src={file.path}
          name="Recording"
          close={() => setIsPlaying(false)}
        />
      )}
    </>
  );
}

function RecordButton({ step, canStart, startRecording, stopRecording }: Recording) {
  if (step === 'finishing' || !canStart) {
    return <ActivityIndicator size="large" color={palette.primary} accessibilityLabel="Loading" />;
  }
  const isRunning = step === 'recording';
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={isRunning ? 'Stop recording' : 'Start recording'}
      style={styles.record}
      onPress={isRunning ? stopRecording : startRecording}
    >
      <View style={[styles.mark, isRunning && styles.square]} />
    </Pressable>
  );
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  stage: { ...centred, flex: 1, overflow: 'hidden', backgroundColor: palette.blackTwo },
  soundStage: { backgroundColor: palette.navyTwo },
  banner: {
    position: 'absolute',
    top: 24,
    width: 300,
    padding: 12,
    borderRadius: 8,
    backgroundColor: palette.black,
  },
  bannerText: { color: palette.white, textAlign: 'center' },
  tools: { position: 'absolute', right: 16, bottom: 16, gap: 12 },
  tool: { borderRadius: 22, backgroundColor: palette.semiTransparent1 },
  play: { ...centred, position: 'absolute', inset: 0 },
  bar: { ...centred, height: BAR_HEIGHT, flexDirection: 'row', gap: 8, paddingHorizontal: 16 },
  half: { flex: 1 },
  record: {
    ...centred,
    width: 68,
    height: 68,
    borderRadius: 34,
    backgroundColor: palette.warmGrey10,
  },
  mark: { width: 28, height: 28, borderRadius: 14, backgroundColor: palette.red2 },
  square: { borderRadius: 4 },
});
