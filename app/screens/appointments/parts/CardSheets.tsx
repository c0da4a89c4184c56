import { Keyboard } from 'react-native';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { SystemModal } from '@/components/modals/SystemModal';
import { CancelAppointmentModal } from '../CancelAppointmentModal';
import { markNoShow } from '../cardActions/consultation';
import { type CardHost, type CardSheet, refreshCard, saySuccess } from '../cardActions/host';
import { alertView, viewDetailsModals } from '../listHelpers';
import { refreshAppointments } from '../refreshAppointments';
import { RescheduleDrawerDoctor } from '../sheets';
import { CardInformation } from './CardInformation';
import { CardMenu } from './CardMenu';
import { ViewVitals } from './ViewVitals';

interface Props {
  sheet: CardSheet;
  host: CardHost;
  onAction: (action: string) => void;
  onClose: () => void;
}

/** The sheet or dialog that a card has open. There is one at a time, and none until it is asked for. */
export function CardSheets({ sheet, host, onAction, onClose }: Props) {
  const { card } = host;
  switch (sheet) {
    case 'menu':
      return <CardMenu card={card} onChoose={onAction} onClose={onClose} />;
    case 'documents':
    case 'purpose':
      return <CardInformation card={card} kind={sheet} onClose={onClose} />;
    case 'vitals':
      return (
        <DynamicCrossModal
          hideNotch
          subContainerStyle={{ minHeight: 400 }}
          onClose={onClose}
          onRequestClose={onClose}
        >
          <ViewVitals appointmentId={card.appointment_id} bottomDraweCollapsed={onClose} />
        </DynamicCrossModal>
      );
    case 'details':
    case 'uhid':
      return viewDetailsModals(true, onClose, card, onClose, true, sheet === 'uhid') ?? null;
    case 'noShow':
      return <NoShowQuestion host={host} onClose={onClose} />;
    case 'cancel':
      return <CancelDialog host={host} onClose={onClose} />;
    case 'reschedule':
      return <Reschedule host={host} onClose={onClose} />;
  }
}

function NoShowQuestion({ host, onClose }: Pick<Props, 'host' | 'onClose'>) {
  const question = {
    imageIcon: 'account-off-outline' as const,
    title: 'Mark No Show',
    containt:
      'This appointment will be removed from your calendar and will appear as no-show in your appointment history',
    positiveBtnTitle: 'Confirm',
    negativeBtnTitle: 'Cancel',
  };
  const confirm = () => {
    onClose();
    void markNoShow(host);
  };
  return (
    <SystemModal animationType="fade" onRequestClose={onClose}>
      {alertView(question, confirm, onClose)}
    </SystemModal>
  );
}

function CancelDialog({ host, onClose }: Pick<Props, 'host' | 'onClose'>) {
  const close = () => {
    onClose();
    setTimeout(() => host.setDisableSwipeCallback?.(false), 50);
  };
  return (
    <SystemModal animationType="none" onRequestClose={close}>
      <CancelAppointmentModal
        appointment={host.card}
        refreshMyCard={() => refreshCard(host)}
        onClose={() => {
          close();
          Keyboard.dismiss();
        }}
      />
    </SystemModal>
  );
}

function Reschedule({ host, onClose }: Pick<Props, 'host' | 'onClose'>) {
  const refresh = () => {
    if (host.isFromMyPatientsDetail) host.refreshAppt?.();
    else refreshAppointments('', true, true, true);
  };
  return (
    <SystemModal animationType="none" onRequestClose={onClose}>
      <RescheduleDrawerDoctor
        appointment={host.card}
        navigation={host.navigation}
        closeInitiateReschedule={onClose}
        rescheduleMessageDoctor={() => setTimeout(() => saySuccess('Appointment Rescheduled'), 500)}
        navigateTo={() => setTimeout(refresh, 100)}
      />
    </SystemModal>
  );
}
