import { memo } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { lobbyCountdown } from '../webinar/timing';
import { Pager } from './Pager';

interface Props {
  /** Milliseconds until the start; NaN while it is not known. */
  left: number;
  title: string | undefined;
  picture: string;
}

/** The upper half of the lobby: the countdown over the title card and the webinar's picture. */
export function Stage({ left, title, picture }: Props) {
  return (
    <View style={styles.half}>
      <View style={[styles.circle, styles.light, { left: -110, top: -60 }]} />
      <View style={[styles.circle, styles.light, { right: -90, bottom: -130 }]} />
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        contentContainerStyle={styles.stripContent}
      >
        <Text variant="action" role="timer" numberOfLines={1} style={styles.lead}>
          {left <= 0 ? '' : 'Webinar will starts in '}
          <Text variant="action" style={styles.countdown}>
            {left <= 0 && 'Webinar Started'}
            {left > 0 && `${lobbyCountdown(left)} `}
          </Text>
        </Text>
      </ScrollView>
      <Banner title={title} picture={picture} />
    </View>
  );
}

const Banner = memo(function Banner({ title, picture }: Omit<Props, 'left'>) {
  const pages = [
    <View key="title" style={[styles.page, styles.titleCard]}>
      <View style={[styles.circle, styles.ivory]} />
      <View style={[styles.circle, styles.blue]} />
      <Text variant="badge" style={styles.kind} text="WEBINAR" />
      <Text variant="title" accessibilityRole="header" numberOfLines={4} style={styles.title}>
        {title}
      </Text>
    </View>,
  ];
  if (picture) {
    pages.push(
      <Image
        key="picture"
        source={{ uri: picture }}
        accessibilityLabel="Picture of the webinar"
        resizeMode="contain"
        style={styles.page}
      />,
    );
  }
  return <Pager pages={pages} noun="Banner" dotColor={palette.white} />;
});

const styles = StyleSheet.create({
  half: { flex: 1, overflow: 'hidden', backgroundColor: palette.navyTwo },
  circle: { position: 'absolute', width: 240, height: 240, borderRadius: 120 },
  light: { backgroundColor: palette.lightPrimary2 },
  ivory: { left: -130, bottom: -150, backgroundColor: palette.NVRPaleIvory },
  blue: { right: -120, top: -150, backgroundColor: palette.fentPrimary2 },
  strip: { height: 48, flexGrow: 0, flexShrink: 0 },
  stripContent: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
  },
  lead: { color: palette.white },
  countdown: { color: palette.primary, fontVariant: ['tabular-nums'] },
  page: { width: '100%', maxWidth: 640, height: '100%', maxHeight: 360, borderRadius: 12 },
  titleCard: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    overflow: 'hidden',
    paddingHorizontal: 24,
    backgroundColor: palette.lightPrimary1,
  },
  kind: { color: palette.navyTwo, letterSpacing: 2 },
  title: { color: palette.navyTwo, textAlign: 'center' },
});
