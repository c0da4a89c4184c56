import { Image, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { getFormattedDateLocal } from '@/core/time/dates';
import { getCalDateTime, getTime } from '@/core/time/times';
import { pictureErrors } from './checks';
import { type LetterheadPart, pictureOf, withoutPicture } from './record';
import type { Editor } from './useEditor';

function uploadedText(stamp: string | null | undefined): string {
  const moment = getCalDateTime(stamp, false, true);
  return (
    moment && `${getFormattedDateLocal(moment)} | ${getTime(getCalDateTime(stamp, true, true))}`
  );
}

/** An uploaded picture, or the button that chooses one. */
export function PictureRow({ editor, part }: { editor: Editor; part: LetterheadPart }) {
  const picture = pictureOf(editor.draft.profile, part);
  const { error, ref } = editor.said(pictureErrors[part]);
  const dimensions = part === 'logo' ? 'Dimensions: 60px X 60px (width X height)\n' : '';
  return (
    <View ref={ref} style={styles.column}>
      {picture.name ? (
        <View style={styles.file}>
          <Image
            aria-hidden
            source={{ uri: picture.presigned_url_view ?? undefined }}
            resizeMethod="resize"
            style={styles.thumbnail}
          />
          <View style={styles.facts}>
            <Text variant="strong" numberOfLines={1}>
              {picture.name}
            </Text>
            <Text variant="caption">{uploadedText(picture.uploaded_at)}</Text>
            <Text variant="caption">{`${picture.file_type ?? ''} ● ${picture.file_size_in_mb ?? ''}MB`}</Text>
          </View>
          <IconButton
            icon="trash-can-outline"
            label={`Delete the ${part} picture`}
            color={palette.red2}
            onPress={() => editor.edit((profile) => withoutPicture(profile, part, editor.isClinic))}
          />
        </View>
      ) : (
        <>
          <Button
            variant="secondary"
            title="CHOOSE FILE"
            accessibilityLabel={`Choose file for the ${part}`}
            icon="upload-outline"
            style={styles.choose}
            onPress={() => editor.setPurpose(part)}
          />
          <Text variant="caption">{`${dimensions}Size limit: 5MB`}</Text>
        </>
      )}
      {error ? (
        <Text variant="caption" accessibilityLiveRegion="polite" style={styles.error}>
          {error}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  file: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    paddingLeft: 12,
    borderRadius: 8,
    backgroundColor: palette.warmGrey9,
  },
  thumbnail: { width: 30, height: 30, borderRadius: 4, backgroundColor: palette.white },
  facts: { flex: 1 },
  choose: { height: 40, alignSelf: 'flex-start' },
  error: { color: palette.red2 },
});
