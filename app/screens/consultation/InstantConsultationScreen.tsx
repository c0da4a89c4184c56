import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { useBackButton } from '@/components/useBackButton';
import { rupees } from '@/core/money';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask, Newest } from '@/core/requests/ask';
import { useLoaded } from '@/core/requests/useLoaded';
import { UserData } from '@/core/session/userData';
import { useAppSelector } from '@/core/store/hooks';
import { camelCaseName } from '@/core/text';
import { palette } from '@/core/theme';
import { fetchAppointmentList, getInstantFees } from '@/services/consultation';
import { env } from '@/services/settings';
import { OverlapWarning } from './instant/OverlapWarning';
import { appointmentInTheWay, canShareLink } from './instant/rules';
import { PhoneField, SmsTile } from './instant/SmsFields';
import { sendBySms, shareByHand } from './instant/shareLink';
import { FormPage } from './parts/FormPage';
import { LinkFields } from './parts/LinkFields';
import { RescheduleSheet } from './parts/RescheduleSheet';

const NO_APPOINTMENTS = 503;
const NO_FEE = 500;

type Props = ScreenProps<'InstantConsultationScreen'>;

/** The doctor names a fee and sends a link, with which a patient pays and joins at once. */
export function InstantConsultationScreen(props: Props) {
  const { navigation } = props;
  const [isRescheduling, setIsRescheduling] = useState(false);
  const inTheWay = useLoaded(
    [],
    async (need) => {
      const reply = await need(() => fetchAppointmentList({ upcoming: true }), {
        none: [NO_APPOINTMENTS],
      });
      return appointmentInTheWay(reply?.categories, Date.now());
    },
    { loader: 'busy', onFailed: ({ message }) => showSnackBar(message) },
  );
  useBackButton(() => {
    if (!navigation.isFocused()) return false;
    navigation.goBack();
    return true;
  });

  const appointment = inTheWay.face === 'ready' ? inTheWay.data : undefined;
  const hideWarning = () => {
    Keyboard.dismiss();
    inTheWay.change(() => undefined);
  };
  return (
    <Screen backgroundColor={palette.white}>
      <UniversalNavigationHeader title="Instant Consultation" goBack={navigation.goBack} />
      {appointment ? (
        <OverlapWarning
          appointment={appointment}
          reschedule={() => setIsRescheduling(true)}
          goOn={hideWarning}
        />
      ) : (
        inTheWay.face !== 'loading' && <FeeEntry {...props} />
      )}
      {appointment && isRescheduling && (
        <RescheduleSheet
          appointment={appointment}
          navigation={navigation}
          close={() => setIsRescheduling(false)}
          onMoved={hideWarning}
        />
      )}
    </Screen>
  );
}

function FeeEntry({ navigation, route }: Props) {
  const profile = route.params.doctorMyProfile.doctor_profile_info;
  const doctor = camelCaseName(profile).name;
  const clinicId = useAppSelector((state) => state.ClinicModuleReducer.selectedClinic?.clinic_id);
  const practice = {
    doctor_id: UserData.user_id,
    ...(clinicId ? { clinic_id: String(clinicId) } : {}),
  };
  const [fee, setFee] = useState('');
  const [patientFee, setPatientFee] = useState(0);
  const [newest] = useState(() => new Newest());
  const [isViaSms, setIsViaSms] = useState(true);
  const [phone, setPhone] = useState('');
  const [isSharing, setIsSharing] = useState(false);

  const changeFee = async (consultation_fees: string) => {
    setFee(consultation_fees);
    const { reply, overtaken } = await ask(
      (cancelToken) =>
        getInstantFees({ consultation_fees, ...practice, cancelToken }, Boolean(clinicId)),
      { newest, accept: [200, NO_FEE], tone: palette.darkGrey },
    );
    // Without an answer, the figure of an older text must not stand for this one.
    if (!overtaken) setPatientFee(reply?.RequestData?.visible_to_patient ?? 0);
  };

  const share = async () => {
    Keyboard.dismiss();
    setIsSharing(true);
    const order = { amount: fee, ...practice };
    const instantConsultId = await (isViaSms
      ? sendBySms(order, phone)
      : shareByHand(order, doctor));
    setIsSharing(false);
    if (!instantConsultId || !navigation.isFocused()) return;
    openRoute(navigation, 'InstantConsultationWaitingProcessScreen', {
      instantConsultId,
      doctorId: practice.doctor_id,
    });
  };

  const address = `${env.url}doctor/${profile?.short_url_slug ?? ''}`;
  return (
    <FormPage
      buttons={
        <Button
          title="Share Link"
          disabled={isSharing || !canShareLink(fee, isViaSms, phone)}
          onPress={share}
        />
      }
    >
      <Text variant="secondary">Enter booking fee and start consultation with patients now</Text>
      <View style={styles.group}>
        <FloatingTitleTextInputField
          isRequired
          attrName="consultationFee"
          title="Consultation Fee"
          keyboardType="decimal-pad"
          value={fee}
          updateMasterState={(_, text) => changeFee(text)}
        />
        <Text
          variant="strong"
          style={styles.patientFee}
        >{`Fee Seen By Patient : ${rupees(patientFee)}`}</Text>
      </View>
      <View style={styles.group}>
        <Text variant="secondary" accessibilityRole="header">
          Send Via
        </Text>
        <SmsTile
          isChosen={isViaSms}
          onPress={() => {
            setIsViaSms(!isViaSms);
            setPhone('');
          }}
        />
      </View>
      {isViaSms && (
        <View style={styles.group}>
          <PhoneField value={phone} onChange={setPhone} />
          <LinkFields
            message={`${doctor} is now available online. Please visit the url ${address} to consult.`}
          />
        </View>
      )}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  group: { gap: 8 },
  patientFee: { color: palette.navyTwo },
});
