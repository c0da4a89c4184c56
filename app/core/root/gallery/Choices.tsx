import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Chip } from '@/components/Chip';
import { Checkbox } from '@/components/form/Checkbox';
import { Radio } from '@/components/form/Radio';
import { RadioGroup } from '@/components/form/RadioGroup';
import { Select } from '@/components/form/Select';
import { Switch } from '@/components/form/Switch';
import { Datepicker } from '@/components/pickers/Datepicker';
import { indiaMoment } from '@/core/time/india';
import { Note, Section } from './Section';

const genders = [{ name: 'Male' }, { name: 'Female' }, { name: 'Others' }];
const rooms = ['All', 'In', 'Out', 'Leave'];
const statuses = [
  ['Total Appts', 18],
  ['Confirmed', 14],
  ['Checked In', 2],
  ['In Progress', 0],
] as const;
const payments = ['All', 'Paid Online - 6', 'Pay at Clinic - 9'];
const languages = ['English', 'Hindi', 'Kannada'];

export function Choices() {
  const [isChecked, setIsChecked] = useState(true);
  const [gender, setGender] = useState(1);
  const [isOn, setIsOn] = useState(true);
  const [room, setRoom] = useState(0);
  const [status, setStatus] = useState(0);
  const [payment, setPayment] = useState(0);
  const [date, setDate] = useState(indiaMoment(2026, 2, 12));
  return (
    <Section title="Choices">
      <View style={styles.row}>
        <Checkbox text="Selected" value={isChecked} onToggle={setIsChecked} />
        <Checkbox
          text="Not selected"
          value={!isChecked}
          onToggle={() => setIsChecked(!isChecked)}
        />
      </View>
      <RadioGroup
        options={genders}
        selectedIndex={gender}
        setSelectedIndex={setGender}
        flexDirection="row"
        padding={4}
      />
      <RadioGroup
        options={genders}
        selectedIndex={1}
        setSelectedIndex={setGender}
        flexDirection="row"
        padding={4}
        isDisableFromProcedure
      />
      <Note text="fixed" />
      <RadioGroup
        options={genders}
        selectedIndex={1}
        setSelectedIndex={setGender}
        flexDirection="row"
        padding={4}
        isDisabled
      />
      <Note text="disabled" />
      <Radio label="Alone" required checked={isOn} setChecked={setIsOn} />
      <View style={styles.row}>
        <Switch value={isOn} onToggle={setIsOn} words={['IN', 'OUT']} />
        <Switch value={!isOn} onToggle={() => setIsOn(!isOn)} words={['IN', 'OUT']} />
        <Switch accessibilityLabel="Available" value={isOn} onToggle={setIsOn} />
        <Switch accessibilityLabel="Away" value={!isOn} onToggle={() => setIsOn(!isOn)} />
      </View>
      <View style={styles.chips}>
        {rooms.map((label, index) => (
          <Chip
            key={label}
            isSolid
            label={label}
            isSelected={room === index}
            onPress={() => setRoom(index)}
          />
        ))}
      </View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.strip}>
        <View style={[styles.chips, styles.inStrip]}>
          {statuses.map(([label, count], index) => (
            <Chip
              key={label}
              label={label}
              count={count}
              isSelected={status === index}
              onPress={() => setStatus(index)}
            />
          ))}
        </View>
      </ScrollView>
      <View style={styles.chips}>
        {payments.map((label, index) => (
          <Chip
            key={label}
            label={label}
            isSelected={payment === index}
            onPress={() => setPayment(index)}
          />
        ))}
      </View>
      <Select label="Language" placeholder="Select Option" options={languages} required />
      <Select
        label="Second Language"
        value="Hindi"
        options={languages}
        caption="Shown to your patients"
        variant="danger"
      />
      <Datepicker label="Date" date={date} setDate={setDate} />
    </Section>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 20 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  strip: { marginHorizontal: -16 },
  inStrip: { flexWrap: 'nowrap', paddingHorizontal: 16 },
});
