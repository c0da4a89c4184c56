import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { IconButton } from '@/components/IconButton';
import { Text, textStyle } from '@/components/Text';
import { TextInput } from '@/components/TextInput';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { ArticleSummary, OpensArticle } from '../library/ArticleParts';
import { MediaContentPEM } from '../media/MediaContentPEM';
import { OwnAvatar } from '../parts/Avatars';
import { TextButton } from '../parts/TextButton';
import type { PEMArticleRecord, PEMMediaRecord, PEMRecipientRecord } from '../records';
import { choosePatients } from './draft';

export const WRITING_PROMPT = 'Write about the content...';

interface TextProps {
  value: string;
  onChangeText: (text: string) => void;
  autoFocus?: boolean;
  maxLength?: number;
  /** Takes the whole height of what holds it. */
  fills?: boolean;
}

/** The doctor's own words of a post. */
export function PostText({ fills, ...input }: TextProps) {
  return (
    <View style={[styles.writing, fills && styles.filling]}>
      <OwnAvatar />
      <TextInput
        {...input}
        multiline
        accessibilityLabel={WRITING_PROMPT}
        placeholder={WRITING_PROMPT}
        placeholderTextColor={palette.warmGrey}
        style={textStyle('input', styles.input)}
      />
    </View>
  );
}

export function SkipButton({ onPress }: { onPress: () => void }) {
  return <Button variant="secondary" title="Skip" style={styles.skip} onPress={onPress} />;
}

function RemoveButton({ name, onPress }: { name: string; onPress: () => void }) {
  return (
    <IconButton
      icon="close-circle"
      label={`Remove ${name}`}
      size={22}
      style={styles.remove}
      onPress={onPress}
    />
  );
}

export function PickedArticle(props: {
  item: PEMArticleRecord;
  open: () => void;
  remove: () => void;
}) {
  const { item, open, remove } = props;
  return (
    <View>
      <OpensArticle item={item} viewArticleDetails={open} style={styles.article}>
        <ArticleSummary item={item} />
      </OpensArticle>
      <RemoveButton name={item.article_title} onPress={remove} />
    </View>
  );
}

export function AttachedMedia({
  media,
  remove,
}: {
  media: Partial<PEMMediaRecord>;
  remove: () => void;
}) {
  const { uri = '', media_name = '' } = media;
  return (
    <View style={styles.media}>
      <MediaContentPEM
        src={uri}
        name={media_name}
        mediaType={media.media_type}
        isRecordedMedia={media.isRecordedMedia}
      />
      <RemoveButton name={media_name} onPress={remove} />
    </View>
  );
}

interface PatientsProps {
  patients: PEMRecipientRecord[];
  navigation: AppNavigation;
}

/** There may be thousands, which a letter typed above must not draw anew. */
export const ChosenPatients = memo(function ChosenPatients(props: PatientsProps) {
  const { patients, navigation } = props;
  return (
    <View style={styles.patients}>
      {patients.map(({ user_full_name }, position) => (
        <View key={position} style={styles.chip}>
          <Text numberOfLines={1} style={styles.name}>
            {user_full_name}
          </Text>
          <IconButton
            icon="close"
            size={16}
            label={`Remove ${user_full_name}`}
            onPress={() => choosePatients(patients.filter((_, at) => at !== position))}
          />
        </View>
      ))}
      <TextButton
        title="+ Add Patient(s)"
        color={palette.navyTwo}
        onPress={() => openRoute(navigation, 'AddPatientShareContent')}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  writing: { flexDirection: 'row', gap: 12, paddingTop: 16, paddingHorizontal: 16 },
  filling: { flex: 1 },
  input: { flex: 1, minHeight: 110, padding: 0, paddingTop: 9, textAlignVertical: 'top' },
  skip: { height: 36, marginHorizontal: 8 },
  article: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 12,
    marginHorizontal: 16,
    padding: 8,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.warmGrey3,
  },
  media: { minHeight: 44, marginTop: 4 },
  remove: { position: 'absolute', top: -6, right: 0 },
  patients: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, padding: 16 },
  chip: {
    maxWidth: '100%',
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 12,
    borderRadius: 16,
    backgroundColor: palette.lightPrimary1,
  },
  name: { flexShrink: 1, marginRight: -6 },
});
