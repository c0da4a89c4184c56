import {
  type TrackEventCbArgs,
  TwilioVideo,
  TwilioVideoLocalView,
  TwilioVideoParticipantView,
} from '@twilio/video-react-native-sdk';
import { useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { Platform } from 'react-native';
import { callSound } from './callSound';
import type { LocalVideoProps, RemoteVideoProps, VideoRoomProps } from './videoRoom.types';

/** Left to itself the package films in the camera's largest format, which is one for photographs. */
const videoFormat = { width: 1280, height: 720, frameRate: 24 };

export function VideoRoom({ ref, onEvent }: VideoRoomProps) {
  const service = useRef<TwilioVideo>(null);
  const isInRoom = useRef(false);

  const out = (type: 'disconnected' | 'failed') => () => {
    isInRoom.current = false;
    callSound.restore = undefined;
    onEvent({ type });
  };
  const switched =
    (type: 'audio' | 'video', isOn: boolean) =>
    ({ participant }: TrackEventCbArgs) =>
      onEvent({ type, identity: participant.identity, isOn });

  useImperativeHandle(ref, () => ({
    connect({ accessToken, roomName, enableVideo }) {
      isInRoom.current = true;
      callSound.restore = () => {
        // On Android the recorder leaves a call's mode alone.
        if (Platform.OS === 'ios') service.current?.toggleSoundSetup(true);
      };
      service.current?.connect({
        accessToken,
        roomName,
        enableVideo,
        videoFormat,
        enableNetworkQualityReporting: true,
      });
    },
    disconnect() {
      service.current?.disconnect();
      // The service says nothing about a room that it isn't in.
      if (!isInRoom.current) onEvent({ type: 'disconnected' });
    },
    setLocalAudioEnabled: async (isOn) =>
      (await service.current?.setLocalAudioEnabled(isOn)) ?? false,
    setLocalVideoEnabled: async (isOn) =>
      (await service.current?.setLocalVideoEnabled(isOn)) ?? false,
    flipCamera: async () => service.current?.flipCamera(),
  }));

  // On iOS the package would stay in the room. A later effect would find its view gone.
  useLayoutEffect(
    () => () => {
      callSound.restore = undefined;
      service.current?.disconnect();
    },
    [],
  );

  return (
    <TwilioVideo
      ref={service}
      onRoomDidConnect={({ participants, localParticipant }) => {
        onEvent({ type: 'connected' });
        // iOS doesn't announce those who were there before.
        for (const { sid, identity } of participants) {
          if (sid !== localParticipant.sid) onEvent({ type: 'joined', identity });
        }
      }}
      onRoomDidDisconnect={out('disconnected')}
      onRoomDidFailToConnect={out('failed')}
      onRoomParticipantDidConnect={({ participant: { identity } }) =>
        onEvent({ type: 'joined', identity })
      }
      onRoomParticipantDidDisconnect={({ participant: { identity } }) =>
        onEvent({ type: 'left', identity })
      }
      onParticipantAddedVideoTrack={({ participant: { sid, identity }, track }) => {
        const added = { participantSid: sid, videoTrackSid: track.trackSid };
        onEvent({ type: 'trackAdded', identity, track: added });
        if (!track.enabled) onEvent({ type: 'video', identity, isOn: false });
      }}
      onParticipantAddedAudioTrack={(added) =>
        switched('audio', Boolean(added.track.enabled))(added)
      }
      onParticipantRemovedVideoTrack={({ participant: { identity } }) =>
        onEvent({ type: 'trackRemoved', identity })
      }
      onParticipantEnabledVideoTrack={switched('video', true)}
      onParticipantDisabledVideoTrack={switched('video', false)}
      onParticipantEnabledAudioTrack={switched('audio', true)}
      onParticipantDisabledAudioTrack={switched('audio', false)}
    />
  );
}

export function RemoteVideo({ track, isInFront = false, style }: RemoteVideoProps) {
  return (
    <TwilioVideoParticipantView
      trackIdentifier={track}
      scaleType="fill"
      applyZOrder={isInFront}
      style={style}
    />
  );
}

export function LocalVideo({ style }: LocalVideoProps) {
  return <TwilioVideoLocalView enabled applyZOrder scaleType="fill" style={style} />;
}
