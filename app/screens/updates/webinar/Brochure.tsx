import { Image, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { WebinarDocumentRecord } from '../webinarRecords';
import { brochureFile } from './sections';

const brandMark = require('@/assets/images/brand_mark/brand_mark.png');

interface Props {
  brochure: WebinarDocumentRecord;
  navigation: AppNavigation;
}

export function Brochure({ brochure, navigation }: Props) {
  const file = brochureFile(brochure);
  if (!file) return null;
  return (
    <View style={styles.block}>
      <Text variant="caption" text="Webinar Brochure" />
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`Open ${brochure.document_title}`}
        style={styles.frame}
        onPress={() => openRoute(navigation, 'FileViewer', file)}
      >
        <View style={styles.picture}>
          <Image source={brandMark} resizeMode="contain" style={styles.mark} />
          {file.incomingType !== 'pdf' && (
            <Image
              source={{ uri: file.incomingURL }}
              resizeMethod="resize"
              style={StyleSheet.absoluteFill}
            />
          )}
        </View>
        <View style={styles.bar}>
          <Icon name="file-document-outline" size={20} />
          <Text numberOfLines={1} style={styles.name} text={brochure.document_title} />
        </View>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { width: '100%', maxWidth: 400, gap: 8 },
  frame: { overflow: 'hidden', borderWidth: 1, borderRadius: 8, borderColor: palette.whiteTwo },
  picture: {
    height: 170,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.warmGrey9,
  },
  mark: { width: 72, height: 72, opacity: 0.35 },
  bar: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    backgroundColor: palette.whiteTwo,
  },
  name: { flex: 1 },
});
