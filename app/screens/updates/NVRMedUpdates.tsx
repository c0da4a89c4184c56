/*
 * Lays out the home page: a header, a page that can be pulled down to refresh, and a sheet for
 * choosing the theme. The loading flags come from the shared updates store, and the home hook
 * supplies the functions that refresh and retry. Two local flags tie the parts together: an open
 * theme sheet hides the menu, and a held deck stops the page from scrolling on iOS. Without a
 * network, one message takes the place of the banner and the sections.
 */
import { useState } from 'react';
import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import { Screen } from '@/components/Screen';
import { usePageSides } from '@/components/usePageSides';
import { MedUpdatesNetworkErrorView } from '@/components/views/MedUpdatesViews';
import { isIOS } from '@/core/device';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import { useIsOnline } from '@/core/useNetwork';
import { ProfileBanner } from './home/ProfileBanner';
import { Sections } from './home/Sections';
import { useHome } from './home/useHome';
import { MedUpdatesHeader } from './MedUpdatesHeader';
import { NVRSupportContact } from './parts/NVRSupportContact';
import { ThemeSheet } from './theme/ThemeSheet';
import { useMedTheme } from './theme/useMedTheme';
import { useUpdates } from './useUpdates';

/** The home of the medical updates. */
export function NVRMedUpdates({ navigation, route }: ScreenProps<'DoctorMedshots'>) {
  const { containerBackground } = useMedTheme();
  const sides = usePageSides();
  const isOnline = useIsOnline();
  // This flag takes the sections off the page, while the refreshing flag by itself only drives the
  // pull spinner and leaves them standing.
  const isLoading = useUpdates((state) => state.isLoading);
  const isRefreshing = useUpdates((state) => state.isRefreshing);
  const [isThemeOpen, setIsThemeOpen] = useState(false);
  // Reported by the sections through onDeckHold. It matters on iOS alone: elsewhere a held deck
  // gives !(false && true), so scrolling stays on.
  const [isDeckHeld, setIsDeckHeld] = useState(false);
  const { refresh, retry } = useHome();
  // The address is read at the moment of the tap, so a value that arrived after the last render is
  // still used.
  const completeProfile = () =>
    openRoute(navigation, 'DoctorOnBoardingWebViewScreen', {
      onBoardApplicationUrl: UserData.onBoardApplicationUrl,
    });

  // The refresh control sits outside the network check, so a pull still calls refresh while the
  // network message shows. The partial flag is made a boolean because && would otherwise pass on a
  // 0 or an empty string as a child, and React Native can't draw bare text outside a Text.
  return (
    <Screen
      backgroundColor={containerBackground}
      showMenu={!isThemeOpen}
      currrentScene={route.name}
      onNavigate={navigation}
    >
      <MedUpdatesHeader navigation={navigation} themeModal={() => setIsThemeOpen(true)} />
      <ScrollView
        // There the page would take a drag from the deck as soon as the finger strays up or down.
        scrollEnabled={!(isIOS && isDeckHeld)}
        contentContainerStyle={styles.page}
        refreshControl={
          <RefreshControl
            refreshing={isRefreshing}
            onRefresh={refresh}
            colors={[palette.primary]}
            tintColor={palette.primary}
          />
        }
      >
        {isOnline ? (
          <>
            {Boolean(UserData.isPartial) && <ProfileBanner onPress={completeProfile} />}
            <View style={sides}>
              <NVRSupportContact />
              {!isLoading && (
                <Sections navigation={navigation} onRetry={retry} onDeckHold={setIsDeckHeld} />
              )}
            </View>
          </>
        ) : (
          <MedUpdatesNetworkErrorView />
        )}
      </ScrollView>
      {isThemeOpen && <ThemeSheet close={() => setIsThemeOpen(false)} />}
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: 100 },
});
