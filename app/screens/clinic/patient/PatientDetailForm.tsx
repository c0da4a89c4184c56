import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Checkbox } from '@/components/form/Checkbox';
import { put } from '@/core/store/put';
import { StepCard } from '../booking/parts';
import { useBooking } from '../booking/state';
import { SET_ALL_NOTIFICATION_CHECKED } from '../slice';
import { AddressFields } from './AddressFields';
import { DocumentBlock } from './DocumentBlock';
import { Input, Row } from './formParts';
import { IdentityFields, RelationFields } from './IdentityFields';
import { PersonFields } from './PersonFields';
import { ReferralFields } from './ReferralFields';
import type { BookingForm } from './useBookingForm';

export function PatientDetailForm({ form }: { form: BookingForm }) {
  const allowsNotifications = useBooking((booking) => booking.allNotificationChecked);
  const [isRelationOpen, setIsRelationOpen] = useState(false);
  const closeRelations = () => {
    setIsRelationOpen(false);
    return false;
  };
  return (
    <StepCard>
      <View style={styles.fields} onStartShouldSetResponder={closeRelations}>
        <IdentityFields form={form} />
        <RelationFields form={form} isOpen={isRelationOpen} setIsOpen={setIsRelationOpen} />
        <PersonFields form={form} />
        <AddressFields form={form} />
        {form.inClinic && <ReferralFields form={form} />}
        <Row>
          <Input
            title="Note (Purpose of Consultation)"
            multiline
            value={form.patient.purpose_of_appointment}
            onChange={(purpose_of_appointment) => form.change({ purpose_of_appointment })}
          />
        </Row>
        <DocumentBlock />
        <Checkbox
          multiline
          text="Allow all notifications for this appointment"
          value={allowsNotifications}
          onToggle={(isOn) => put(SET_ALL_NOTIFICATION_CHECKED, isOn)}
        />
      </View>
    </StepCard>
  );
}

const styles = StyleSheet.create({ fields: { gap: 8 } });
