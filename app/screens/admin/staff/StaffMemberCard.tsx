import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { Divider } from '@/components/Divider';
import { Fact } from '@/components/Fact';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { addedOn, type StaffMemberRecord, shownName } from './staffMember';

interface Props {
  member: StaffMemberRecord;
  disableButton: boolean;
  editBttnPressed: (member: StaffMemberRecord) => void;
  deleteBttnPressed: (member: StaffMemberRecord) => void;
}

export function StaffMemberCard(props: Props) {
  const { member, disableButton, editBttnPressed, deleteBttnPressed } = props;
  const name = shownName(member);
  const action = (title: string, icon: IconName, color: string, onPress: () => void) => (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${title}, ${name}`}
      disabled={disableButton}
      style={({ pressed }) => [styles.action, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Icon name={icon} size={20} color={color} />
      <Text variant="strong" style={{ color }} text={title} />
    </Pressable>
  );
  return (
    <Card style={styles.card}>
      <Fact caption="Staff Name" value={name} isStrong />
      <View style={[styles.row, styles.facts]}>
        <Fact caption="Added On" value={addedOn(member)} style={styles.half} />
        <Fact caption="Phone Number" value={member.phone_no} style={styles.half} />
      </View>
      <Divider />
      <View style={styles.row}>
        {action('Edit Details', 'pencil-outline', palette.navyTwo, () => editBttnPressed(member))}
        {action('Delete', 'trash-can-outline', palette.red2, () => deleteBttnPressed(member))}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { flexGrow: 1, paddingBottom: 0 },
  row: { flexDirection: 'row' },
  facts: { flexGrow: 1, marginTop: 8, marginBottom: 12 },
  half: { flex: 1 },
  action: { flex: 1, height: 48, flexDirection: 'row', alignItems: 'center', gap: 8 },
  pressed: { opacity: 0.6 },
});
