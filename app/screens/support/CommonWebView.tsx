import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Screen } from '@/components/Screen';
import type { ScreenProps } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { env } from '@/services/settings';
import { PageView } from './parts/PageView';

const TITLE = 'Terms and Conditions';

/** The terms that a patient accepts with a booking. */
export function CommonWebView({ navigation }: ScreenProps<'CommonWebView'>) {
  return (
    <Screen backgroundColor={palette.white}>
      <UniversalNavigationHeader title={TITLE} goBack={() => navigation.goBack()} />
      <PageView uri={env.terms_of_use} label={TITLE} showsLoading={false} />
    </Screen>
  );
}
