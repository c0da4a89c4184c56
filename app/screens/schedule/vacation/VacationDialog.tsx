import { Text } from '@/components/Text';
import { stdFormatDate } from '@/core/time/dates';
import { Dialog, type DialogProps } from '../parts/Dialog';
import type { VacationAlert } from './useVacations';

interface Props {
  alert: VacationAlert;
  onAgree: () => void;
  onDecline: () => void;
}

export function VacationDialog({ alert, onAgree, onDecline }: Props) {
  return <Dialog {...contentOf(alert)} positiveAction={onAgree} negativeAction={onDecline} />;
}

const bold = (text: string | number | false) => <Text variant="bold" text={String(text)} />;

const consequence = [
  'booked in the selected period. If',
  'you proceed with cancel',
  'appointments, all the',
  'appointments scheduled in the',
  'specified period will be canceled.',
];

function bookedText(count: number) {
  if (count < 1) return `There are appointments ${consequence.join(' ')}`;
  return (
    <Text>
      {count > 1 ? 'There are ' : 'There is '}
      {bold(count)}
      {[count > 1 ? ' appointments' : ' appointment', ...consequence].join('\n')}
    </Text>
  );
}

function contentOf(alert: VacationAlert): DialogProps {
  switch (alert.kind) {
    case 'delete':
      return {
        imageIcon: 'trash-can-outline',
        title: 'Delete Vacation',
        containt:
          'Once deleted, the period will be available for patients to book appointment. Do you want to delete the planned vacation?',
        positiveBtnTitle: 'Yes',
        negativeBtnTitle: 'No',
      };
    case 'success':
      return {
        imageIcon: 'bag-suitcase-outline',
        title: 'Plan Vacation',
        containt: (
          <Text>
            Period {bold(stdFormatDate(alert.days.start))} to {bold(stdFormatDate(alert.days.end))}{' '}
            will be marked as vacation in your calendar. The slots will not be available to patients
            during this period.
          </Text>
        ),
      };
    case 'overlap':
      return {
        imageIcon: 'alert-circle-outline',
        title: 'Vacation Planned',
        containt:
          'One or more vacation is planned in the selected period. Please update your existing planned vacation',
      };
    case 'booked':
      return {
        imageIcon: 'calendar-remove-outline',
        title: 'Appointment Already Booked In Selected Period',
        containt: bookedText(alert.count),
        positiveBtnTitle: 'Cancel Appointments',
        negativeBtnTitle: 'No, don’t cancel',
      };
  }
}
