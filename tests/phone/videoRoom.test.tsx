import { act, render, screen } from '@testing-library/react-native';
import { TwilioVideo } from '@twilio/video-react-native-sdk';
import { createRef } from 'react';
import { LocalVideo, RemoteVideo, VideoRoom } from '@/platform/videoRoom';
import type { RoomHandle } from '@/platform/videoRoom.types';

it('tells who is in the room, answers every disconnection, and leaves with its screen', () => {
  const connect = jest.spyOn(TwilioVideo.prototype, 'connect').mockImplementation();
  const disconnect = jest.spyOn(TwilioVideo.prototype, 'disconnect').mockImplementation();
  const room = createRef<RoomHandle>();
  const onEvent = jest.fn();
  render(
    <>
      <VideoRoom ref={room} onEvent={onEvent} />
      <RemoteVideo track={{ participantSid: 'D', videoTrackSid: 'T' }} />
      <LocalVideo />
    </>,
  );
  const service = screen.UNSAFE_getByType(TwilioVideo).props;
  const self = { sid: 'P', identity: 'patient' };
  const participants = [{ sid: 'D', identity: 'doctor' }, self];

  room.current?.connect({ accessToken: 'token', roomName: '5', signalUrl: '' });
  expect(connect.mock.calls).toMatchObject([[{ accessToken: 'token', roomName: '5' }]]);
  act(() => service.onRoomDidConnect({ participants, localParticipant: self }));
  act(() => service.onRoomDidDisconnect({}));
  room.current?.disconnect();
  expect(onEvent.mock.calls.flat()).toEqual([
    { type: 'connected' },
    { type: 'joined', identity: 'doctor' },
    { type: 'disconnected' },
    { type: 'disconnected' },
  ]);

  disconnect.mockClear();
  screen.unmount();
  expect(disconnect).toHaveBeenCalledTimes(1);
});
