import { StyleSheet, View } from 'react-native';
import { AvatarImage } from '@/components/AvatarImage';
import { Card, cardShadow } from '@/components/Card';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { getDoctorProfileUrl } from '@/core/records/fileTypes';
import { camelCaseName } from '@/core/text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { env } from '@/services/settings';
import { withDetails } from './record';
import { Field, MAX_TEXT } from './rows';
import type { ProfileDetails, ShownDoctor } from './types';
import type { Editor } from './useEditor';

function portraitOf({ profile_picture, profile_picture_url }: ProfileDetails, row?: ShownDoctor) {
  if (profile_picture && typeof profile_picture === 'object') return profile_picture.value;
  if (profile_picture_url) return `${env.imgpath}${profile_picture_url}`;
  return getDoctorProfileUrl({ profile_picture_url: row?.profile_picture_url });
}

/** Whose letterhead this is; on one's own also the picture and the statement. */
export function ProfileCard({ editor, row = {} }: { editor: Editor; row?: ShownDoctor }) {
  const { details, isClinic } = editor;
  const { name, initials } = isClinic
    ? { name: row.dr_name?.replace(/ +/g, ' '), initials: row.doctor_first_name?.charAt(0) ?? '' }
    : camelCaseName(details);
  const portrait = portraitOf(details, isClinic ? row : undefined);
  const typed = details.description?.length ?? 0;

  return (
    <Card style={styles.card}>
      <View style={styles.person}>
        <View style={styles.disc}>
          <AvatarImage
            key={portrait}
            size={50}
            initials={initials}
            imageURL={portrait}
            backgroundColor={palette.navyTwo}
          />
          {!isClinic && (
            <Pressable
              accessibilityRole="button"
              accessibilityLabel="Change profile picture"
              hitSlop={10}
              style={styles.camera}
              onPress={() => editor.setPurpose('profile')}
            >
              <Icon name="camera-outline" size={15} />
            </Pressable>
          )}
        </View>
        <View style={styles.names}>
          <Text variant="title">{name}</Text>
          <Text style={styles.second}>
            {isClinic ? row.doctor_specialization : details.display_name}
          </Text>
        </View>
      </View>
      {!isClinic && (
        <View>
          <Field
            title="Professional Statement"
            kind="lines"
            value={details.description}
            {...editor.said('description')}
            onChange={(description) =>
              editor.edit((profile) => withDetails(profile, { description }), 'description')
            }
          />
          <Text variant="caption" style={[styles.counter, typed === 0 && styles.faint]}>
            {`Character Left: ${MAX_TEXT - typed} Of ${MAX_TEXT}`}
          </Text>
        </View>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 20, paddingTop: 16, paddingBottom: 16 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  disc: {
    width: 58,
    height: 58,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 29,
    backgroundColor: palette.white,
    boxShadow: cardShadow,
  },
  camera: {
    position: 'absolute',
    right: -4,
    bottom: -4,
    zIndex: 11,
    width: 26,
    height: 26,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 13,
    borderColor: palette.white,
    backgroundColor: palette.primary,
  },
  names: { flex: 1 },
  second: { color: palette.brownishGrey },
  counter: { alignSelf: 'flex-end', color: palette.green },
  faint: { opacity: 0.5 },
});
