/**
 * What the user followed a link for: an instant consultation, the payment of a booking, or the
 * details of one appointment. The link handler fills it; login, home, booking and call read it at
 * the moment of a decision.
 */
export interface InstantConsultationRow {
  link_generated_at?: string;
  secured_key?: string;
  clinic_id?: string;
}

export let isFromInstantConsultationLink = false;
export let instantConsultationId = '';
export let instantConsultationMeetingId = '';
export let instantConsultationData: InstantConsultationRow = {};
export let doctorUrlShortCode = '';
export let isForPhysicalConsultation = false;
export let isFromPhysicalOnlineConsult = false;
export let isForViewPatientDetails = false;
export let viewPatientDetailsApptId = '';

export function setIsFromInstantConsultationLink(value: boolean): void {
  isFromInstantConsultationLink = value;
}

export function setInstantConsultationId(value: string): void {
  instantConsultationId = value;
}

export function setInstantConsultationMeetingId(value: string): void {
  instantConsultationMeetingId = value;
}

export function setInstantConsultationData(value: InstantConsultationRow): void {
  instantConsultationData = value;
}

export function setDctorUrlShortCode(value: string): void {
  doctorUrlShortCode = value;
}

export function setIsForPhysicalConsultation(value: boolean): void {
  isForPhysicalConsultation = value;
}

export function resetIsForPhysicalConsultation(value: boolean): void {
  isForPhysicalConsultation = value;
}

export function setIsFromPhysicalOnlineConsult(value: boolean): void {
  isFromPhysicalOnlineConsult = value;
}

export function setIsForViewPatientDetails(value: boolean): void {
  isForViewPatientDetails = value;
}

export function setViewPatientDetailsApptId(value: string): void {
  viewPatientDetailsApptId = value;
}

/** Ends the instant consultation of a link; a payment or an appointment to show stays. */
export function resetInstantConsultProperties(): void {
  isFromInstantConsultationLink = false;
  instantConsultationMeetingId = '';
  instantConsultationId = '';
  instantConsultationData = {};
  doctorUrlShortCode = '';
}

/** Forgets the whole link, so that it can't steer the next booking or the next user. */
export function clearConsultationLink(): void {
  resetInstantConsultProperties();
  isForPhysicalConsultation = false;
  isFromPhysicalOnlineConsult = false;
  isForViewPatientDetails = false;
  viewPatientDetailsApptId = '';
}
