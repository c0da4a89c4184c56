import { Text } from '@/components/Text';
import { Dialog } from '../parts/Dialog';
import type { FeeAlert } from './useFeeActions';

interface Props {
  alert: FeeAlert;
  onDelete: () => void;
  onClose: () => void;
}

const notices = {
  limit: {
    title: 'Limit Reached',
    containt:
      'You can add a maximum of 1000 types of procedures. Please edit or delete the existing procedures to create a new one.',
  },
  nameClash: {
    title: 'Procedure Name Already Exists',
    containt: 'A procedure with the same name already exists. Please specify another name',
  },
};

export function FeeDialog({ alert, onDelete, onClose }: Props) {
  if (alert.alertType !== 'delete') {
    return (
      <Dialog
        {...notices[alert.alertType]}
        imageIcon="alert-circle-outline"
        positiveAction={onClose}
      />
    );
  }
  const { apptmntCountOnProcedure: count, procedure } = alert;
  const name = procedure.procedure_name;
  const withAppointments = (
    <Text>
      {'All the scheduled appointments for '}
      <Text variant="bold" text={name} />
      {` will get deleted. Are you sure you want to delete ${name}`}
    </Text>
  );
  const without = `Once deleted, the slots will not be available for patients to book appointment. Do you want to delete ${name} ?`;
  return (
    <Dialog
      imageIcon="trash-can-outline"
      title="Delete Procedure"
      subHeading={count > 0 ? `You have ${count} Appointment(s) Scheduled` : ''}
      containt={count > 0 ? withAppointments : without}
      positiveBtnTitle="Yes"
      positiveAction={onDelete}
      negativeBtnTitle="No"
      negativeAction={onClose}
    />
  );
}
