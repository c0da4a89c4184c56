import { useState } from 'react';
import { Keyboard } from 'react-native';
import { AppEventBus } from '@/core/eventBus';
import type { ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { pause } from '@/core/pause';
import { persistentStore } from '@/core/storage';
import { palette } from '@/core/theme';
import { useOneAtATime } from '@/core/useOneAtATime';
import { isNetworkConnected } from '@/platform/network';
import { doctorLogin, patientLogin, sendOnBoardDoctorOTP, staffSendOTP } from '@/services/accounts';
import type { ServiceReply } from '@/services/request';
import { keepBookingToResume } from './loginSession';
import { isOlderNumber, type NumberKind, nextStep } from './nextStep';
import { sayCodeSent, sayFailure } from './olderMessages';
import { wirePhone } from './phone';
import { codeOf, hasPassword, sayRefusal } from './request';

/** What the number screen of the older way in holds and does. */
export function useLoginNumber(
  { navigation, route: { params = {} } }: ScreenProps<'LoginNumber'>,
  isDoctor: boolean,
  createAnAccount: boolean,
) {
  const [phone, setPhone] = useState('');
  const [validPhoneError, setValidPhoneError] = useState(false);
  const [isUnknown, setIsUnknown] = useState(false);
  const [errPopup, setErrPopup] = useState(false);
  const [isLoading, setIsLoading] = useState(false);
  const once = useOneAtATime();
  const phone_no = wirePhone(phone);

  const open = (kind: NumberKind, isPasswordSet: boolean) =>
    navigation.push(...nextStep(kind, phone, isPasswordSet, params));

  async function openFound(kind: NumberKind, reply: ServiceReply) {
    Keyboard.dismiss();
    await pause(1000);
    open(kind, hasPassword(reply));
    if (!hasPassword(reply)) sayCodeSent();
  }

  async function findPractitioner() {
    const manner = { login_type: 'password', phone_no };
    await persistentStore.removeItem('isFromBooking');
    const staff = await staffSendOTP({ channel_id: 'staff-login', ...manner }).catch(() => null);
    if (!staff) return;
    if (codeOf(staff) === 200) return openFound('staff', staff);

    const doctor = await doctorLogin({ channel_id: 'doctor-login', ...manner });
    if (codeOf(doctor) === 200) return openFound('doctor', doctor);
    if (codeOf(doctor) === 500) return partialRegistration();
    sayRefusal(doctor, palette.lightRed);
  }

  async function partialRegistration() {
    const reply = await sendOnBoardDoctorOTP({
      phone_no,
      channel_id: 'doctor-login',
      login_type: 'password',
    });
    if (codeOf(reply) === 508) return setErrPopup(true);
    if (codeOf(reply) !== 200) return sayRefusal(reply, palette.lightRed);
    if (hasPassword(reply)) return open('partialDoctor', true);
    if (reply.onboard_application_id !== 'NULL') return open('partialDoctor', false);
    if (createAnAccount) openNewDoctor(1000);
    else setIsUnknown(true);
  }

  function openNewDoctor(milliseconds: number) {
    open('newDoctor', false);
    setTimeout(sayCodeSent, milliseconds);
  }

  async function findPatient() {
    await keepBookingToResume(params);
    const reply = await patientLogin({
      phone_no,
      channel_id: 'patient-login',
      login_type: 'password',
    }).catch(() => null);
    if (!reply) return;
    Keyboard.dismiss();
    if (codeOf(reply) !== 200) return sayRefusal(reply, palette.lightRed);
    open('patient', hasPassword(reply));
    if (!hasPassword(reply)) sayCodeSent();
  }

  async function sendOtp() {
    setIsLoading(true);
    try {
      await (isDoctor ? findPractitioner() : findPatient());
    } catch (failure) {
      sayFailure(failure);
    } finally {
      setIsLoading(false);
    }
  }

  async function continueBttnPressed() {
    if (!isOlderNumber(phone)) return setValidPhoneError(true);
    if (!(await isNetworkConnected())) {
      return showSnackBar('No Internet Connection', palette.lightRed);
    }
    await sendOtp();
  }

  return {
    phone,
    setPhone: (digits: string) => {
      setPhone(digits);
      setValidPhoneError(false);
    },
    validPhoneError,
    isUnknown,
    errPopup,
    isLoading,
    continueBttnPressed: () => once(continueBttnPressed),
    closeUnknown: () => setIsUnknown(false),
    registerNow: () => {
      setIsUnknown(false);
      openNewDoctor(1500);
    },
    startAgain: () => {
      setIsUnknown(false);
      setErrPopup(false);
      AppEventBus.emit('clearoutField');
      Keyboard.dismiss();
    },
  };
}
