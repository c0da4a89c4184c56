import { StyleSheet, View } from 'react-native';
import { ActionBar } from '@/components/ActionBar';
import { Button } from '@/components/Button';
import { ButtonWithRightArrow } from '@/components/views/ButtonWithRightArrow';
import { TouchableText } from '@/components/views/TouchableText';
import { emptyFunction, showSnackBar } from '@/core/notices/snackbar';
import { Note, Section } from './Section';

const press = () => showSnackBar('Pressed');

export function Buttons() {
  return (
    <Section title="Buttons">
      <View style={styles.row}>
        <View style={styles.half}>
          <Button title="Continue" rightIcon="arrow-right" onPress={press} />
          <Note text="the next step" />
        </View>
        <View style={styles.half}>
          <Button variant="secondary" title="Mark Delay" onPress={press} />
          <Note text="everything beside it" />
        </View>
      </View>
      <View style={styles.row}>
        <View style={styles.half}>
          <Button title="Continue" disabled onPress={press} />
          <Note text="disabled" />
        </View>
        <View style={styles.half}>
          <Button title="Continue" loading />
          <Note text="working" />
        </View>
      </View>
      <View style={styles.row}>
        <View style={styles.half}>
          <Button variant="outline" title="Outline" onPress={press} />
        </View>
        <View style={styles.half}>
          <ButtonWithRightArrow title="Verify" onPress={press} />
        </View>
      </View>
      <View style={styles.links}>
        <Button variant="link" title="A link" onPress={press} />
        <TouchableText text="Copy" leftIcon="content-copy" onPress={press} />
      </View>
      <ActionBar
        leads
        style={styles.bar}
        actions={[
          { icon: 'account-check-outline', label: 'Mark Check In', onPress: press },
          { icon: 'account-off-outline', label: 'Mark No Show', onPress: press },
          { icon: 'dots-horizontal', label: 'More Options', onPress: press },
        ]}
      />
      <Note text="action bar of a card: the first one leads" />
      <ActionBar
        leads
        style={styles.bar}
        actions={[
          {
            icon: 'file-document-edit-outline',
            label: 'Edit Rx',
            timeLimit: 'Expiring on 14 Mar, 2026 at 10:12 AM',
            onPress: press,
          },
          {
            icon: 'receipt-text-edit-outline',
            label: 'Edit Receipt',
            timeLimit: 'Expiring on 14 Mar, 2026 at 10:20 AM',
            onPress: press,
          },
          { icon: 'dots-horizontal', label: 'More Options', onPress: emptyFunction },
        ]}
      />
      <Note text="with a time limit" />
      <ActionBar
        isOneLine
        style={styles.bar}
        actions={[
          { icon: 'hospital-building', label: 'Book In-Clinic', onPress: press },
          { icon: 'video-outline', label: 'Book Online', onPress: press },
        ]}
      />
      <Note text="two bookings" />
    </Section>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  half: { flex: 1, gap: 12 },
  links: { flexDirection: 'row', justifyContent: 'space-around' },
  bar: { marginTop: 0 },
});
