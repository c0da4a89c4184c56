import { StyleSheet, View } from 'react-native';
import { AvatarImage } from '@/components/AvatarImage';
import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import type { AppNavigation } from '@/core/navigation/navigate';
import { UserData } from '@/core/session/userData';
import { camelCaseName } from '@/core/text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { AddNVRContent } from '@/screens/education/AddNVRContent';
import { AddShareContent } from '@/screens/education/AddShareContent';
import { env } from '@/services/settings';
import type { Education } from './useEducation';

const WRITE = 'Write Patient Education Content';

interface Props {
  education: Education;
  navigation: AppNavigation;
}

export function EducationPage({ education, navigation }: Props) {
  return (
    <View style={styles.page}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Go Back"
        style={styles.back}
        onPress={education.close}
      >
        <Icon name="chevron-left" />
        <Text variant="secondary" style={styles.link}>
          Go Back
        </Text>
      </Pressable>
      {education.mode === 'preview' ? (
        <AddShareContent
          ref={education.composer}
          isFromInstantConsultation
          navigation={navigation}
          toAddNVRContent={() => education.setMode('picking')}
        />
      ) : (
        <AddNVRContent isFromInstantConsultation navigation={navigation} />
      )}
      {education.isShared && (
        <View style={styles.shared}>
          <Icon name="check-circle-outline" size={56} color={palette.successColor} />
          <Text variant="header" accessibilityRole="alert" accessibilityLiveRegion="polite">
            Patient Education Content Shared!
          </Text>
        </View>
      )}
    </View>
  );
}

/** The next step with the post. */
export function EducationAction(props: { education: Education; hasPatient: boolean }) {
  const { mode, setMode, share, hasArticles, isBlank, isShared } = props.education;
  if (mode === 'preview') {
    return (
      <Button title="Share" disabled={isShared || (isBlank && !props.hasPatient)} onPress={share} />
    );
  }
  const preview = () => setMode('preview');
  if (hasArticles) return <Button title="Preview" onPress={preview} />;
  const picture = UserData.profile?.profile_picture_url;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={WRITE}
      style={styles.write}
      onPress={preview}
    >
      <AvatarImage
        size={40}
        fontSize={15}
        backgroundColor={palette.navyTwo}
        initials={camelCaseName(UserData.profile).initials}
        imageURL={picture ? `${env.imgpath}${picture}` : undefined}
      />
      <Text style={styles.hint}>{WRITE}</Text>
      <Icon name="upload-outline" />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, borderTopWidth: 1, borderTopColor: palette.whiteTwo },
  back: {
    alignSelf: 'flex-start',
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 8,
  },
  link: { color: palette.navyTwo },
  shared: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    backgroundColor: palette.white,
  },
  write: { height: 48, flexDirection: 'row', alignItems: 'center', gap: 12 },
  hint: { flex: 1, color: palette.brownishGrey },
});
