import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Divider } from '@/components/Divider';
import { Switch } from '@/components/form/Switch';
import { GripSheet } from '@/components/modals/GripSheet';
import { Text } from '@/components/Text';
import { camalize } from '@/core/text';
import { palette } from '@/core/theme';
import { Initials } from '../parts/Initials';
import { TextAction } from '../parts/TextAction';
import type { GroupMember } from '../records';

export function MemberRow({ member, onRemove }: { member: GroupMember; onRemove: () => void }) {
  const name = camalize(member.full_name);
  return (
    <View style={styles.row}>
      <Initials letters={member.initials} />
      <View style={styles.fill}>
        <Text variant="strong" text={name} />
        <Text variant="caption" text={member.phone_no} />
      </View>
      <TextAction title="Remove" label={`Remove ${name}`} onPress={onRemove} />
    </View>
  );
}

interface SettingsProps {
  isEnable: boolean;
  onTurn: () => void;
  onDelete: () => void;
}

/** Stands after the last member. */
export function GroupSettings({ isEnable, onTurn, onDelete }: SettingsProps) {
  return (
    <>
      <Divider style={styles.rule} />
      <View style={styles.row}>
        <Switch accessibilityLabel="Enable Group" value={isEnable} onToggle={onTurn} />
        <Text text="Enable Group" />
      </View>
      <Divider />
      <View style={styles.row}>
        <TextAction
          icon="trash-can-outline"
          title="Delete Group"
          color={palette.red2}
          onPress={onDelete}
        />
      </View>
    </>
  );
}

interface QuestionProps {
  heading: string;
  text: string;
  action: string;
  onConfirm: () => void;
  onClose: () => void;
}

export function GroupQuestion({ heading, text, action, onConfirm, onClose }: QuestionProps) {
  return (
    <GripSheet onClose={onClose}>
      <View style={styles.question}>
        <Text variant="title" accessibilityRole="header" text={heading} />
        <Text text={text} style={styles.reason} />
        <Button title={action} onPress={onConfirm} />
        <Button variant="secondary" title="Cancel" onPress={onClose} />
      </View>
    </GripSheet>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 6 },
  fill: { flex: 1 },
  rule: { marginTop: 8 },
  question: { gap: 8, padding: 9 },
  reason: { marginBottom: 16, color: palette.brownishGrey },
});
