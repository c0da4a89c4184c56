import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BrandLettering } from '@/assets/art/BrandLettering';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';
import { env } from '@/services/settings';
import { ImageSectionView } from './ImageSectionView';
import { ImageSectionViewTab } from './ImageSectionViewTab';
import { roleCards } from './roleCards';

/** The choice of somebody who has a doctor's link; the others are the routes of the logins. */
export const BOOKING = 'booking';

interface Props {
  isTablet: boolean;
  isLandScape: boolean;
  onChoose: (route: string) => void;
  /** What was chosen, while it can't be opened yet. */
  waitingFor?: string;
  /** The way in for a patient with a doctor's link. */
  booking: ReactNode;
}

/** Who are you? It stands alone, without store and navigator, so that it can be drawn first of all. */
export function Landing({ isTablet, isLandScape, onChoose, waitingFor, booking }: Props) {
  const isWide = isTablet && isLandScape;
  const cards = roleCards(env.environment).map(({ picture, ratio, route, ...card }) => {
    const press = { onPress: () => onChoose(route), isWaiting: waitingFor === route };
    return isTablet ? (
      <ImageSectionViewTab
        key={route}
        {...card}
        {...press}
        isLandScape={isLandScape}
        imageSource={picture}
        imageStyle={{ width: 290, height: 290 / ratio }}
      />
    ) : (
      <ImageSectionView
        key={route}
        {...card}
        {...press}
        imageSource={picture}
        imageStyle={styles.picture}
        negativeMargin={20}
      />
    );
  });

  return (
    <View style={[styles.page, isTablet && styles.tabletPage]}>
      <View style={styles.brand}>
        <BrandLettering direction="row" size={40} />
      </View>
      {cards}
      <View style={[styles.booking, isWide && styles.bookingRow]}>
        <View>
          <Text accessibilityRole="header" style={[styles.question, isWide && styles.atLeft]}>
            Have A Doctor Link?
          </Text>
          <Text style={[styles.answer, isWide && styles.atLeft]}>
            Go ahead and book your appointment
          </Text>
        </View>
        {booking}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 24, paddingHorizontal: 16, paddingTop: 20, paddingBottom: 40 },
  tabletPage: { paddingHorizontal: 24 },
  brand: { alignItems: 'center' },
  picture: { width: 204, height: 184, resizeMode: 'contain' },
  booking: { gap: 12, marginTop: 4 },
  bookingRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  question: {
    fontFamily: typography.secondary,
    fontSize: 17,
    textAlign: 'center',
    color: palette.navyTwo,
  },
  answer: { marginTop: 2, textAlign: 'center', color: palette.brownishGrey },
  atLeft: { textAlign: 'left' },
});
