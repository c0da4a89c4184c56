/*
 * Puts one appointment's card together and routes what is done on it. A button or menu entry goes
 * by its name through `run` to the card actions, which get a host with the model, the store and
 * `open`. Through `open` an action can bring up a sheet, which is drawn over the card or left to
 * the surrounding screen. One state holds the sheet, so no two are open together.
 */
import { memo } from 'react';
import { useStore } from 'react-redux';
import { ActionBar } from '@/components/ActionBar';
import { Card } from '@/components/Card';
import type { IconName } from '@/components/Icon';
import { useAppSelector } from '@/core/store/hooks';
import type { RootState } from '@/core/store/store';
import { apiMaskCall } from '../callMasking';
import { runCardAction } from '../cardActions';
import { type CardHost, type CardPlace, type CardSheet, cardClinicId } from '../cardActions/host';
import type { AppointmentCardModel } from '../cardModel/types';
import { timeLimit } from '../cardRules';
import { CardFacts } from './CardFacts';
import { CardPatient } from './CardPatient';
import { CardSheets } from './CardSheets';
import { CardTimeline } from './CardTimeline';
import { SwipeArea } from './SwipeArea';
import { useStateOf } from './useStateOf';

export interface AppointmentCardProps extends CardPlace {
  data: AppointmentCardModel;
  onSwipeLeft?: () => void;
  onSwipeRight?: () => void;
}

/**
 * One appointment of the day, and everything that can be done with it. It is drawn again only when
 * its model changes: give it callbacks that stay the same.
 */
export const AppointmentCard = memo(function AppointmentCard({
  data,
  onSwipeLeft,
  onSwipeRight,
  ...place
}: AppointmentCardProps) {
  const [sheet, setSheet] = useStateOf<CardSheet | null>(data.appointment_id, null);
  // Actions get the store itself, so they can read the state at the time they run; `useStore`
  // doesn't make the card draw again when that state changes.
  const store = useStore<RootState>();
  const isTablet = useAppSelector((state) => state.DeviceInfoReducer.isTablet);
  // Allows editing the UHID. A card that already has a formatted one shows it even when this is
  // off, but then it can't be edited.
  const hasUhids = useAppSelector((state) => state.DoctorApptReducer.patientUhidEnabled);
  const isInClinic = useAppSelector((state) => Boolean(cardClinicId(state)));

  const open = (next: CardSheet) => {
    const isDetails = next === 'details' || next === 'uhid';
    // A screen with a details view of its own takes over both kinds of details; its second
    // argument is true only for 'uhid'. Anywhere else they open as a sheet of this card.
    if (isDetails && place.onShowDetails) place.onShowDetails(data, next === 'uhid');
    else setSheet(next);
  };
  const host: CardHost = { ...place, card: data, store, open };
  const run = (action: string) => {
    // Close the menu first: the action may open a sheet of its own, and clearing afterwards would
    // wipe that out. Other sheets stay open while their actions run.
    if (sheet === 'menu') setSheet(null);
    runCardAction(host, action);
  };
  // The bar has room for three. Later actions are reached through the menu.
  const buttons = data.actions.slice(0, 3);

  return (
    <SwipeArea onSwipeLeft={onSwipeLeft} onSwipeRight={onSwipeRight}>
      <Card>
        <CardPatient
          card={data}
          showsUhid={
            !place.isFromMyPatientsDetail && isInClinic && Boolean(data.formatted_uhid || hasUhids)
          }
          canEditUhid={hasUhids}
          onCall={() => void apiMaskCall(data.appointment_id)}
          onOpen={open}
        />
        <CardFacts card={data} isTablet={isTablet} />
        {data.actionTimeStamp.length > 0 && <CardTimeline card={data} />}
        <ActionBar
          // What only looks at something doesn't move the day on.
          leads={!buttons[0]?.name.startsWith('View')}
          actions={buttons.map(({ name, icon }) => ({
            icon: icon as IconName,
            label: name,
            timeLimit: timeLimit(name, data),
            onPress: () => run(name),
          }))}
          style={{ paddingVertical: 6 }}
        />
      </Card>
      {sheet && (
        <CardSheets sheet={sheet} host={host} onAction={run} onClose={() => setSheet(null)} />
      )}
    </SwipeArea>
  );
});
