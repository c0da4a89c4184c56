import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { Call, CallState } from '../call/Call';
import { flipCamera, setAudio, setVideo } from '../call/room';

export const CONTROLS_HEIGHT = 76;

export type Confirmation = 'EndCallConfirmation' | 'OnHoldConfirmation';

interface Props {
  call: Call;
  state: CallState;
  confirm: (type: Confirmation) => void;
}

export function Controls({ call, state, confirm }: Props) {
  const { isAudioOn, isVideoOn, roomStatus } = state;
  return (
    <View style={styles.row}>
      <Control
        icon={isAudioOn ? 'microphone-outline' : 'microphone-off'}
        label={isAudioOn ? 'Mute microphone' : 'Unmute microphone'}
        tone={isAudioOn ? 'on' : 'off'}
        onPress={() => setAudio(call, !isAudioOn)}
      />
      {call.isDoctor && (
        <Control
          icon="phone-hangup-outline"
          label="End call"
          tone="end"
          onPress={() => confirm('EndCallConfirmation')}
        />
      )}
      <Control
        icon={isVideoOn ? 'video-outline' : 'video-off-outline'}
        label={isVideoOn ? 'Turn camera off' : 'Turn camera on'}
        tone={isVideoOn ? 'on' : 'off'}
        // Outside of the room Android opens the back camera, or one that the others never see.
        isDisabled={!isVideoOn && roomStatus !== 'connected'}
        onPress={() => setVideo(call, !isVideoOn)}
      />
      <Control
        icon="camera-flip-outline"
        label="Flip camera"
        isDisabled={!isVideoOn}
        onPress={() => flipCamera(call)}
      />
      {call.isDoctor && <Control label="Hold" onPress={() => confirm('OnHoldConfirmation')} />}
    </View>
  );
}

const tones = {
  on: { backgroundColor: palette.white, color: palette.navyTwo },
  off: { backgroundColor: palette.greyishBrown, color: palette.white },
  end: { backgroundColor: palette.red2, color: palette.white },
};

interface ControlProps {
  /** Without one the label is shown. */
  icon?: IconName;
  label: string;
  tone?: keyof typeof tones;
  isDisabled?: boolean;
  onPress: () => void;
}

function Control({ icon, label, tone = 'on', isDisabled = false, onPress }: ControlProps) {
  const { backgroundColor, color } = tones[tone];
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      disabled={isDisabled}
      style={({ pressed }) => [
        styles.round,
        { backgroundColor },
        (pressed || isDisabled) && styles.dim,
      ]}
      onPress={onPress}
    >
      {icon ? (
        <Icon name={icon} size={26} color={color} />
      ) : (
        <Text variant="strong" style={{ color }}>
          {label}
        </Text>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    height: CONTROLS_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
  },
  round: {
    width: 52,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 26,
  },
  dim: { opacity: 0.5 },
});
