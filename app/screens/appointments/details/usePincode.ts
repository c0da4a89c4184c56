import { useRef } from 'react';
import { ask, Newest } from '@/core/requests/ask';
import { getCityStateFromPinCode } from '@/services/accounts';
import { type PatientForm, placeOf } from './patientForm';

const LENGTH = 6;

/** Finds the place of a pincode as soon as it is complete. Only the pincode typed last counts. */
export function usePincode(
  change: (changes: Partial<PatientForm>) => void,
  say: (message: string) => void,
) {
  const lookups = useRef(new Newest()).current;
  const state = useRef({
    isValid: true,
    /** Once a save was refused for the pincode, the user knows. */
    isSilent: false,
    running: Promise.resolve(),
  }).current;

  const fetchAddressDetails = async (pincode: string) => {
    const answer = await ask((cancelToken) => getCityStateFromPinCode({ pincode, cancelToken }), {
      newest: lookups,
      say: false,
    });
    if (answer.overtaken) return;
    state.isValid = answer.ok;
    if (answer.ok) change(placeOf(answer.reply.data ?? {}));
    else if (!state.isSilent) say(answer.message);
  };

  return {
    changePincode(text: string) {
      lookups.cancel();
      change({ editedPinCode: text, ...(text === '' && { stateVal: '' }) });
      if (text === '') state.isSilent = false;
      if (text.length === LENGTH) state.running = fetchAddressDetails(text);
    },
    /** Whether the place of the pincode is known, once that can be said. */
    async isValidPincode(): Promise<boolean> {
      await state.running;
      return state.isValid;
    },
    refuse() {
      state.isSilent = true;
    },
  };
}
