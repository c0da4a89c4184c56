/*
 * Builds the opening screen of the login from the role cards that suit the environment. A press on
 * a card hands its route to the caller through onChoose, so the navigation itself stays outside.
 * The two size flags pick the card component and the layout of the booking part, which the caller
 * passes in ready-made.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BrandLettering } from '@/assets/art/BrandLettering';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';
import { env } from '@/services/settings';
import type { LoginRoute } from '../params';
import { ImageSectionView } from './ImageSectionView';
import { ImageSectionViewTab } from './ImageSectionViewTab';
import { roleCards } from './roleCards';

interface Props {
  isTablet: boolean;
  isLandScape: boolean;
  onChoose: (route: LoginRoute) => void;
  /** The way in for a patient with a doctor's link. */
  booking: ReactNode;
}

/** Who are you? A card for each role, and the way in with a doctor's link. */
export function Landing({ isTablet, isLandScape, onChoose, booking }: Props) {
  // Only a tablet on its side gets the booking text and its entry next to each other; a phone in
  // landscape keeps them stacked and centred.
  const isWide = isTablet && isLandScape;
  // The rest of a card, its look included, is spread onto the view. On a tablet the picture is 290
  // wide and its height follows from the ratio: a doctor's 260 / 256 gives about 286, a patient's
  // 260 / 238 about 265. A phone uses one fixed box instead, in which the picture is contained.
  const cards = roleCards(env.environment).map(({ picture, ratio, route, ...card }) => {
    const choose = () => onChoose(route);
    return isTablet ? (
      <ImageSectionViewTab
        key={route}
        {...card}
        onPress={choose}
        isLandScape={isLandScape}
        imageSource={picture}
        imageStyle={{ width: 290, height: 290 / ratio }}
      />
    ) : (
      <ImageSectionView
        key={route}
        {...card}
        onPress={choose}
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
