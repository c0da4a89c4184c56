import { StyleSheet, View } from 'react-native';
import { cardShadow } from '@/components/Card';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { TouchableImageWithContainer } from '@/components/TouchableImageWithContainer';
import { palette, typography } from '@/core/theme';
import type { DocumentItem } from './lists';

interface Props {
  item: DocumentItem;
  onView: () => void;
  onDownload: () => void;
  onShare?: () => void;
  onInfo?: () => void;
}

/** A document of the appointment with what can be done with it. */
export function DocumentItemRow({ item, onView, onDownload, onShare, onInfo }: Props) {
  const { document_title: title, createdString, isValidFileType } = item;
  return (
    <View style={styles.card}>
      <View style={styles.texts}>
        <View style={styles.titleLine}>
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          {onInfo && (
            <TouchableImageWithContainer
              accessibilityLabel={`Details of ${title}`}
              imageSource={<Icon name="information-outline" size={18} />}
              containerStyle={styles.info}
              onPress={onInfo}
            />
          )}
        </View>
        <Text style={styles.time}>{createdString}</Text>
      </View>
      {onShare && (
        <TouchableImageWithContainer
          accessibilityLabel={`Share ${title}`}
          imageSource={<Icon name="share-variant-outline" size={22} />}
          containerStyle={styles.action}
          onPress={onShare}
        />
      )}
      <TouchableImageWithContainer
        accessibilityLabel={`View ${title}`}
        imageSource={
          <Icon
            name="eye-outline"
            size={22}
            color={isValidFileType ? palette.primary : palette.warmGrey12}
          />
        }
        containerStyle={[styles.action, isValidFileType && styles.viewable]}
        touchableProps={{ disabled: !isValidFileType, 'aria-disabled': !isValidFileType }}
        onPress={onView}
      />
      <TouchableImageWithContainer
        accessibilityLabel={`Download ${title}`}
        imageSource={<Icon name="download-outline" size={22} />}
        containerStyle={styles.action}
        onPress={onDownload}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 68,
    marginBottom: 12,
    paddingVertical: 12,
    paddingLeft: 16,
    paddingRight: 12,
    borderRadius: 12,
    backgroundColor: palette.white,
    boxShadow: cardShadow,
  },
  texts: { flex: 1 },
  titleLine: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  title: { flexShrink: 1, fontSize: 15, fontFamily: typography.secondary },
  info: { width: 24, height: 24 },
  time: { marginTop: 2, fontSize: 12, color: palette.brownishGrey },
  action: { width: 36, height: 36, borderRadius: 18 },
  viewable: { backgroundColor: palette.lightPrimary1 },
});
