import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { type AppNavigation, returnTo } from '@/core/navigation/navigate';
import type { RouteName } from '@/core/navigation/routeNames';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { OlderPrescriptionState } from '../../state';
import { useOlder } from '../editor';
import { getCurrentSelected } from '../rules';
import { getCommaSeparatedData, NOT_APPLICABLE } from './rules';

interface Step {
  title: string;
  route: RouteName;
  icon: IconName;
  digest: (state: OlderPrescriptionState) => string;
}

const steps: Step[] = [
  {
    title: 'Patient Details',
    route: 'PrescriptionPatientDetails',
    icon: 'account-details-outline',
    digest: (state) =>
      `Diagnosis : ${getCommaSeparatedData(state.patient_info.diagnosis, 'value')}`,
  },
  {
    title: 'Drug',
    route: 'PrescriptionDrug',
    icon: 'pill',
    digest: (state) => getCommaSeparatedData(state.medication, 'drug'),
  },
  {
    title: 'Examination/Lab Findings',
    route: 'PrescriptionExamination',
    icon: 'flask-outline',
    digest: (state) => getCommaSeparatedData(state.lab_results, 'test'),
  },
  {
    title: 'Next Follow up',
    route: 'PrescriptionNextFollowUp',
    icon: 'calendar-month-outline',
    digest: (state) => getCurrentSelected(state.follow_up_date) || NOT_APPLICABLE,
  },
];

/** What each step holds; a card leads back to its step, which is still open beneath. */
export function StepCards({ navigation }: { navigation: AppNavigation }) {
  return steps.map((step) => (
    <StepCard key={step.route} step={step} onPress={() => returnTo(navigation, step.route)} />
  ));
}

function StepCard({ step, onPress }: { step: Step; onPress: () => void }) {
  const digest = useOlder(step.digest);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${step.title}, ${digest}`}
      style={({ pressed }) => pressed && styles.pressed}
      onPress={onPress}
    >
      <Card style={styles.card}>
        <View style={styles.picture}>
          <Icon name={step.icon} />
        </View>
        <View style={styles.texts}>
          <Text variant="secondary">{step.title}</Text>
          <Text variant="card" numberOfLines={2} style={styles.digest}>
            {digest}
          </Text>
        </View>
        <Icon name="chevron-right" />
      </Card>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingBottom: 12, paddingRight: 8 },
  pressed: { opacity: 0.7 },
  picture: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: palette.lightPrimary1,
  },
  texts: { flex: 1, gap: 2 },
  digest: { color: palette.brownishGrey },
});
