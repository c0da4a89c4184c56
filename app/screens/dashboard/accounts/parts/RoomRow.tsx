import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { TextInput } from '@/components/TextInput';
import { palette, typography } from '@/core/theme';
import type { DoctorAccount } from '../../doctorAccount';
import type { AccountTools } from '../accountTools';

interface Props {
  account: DoctorAccount;
  tools: AccountTools;
}

/** Where patients find the doctor. */
export function RoomRow({ account, tools: { changeRoom, roomName } }: Props) {
  const { doctor_id, room_name } = account;
  const typed = useSyncExternalStore(roomName.watch, () => roomName.textOf(doctor_id));

  if (typed === undefined) {
    return (
      <View style={styles.row}>
        <Text>{'Room No: '}</Text>
        <Text style={styles.name}>{room_name}</Text>
        <IconButton
          icon="pencil-outline"
          label="Edit room"
          size={18}
          isCompact
          onPress={() => roomName.start(doctor_id, room_name)}
        />
      </View>
    );
  }
  const save = async () => {
    roomName.stop();
    const answer = await changeRoom(account, { room_name: typed });
    if (!answer.ok) roomName.giveBack(doctor_id, typed);
  };
  return (
    <View style={styles.row}>
      <Text>{'Room No: '}</Text>
      <View style={styles.field}>
        <TextInput
          autoFocus
          accessibilityLabel="Room name"
          value={typed}
          maxLength={24}
          autoCorrect={false}
          returnKeyType="done"
          onChangeText={(text) => roomName.type(text)}
          onSubmitEditing={save}
          style={styles.input}
        />
        <IconButton
          icon="close"
          label="Cancel"
          size={20}
          isCompact
          onPress={() => roomName.stop()}
        />
        <View style={styles.line} />
        <IconButton icon="check" label="Done" size={20} isCompact onPress={save} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 36, flexDirection: 'row', alignItems: 'center', marginTop: 4 },
  name: { flexShrink: 1, fontFamily: typography.secondary },
  field: {
    flex: 1,
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingRight: 4,
    borderWidth: 1,
    borderRadius: 5,
    // It has the focus from the start.
    borderColor: palette.primary,
  },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    paddingVertical: 0,
    paddingHorizontal: 8,
    fontFamily: typography.primary,
    fontSize: 14,
    color: palette.black,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  line: { width: 1, height: 20, backgroundColor: palette.whiteTwo },
});
