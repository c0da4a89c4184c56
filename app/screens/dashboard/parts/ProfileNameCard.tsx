import { StyleSheet, View } from 'react-native';
import { AvatarImage } from '@/components/AvatarImage';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import type { DoctorProfileInfo } from '@/core/records/doctorProfile';
import { getDoctorProfileUrl } from '@/core/records/fileTypes';
import { camelCaseName } from '@/core/text';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  profile: DoctorProfileInfo;
  onEdit: () => void;
  onBook?: () => void;
}

export function ProfileNameCard({ profile, onEdit, onBook }: Props) {
  const { name, initials } = camelCaseName(profile);
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <AvatarImage
          size={60}
          initials={initials}
          imageURL={getDoctorProfileUrl(profile)}
          backgroundColor={palette.navyTwo}
        />
        <Text style={styles.name}>{name}</Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Edit profile"
          hitSlop={10}
          onPress={onEdit}
        >
          <Icon name="pencil-outline" />
        </Pressable>
      </View>
      {onBook && <Button title="Book Appointment" style={styles.book} onPress={onBook} />}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 16, paddingBottom: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  name: { flex: 1, fontFamily: typography.secondary, fontSize: 17 },
  book: { marginTop: 16 },
});
