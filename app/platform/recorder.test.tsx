import { render } from '@testing-library/react-native';
import { createRef } from 'react';
import { VideoRecorder } from './recorder';
import type { RecorderHandle } from './recorder.types';

jest.mock('expo-audio', () => ({}));
jest.mock('./files', () => ({ statFile: async () => ({ size: 9 }) }));
// Like the camera of iOS: it takes a while to begin, and until then a stop does nothing.
jest.mock('expo-camera', () => ({
  CameraView: class extends jest.requireActual('react').Component {
    stopRecording = () => {};
    recordAsync = () =>
      new Promise((resolve) =>
        setTimeout(() => {
          this.stopRecording = () => resolve({ uri: 'file:///film.mov' });
        }, 400),
      );
    render = () => null;
  },
}));

test('a video that is stopped before it has begun still ends', async () => {
  const ref = createRef<RecorderHandle>();
  await render(<VideoRecorder ref={ref} position="front" torch={false} hasSound />);
  const recorded = ref.current!.record();
  ref.current!.stop();
  expect(await recorded).toEqual({ path: 'file:///film.mov', size: 9 });
});
