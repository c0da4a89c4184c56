import { Screen } from '@/components/Screen';
import { resetTo, type ScreenProps } from '@/core/navigation/navigate';
import { DashboardRateScreen } from './DashboardRateScreen';
import { Overlap } from './parts/Overlap';
import { SendConsultationLink } from './SendConsultationLink';

/** Sheets that have routes of their own, though the application shows them within other screens. */

export function InvitationScreen({ navigation, route }: ScreenProps<'SendConsultationLink'>) {
  return (
    <Screen>
      <SendConsultationLink appointment={route.params.appointment} onClose={navigation.goBack} />
    </Screen>
  );
}

export function OverlapScreen({ navigation, route }: ScreenProps<'ConsultationOverlappingScreen'>) {
  return (
    <Screen>
      <Overlap next={route.params.appointment} navigation={navigation} done={navigation.goBack} />
    </Screen>
  );
}

export function RateCardScreen({ navigation, route: { params } }: ScreenProps<'dashRateScreen'>) {
  const rate = (rateValue: number) =>
    resetTo(navigation, 'rateScreen', { ...params, isDashBord: true, rateValue });
  return (
    <Screen>
      <DashboardRateScreen
        rateData={params.rateDetails}
        startPressed={rate}
        close={navigation.goBack}
      />
    </Screen>
  );
}
