import type { CardFields, DayAppointment } from './cardModel/types';

/** What the owner of a sheet knows of its appointment: a card, or the record of a call. */
export interface KnownAppointment extends Partial<DayAppointment> {
  end_time?: string;
  consultation_type_id?: string;
  procedure_id?: string;
  consult?: Partial<CardFields['consult']>;
}
