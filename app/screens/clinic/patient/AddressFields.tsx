import { useState } from 'react';
import { Keyboard } from 'react-native';
import { ErrorLine } from '@/components/form/ErrorLine';
import { WheelSheet } from '@/components/pickers/WheelSheet';
import { emptyFunction } from '@/core/notices/snackbar';
import { STATE_CODE } from '@/core/records/consultationLabels';
import { camalize } from '@/core/text';
import { Choice, Input, Row } from './formParts';
import { PINCODE_LENGTH } from './patientRecord';
import type { BookingForm } from './useBookingForm';

const stateNames = STATE_CODE.map(({ label }) => label);

/** In the clinic the pincode tells city and state; for a tele-consultation the state is chosen. */
export function AddressFields({ form }: { form: BookingForm }) {
  const { patient, errors, isOnline, change } = form;
  const [isChoosing, setIsChoosing] = useState(false);
  const state = camalize(patient.state);
  return (
    <>
      <Row at={[form, 'pincode']}>
        <Input
          title="Pincode"
          isRequired
          keyboardType="numeric"
          maxLength={PINCODE_LENGTH}
          value={patient.patient_pincode}
          error={errors.pincode}
          onChange={(text) => {
            form.typePincode(text);
            if (!isOnline && text.length === PINCODE_LENGTH) Keyboard.dismiss();
          }}
        />
      </Row>
      <Row at={[form, 'address']}>
        <Input
          title="Address"
          isRequired={isOnline}
          multiline
          value={patient.patient_address}
          error={errors.address}
          onChange={(patient_address) => change({ patient_address }, { address: '' })}
        />
      </Row>
      {!isOnline && (
        <Row>
          <Input
            title="City"
            isEditable={false}
            value={camalize(patient.city)}
            onChange={emptyFunction}
          />
        </Row>
      )}
      <Row at={[form, 'state']}>
        {isOnline ? (
          <>
            <Choice
              title="State"
              isRequired
              value={state}
              isOpen={isChoosing}
              hasFailed={Boolean(errors.state)}
              onPress={() => {
                Keyboard.dismiss();
                setIsChoosing(true);
              }}
            />
            <ErrorLine text={errors.state} />
          </>
        ) : (
          <Input
            title="State"
            isEditable={false}
            value={state}
            error={errors.state}
            onChange={emptyFunction}
          />
        )}
      </Row>
      {isChoosing && (
        <StatePicker
          code={patient.state_code}
          onClose={() => setIsChoosing(false)}
          onSave={({ label, value }) => change({ state: label, state_code: value }, { state: '' })}
        />
      )}
    </>
  );
}

interface StatePickerProps {
  code: string | number | undefined;
  onSave: (state: (typeof STATE_CODE)[number]) => void;
  onClose: () => void;
}

function StatePicker({ code, onSave, onClose }: StatePickerProps) {
  const [state, setState] = useState(
    STATE_CODE.find(({ value }) => value === Number(code)) ?? STATE_CODE[0],
  );
  const onChange = (label: string) => setState(STATE_CODE[stateNames.indexOf(label)]);
  return (
    <WheelSheet
      wheels={[{ name: 'State', entries: stateNames, value: state.label, onChange }]}
      onClose={onClose}
      onSave={() => {
        onSave(state);
        onClose();
      }}
    />
  );
}
