import { useEffect, useRef } from 'react';
import { ActivityIndicator, Keyboard, StyleSheet } from 'react-native';
import type { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { MobileNumberTF } from '@/components/form/MobileNumberTF';
import { IconButton } from '@/components/IconButton';
import { FailedLine } from '@/components/lists/FailedLine';
import { Loaded } from '@/components/lists/Loaded';
import { Text } from '@/components/Text';
import { isWholeNumber } from '@/core/text';
import { palette } from '@/core/theme';
import { currentBooking } from '../booking/state';
import { DeskWhatsApp } from './DeskWhatsApp';
import { Choice, FloatingList, formStyles, Input, ListRow, Row } from './formParts';
import { HitList } from './HitList';
import { isNewPatient } from './patientRecord';
import type { BookingForm } from './useBookingForm';
import { validateUHID } from './validation';

/** The three inputs by which a patient is found. */
export function IdentityFields({ form }: { form: BookingForm }) {
  const { patient, errors, search, uhids, isNew, change } = form;
  const { phone_number = '', name = '' } = patient;
  const nameInput = useRef<FloatingTitleTextInputField>(null);
  const hasJustCome = useRef(false);

  const offerFamily = () => {
    const current = currentBooking().patientDetails;
    if (isNewPatient(current) && isWholeNumber(current.phone_number)) search.open('name');
  };

  return (
    <>
      <Row at={[form, 'mobile']}>
        <MobileNumberTF
          value={phone_number}
          error={errors.mobile}
          autofocus={!isWholeNumber(phone_number)}
          isEditable={isNew}
          otherInputProps={quietTitle}
          isFocused={(isFocused) => !isFocused && search.close()}
          valueChanged={(number) => {
            form.typeMobile(number);
            if (!isWholeNumber(number)) return;
            nameInput.current?.focus();
            hasJustCome.current = true;
          }}
        />
        {phone_number !== '' && (
          <IconButton
            icon="close"
            label="Clear the mobile number"
            size={20}
            style={formStyles.icon}
            onPress={() => form.crossButtonPressed(true)}
          />
        )}
        <HitList form={form} field="mobile" />
      </Row>
      {form.allowsWhatsApp && isWholeNumber(phone_number) && (
        <Row at={[form, 'whatsApp']}>
          <DeskWhatsApp key={patient.patient_account_id} form={form} />
        </Row>
      )}
      <Row at={[form, 'name']}>
        <Input
          ref={nameInput}
          title="Patient Name"
          isRequired
          capitals="words"
          hasIcon
          value={name}
          error={errors.name}
          isEditable={isNew}
          handleOnFocus={offerFamily}
          handleOnBlur={() => {
            search.close();
            hasJustCome.current = false;
          }}
          handleOnKeyPress={(event) => {
            // Who ends the number with Tab is here already.
            if (hasJustCome.current && event.nativeEvent.key === 'Tab') event.preventDefault();
            hasJustCome.current = false;
          }}
          onChange={(text) => {
            change({ name: text, isAddedByUser: true }, { name: '' });
            search.type('name', text);
          }}
        />
        {name !== '' && (
          <IconButton
            icon="close"
            label="Clear the name"
            size={20}
            style={formStyles.icon}
            onPress={() => form.crossButtonPressed(false)}
          />
        )}
        <HitList form={form} field="name" />
      </Row>
      {uhids.isEnabled && (
        <Row at={[form, 'uhid']}>
          <Input
            title="UHID"
            capitals="words"
            value={patient.formatted_uhid}
            error={errors.uhid}
            handleOnBlur={search.close}
            onChange={(text) => {
              const uhid = validateUHID(text, uhids, patient.patient_account_id);
              change({ formatted_uhid: text }, { uhid });
              search.type('uhid', text);
            }}
          />
          <HitList form={form} field="uhid" />
        </Row>
      )}
    </>
  );
}

const quietTitle = {
  titleActiveSize: 12,
  titleActiveColor: palette.brownishGrey,
  containerActiveBorderColor: '',
  containerInActiveBorderColor: '',
};

const NO_RELATION = { relId: '', label: 'Select Relation (Optional)' };

interface RelationProps {
  form: BookingForm;
  isOpen: boolean;
  setIsOpen: (isOpen: boolean) => void;
}

/** Whose son, wife or ward the patient is. The choice is the record's. */
export function RelationFields({ form, isOpen, setIsOpen }: RelationProps) {
  const { patient, relations, errors, change } = form;
  useEffect(() => {
    const typing = Keyboard.addListener('keyboardDidShow', () => setIsOpen(false));
    return () => typing.remove();
  }, [setIsOpen]);
  const hasRelation = Boolean(patient.patient_relation_id);
  return (
    <>
      <Row>
        <Choice
          title={NO_RELATION.label}
          value={hasRelation ? patient.relation : undefined}
          isOpen={isOpen}
          onPress={() => {
            Keyboard.dismiss();
            setIsOpen(!isOpen);
          }}
        />
        {isOpen && (
          <FloatingList label="Relations">
            <Loaded
              load={relations}
              loading={<ActivityIndicator color={palette.primary} style={formStyles.line} />}
              failed={
                <FailedLine
                  text="The relations could not be loaded"
                  style={formStyles.line}
                  onRetry={relations.reload}
                />
              }
            >
              {(listed) =>
                [NO_RELATION, ...listed].map(({ relId, label }, index) => (
                  <ListRow
                    key={relId}
                    label={label}
                    isLast={index === listed.length}
                    onPress={() => {
                      setIsOpen(false);
                      change(
                        { patient_relation_id: relId, relation: label, parent_guardian_name: '' },
                        { guardian: '' },
                      );
                    }}
                  >
                    <Text variant="input" style={index === 0 && styles.none} text={label} />
                  </ListRow>
                ))
              }
            </Loaded>
          </FloatingList>
        )}
      </Row>
      {hasRelation && (
        <Row at={[form, 'guardian']}>
          <Input
            title="Parent/Guardian Name"
            isRequired
            value={patient.parent_guardian_name}
            error={errors.guardian}
            onChange={(text) => change({ parent_guardian_name: text }, { guardian: '' })}
          />
        </Row>
      )}
    </>
  );
}

const styles = StyleSheet.create({ none: { color: palette.warmGrey } });
