import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { BrandLettering } from '../../assets/art/BrandLettering';
import { Screen } from '../../components/Screen';
import { Text } from '../../components/Text';
import { ASYNC_STORAGE_CONSTANTS } from '../../core/constants';
import { useAppSelector, useDispatch } from '../../core/hooks';
import { GlobalLoader } from '../../core/loaders';
import { cleanDataForLogout } from '../../core/logout';
import { type AppNavigation, openRoute, type ScreenProps } from '../../core/navigate';
import { persistentStore } from '../../core/storage';
import { palette, typography } from '../../core/theme';
import { getCustomerSupportDetails } from '../../services/accounts';
import { env } from '../../services/settings';
import { RESET_APPOINTMENTS } from '../appointments/slice';
import { SlugUrl } from '../booking/SlugUrl';
import { ImageSectionView } from './parts/ImageSectionView';
import { ImageSectionViewTab } from './parts/ImageSectionViewTab';
import { roleCards } from './parts/roleCards';

/** The first screen of whoever isn't signed in. It leaves nothing of the last user. */
export function LoginOptionScreen(props: ScreenProps) {
  const { navigation } = props;
  const { isTablet, isLandScape } = useAppSelector((state) => state.DeviceInfoReducer);
  const isWide = isTablet && isLandScape;
  useCleanStart(navigation);

  const cards = roleCards(env.environment).map(({ Art, route, ...card }) => {
    const open = () => openRoute(navigation, route);
    return isTablet ? (
      <ImageSectionViewTab
        key={route}
        {...card}
        imageSource={<Art isCut width={290} height={290} preserveAspectRatio="xMidYMax" />}
        onPress={open}
      />
    ) : (
      <ImageSectionView
        key={route}
        {...card}
        imageSource={<Art isCut width={204} height={201} />}
        negativeMargin={20}
        onPress={open}
      />
    );
  });

  return (
    <Screen variant="scroll" backgroundColor={palette.white} statusBar="dark-content">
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
          <SlugUrl navigationProps={props} />
        </View>
      </View>
    </Screen>
  );
}

/** What ended the last session may have left data behind, and a loader over the screen. */
function useCleanStart(navigation: AppNavigation): void {
  const dispatch = useDispatch();
  useEffect(() => {
    void cleanDataForLogout();
    dispatch({ type: RESET_APPOINTMENTS });
    void hitGetCustomerSupportDetail();
    const timer = setTimeout(() => {
      // On another screen it covers a login that has begun since.
      if (!navigation.isFocused()) return;
      GlobalLoader.hideLoader();
      GlobalLoader.hideBouncingLoader();
    }, 2000);
    return () => clearTimeout(timer);
  }, [dispatch, navigation]);
}

/** Later screens name the support telephone from here. */
async function hitGetCustomerSupportDetail(): Promise<void> {
  const reply = await getCustomerSupportDetails().catch(() => null);
  if (Number(reply?.statusCode) !== 200) return;
  const { CUSTOMER_SUPPORT_DETAILS } = ASYNC_STORAGE_CONSTANTS;
  await persistentStore.setItem(CUSTOMER_SUPPORT_DETAILS, JSON.stringify(reply)).catch(() => {});
}

const styles = StyleSheet.create({
  page: { gap: 24, paddingHorizontal: 16, paddingTop: 20, paddingBottom: 40 },
  tabletPage: { paddingHorizontal: 24 },
  brand: { alignItems: 'center' },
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
