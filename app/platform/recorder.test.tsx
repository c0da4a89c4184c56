import { render } from '@testing-library/react-native';
import { setAudioModeAsync } from 'expo-audio';
import { createRef } from 'react';
import { Platform } from 'react-native';
import { callSound } from './callSound';
import { VideoRecorder, VoiceRecorder } from './recorder';
import type { RecorderHandle } from './recorder.types';

jest.mock('expo-audio', () => ({
  RecordingPresets: {},
  setAudioModeAsync: jest.fn(),
  useAudioRecorder: () => ({ uri: '/a.m4a', prepareToRecordAsync() {}, record() {}, stop() {} }),
}));
jest.mock('./files', () => ({ statFile: async () => ({ size: 9 }) }));
let mockIsLong = false;
// Like the camera of iOS: it takes a while to begin, and until then a stop does nothing.
jest.mock('expo-camera', () => ({
  CameraView: class extends jest.requireActual('react').Component {
    stopRecording = () => {};
    recordAsync = ({ maxFileSize = 0 }) =>
      new Promise((resolve) =>
        setTimeout(() => {
          this.stopRecording = () => resolve({ uri: 'file:///film.mov' });
          if (mockIsLong && maxFileSize) this.stopRecording();
        }, 400),
      );
    render = () => null;
  },
}));

test.each([
  ['is stopped before it has begun', false],
  ['grows too long to be sent', true],
])('a video that %s still ends, and is kept', async (_, isLong) => {
  mockIsLong = isLong;
  const ref = createRef<RecorderHandle>();
  await render(<VideoRecorder ref={ref} position="front" torch={false} hasSound />);
  const recorded = ref.current!.record();
  if (!isLong) ref.current!.stop();
  expect(await recorded).toEqual({ path: 'file:///film.mov', size: 9 });
});

test.each([
  ['ios', false, [true, false]],
  ['ios', true, [true, 'call']],
  ['android', true, ['call']],
] as const)(
  'a voice recording on %s, in a call: %s, sets the modes %j',
  async (system, isInCall, modes) => {
    const set: unknown[] = [];
    jest.replaceProperty(Platform, 'OS', system);
    jest
      .mocked(setAudioModeAsync)
      .mockImplementation(async (mode) => void set.push(mode.allowsRecording));
    callSound.restore = isInCall ? () => set.push('call') : undefined;
    const ref = createRef<RecorderHandle>();
    await render(<VoiceRecorder ref={ref} />);
    const recorded = ref.current!.record();
    ref.current!.stop();
    await recorded;
    expect(set).toEqual(modes);
  },
);
