import { useEffect } from 'react';
import { Screen } from '@/components/Screen';
import { ASYNC_STORAGE_CONSTANTS } from '@/core/constants';
import { type AppNavigation, openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { GlobalLoader } from '@/core/notices/loaders';
import { cleanDataForLogout } from '@/core/session/logout';
import { persistentStore } from '@/core/storage';
import { useAppSelector, useDispatch } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { RESET_APPOINTMENTS } from '@/screens/appointments/slice';
import { SlugUrl } from '@/screens/booking/SlugUrl';
import { getCustomerSupportDetails } from '@/services/accounts';
import { Landing } from './parts/Landing';

/** The first screen of whoever isn't signed in. It leaves nothing of the last user. */
export function LoginOptionScreen(props: ScreenProps<'Login'>) {
  const { navigation } = props;
  const { isTablet, isLandScape } = useAppSelector((state) => state.DeviceInfoReducer);
  useCleanStart(navigation);
  return (
    <Screen variant="scroll" backgroundColor={palette.white} statusBar="dark-content">
      <Landing
        isTablet={isTablet}
        isLandScape={isLandScape}
        onChoose={(route) => openRoute(navigation, route)}
        booking={<SlugUrl navigationProps={props} />}
      />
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
