import { StyleSheet, View } from 'react-native';
import { AvatarImage } from '@/components/AvatarImage';
import { Divider } from '@/components/Divider';
import { Fact } from '@/components/Fact';
import { Text } from '@/components/Text';
import { camalize } from '@/core/text';
import { palette } from '@/core/theme';
import { type EPrescription, NOT_GIVEN, phoneLines, type Section, sectionsOf } from './reading';

/** A written prescription as its patient reads it. */
export function ReadingView({ written }: { written: EPrescription }) {
  const { first_name, last_name, degree, medical_reg_no, doctor_address, doctor_email } = written;
  const lines = [
    degree,
    `Regd No.: ${medical_reg_no ?? ''}`,
    doctor_address,
    `Email: ${doctor_email ?? ''}`,
  ];
  return (
    <View style={styles.box}>
      <View style={styles.doctor}>
        <AvatarImage
          size={44}
          backgroundColor={palette.navyTwo}
          initials={(first_name ?? '').charAt(0)}
        />
        <View style={styles.wide}>
          <Text variant="header">{camalize(`Dr. ${first_name ?? ''} ${last_name ?? ''}`)}</Text>
          <Text variant="caption">{lines.filter(Boolean).join('\n')}</Text>
          <View style={styles.row}>
            <Text variant="caption">{'Phone: '}</Text>
            <Text variant="caption">{phoneLines(written).join('\n')}</Text>
          </View>
        </View>
      </View>
      <Divider />
      {sectionsOf(written).map((section) => (
        <Fact key={section.heading} caption={section.heading}>
          <Content section={section} />
        </Fact>
      ))}
    </View>
  );
}

function Content({ section }: { section: Section }) {
  if ('text' in section) return <Text>{section.text}</Text>;
  if ('points' in section) {
    if (section.points.length === 0) return <Text>{NOT_GIVEN}</Text>;
    return section.points.map((point, index) => (
      <View key={index} style={styles.row}>
        <Text>{'•  '}</Text>
        <Text style={styles.wide}>{point}</Text>
      </View>
    ));
  }
  return (
    <View style={styles.items}>
      {section.items.length === 0 && <Text style={styles.item}>{NOT_GIVEN}</Text>}
      {section.items.map(({ name, salt, detail }, index) => (
        <View key={index} style={[styles.item, index > 0 && styles.next]}>
          <Text variant="strong">{name}</Text>
          {salt ? <Text variant="caption">{salt}</Text> : null}
          <Text>{detail.trim()}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: 12, padding: 16, borderWidth: 1, borderRadius: 12, borderColor: palette.warmGrey3 },
  doctor: { flexDirection: 'row', gap: 12 },
  row: { flexDirection: 'row' },
  wide: { flex: 1 },
  items: {
    marginTop: 4,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: palette.warmGrey9,
  },
  item: { paddingVertical: 8 },
  next: { borderTopWidth: 1, borderTopColor: palette.whiteThree },
});
