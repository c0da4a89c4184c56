import { DeepLinkingTypes, type DeepLinkType } from './pendingLink';

/** What messengers, newsletters and advertisements add to a link to count its readers. */
const TRACKING =
  /^(utm_\w+|[a-z]*clid|gbraid|wbraid|gad_\w+|igsh(id)?|mc_[ce]id|_g[al]|_hs(enc|mi)|mkt_tok)$/i;

/** A link as it was made: the kinds of links are told apart by their parameters. */
export function withoutTracking(link: string): string {
  const [, address = '', query, rest = ''] = /^([^?#]*)\?([^#]*)(.*)$/s.exec(link) ?? [];
  if (query === undefined) return link;
  const own = query.split('&').filter((part) => !TRACKING.test(part.split('=')[0]!));
  return `${address}${own.length > 0 ? '?' : ''}${own.join('&')}${rest}`;
}

export interface LinkKind {
  type: DeepLinkType;
  /** A home screen finishes the link once the session has been restored. */
  waitsForHome: boolean;
}

/** The first test that a link passes decides its kind. */
export function classifyLink(link: string, doctorContentHosts: string[]): LinkKind {
  const has = (...texts: string[]) => texts.some((text) => text !== '' && link.includes(text));
  const now = (type: DeepLinkType) => ({ type, waitsForHome: false });
  const atHome = (type: DeepLinkType) => ({ type, waitsForHome: true });

  if (has('patient_feedback', 'clinic_feedback_questions')) {
    return now(DeepLinkingTypes.PatientFeedback);
  }
  if (has('login')) return now(DeepLinkingTypes.Login);
  if (has(...doctorContentHosts)) return now(DeepLinkingTypes.MedUpdates);
  if (has('meeting_id', 'consultation_id')) return now(DeepLinkingTypes.InstantConsult);
  if (has('in-clinic-payment', 'online-payment')) return now(DeepLinkingTypes.PhysicalConsult);
  if (has('receiver/video')) return now(DeepLinkingTypes.ThreeWayConsult);
  if (has('invoice')) return atHome(DeepLinkingTypes.Invoice);
  if (has('/account/webinars') && !has('know-more')) return atHome(DeepLinkingTypes.ViewWebinar);
  if (has('webinars/know-more')) return atHome(DeepLinkingTypes.WebinarKnowMore);
  if (has('appointment_id')) return atHome(DeepLinkingTypes.ViewPrescription);
  if (has('account/patienteducation')) return atHome(DeepLinkingTypes.ViewPEM);
  if (has('patient/account/appointmenthistory/view_details/')) {
    return atHome(DeepLinkingTypes.ViewPatientDetails);
  }
  if (has('description/med')) return atHome(DeepLinkingTypes.MedUpdatesDescription);
  return now(DeepLinkingTypes.DefaultLink);
}

/** These links are shown as a page or a file, which only a web address can be. */
const PAGE_KINDS: DeepLinkType[] = [
  DeepLinkingTypes.PatientFeedback,
  DeepLinkingTypes.Invoice,
  DeepLinkingTypes.ViewPrescription,
];

export const isApplicationLink = (link: string): boolean => /^nvr:/i.test(link);

/**
 * Any page or application can send a link, and following one may end the session. Only those of the
 * practice's own hosts are followed, and those of the application's scheme that lead somewhere.
 */
export function mayFollow(link: string, ownAddresses: string[]): boolean {
  if (!isApplicationLink(link)) return isOwnAddress(link, ownAddresses);
  const { type } = classifyLink(link, []);
  return type !== DeepLinkingTypes.DefaultLink && !PAGE_KINDS.includes(type);
}

/** The n-th piece of a link between slashes, counted from 1. */
export function segment(link: string, position: number): string {
  return link.split('/')[position - 1] ?? '';
}

export function lastSegment(link: string): string {
  return link.split('/').at(-1) ?? '';
}

/** The value after the first "=" of a link, up to the next parameter. */
export function valueAfterEquals(link: string): string {
  return (link.split('=')[1] ?? '').split('&')[0] ?? '';
}

/** The doctor's short code in the link of an instant consultation. */
export function doctorShortCode(link: string): string {
  const start = link.indexOf('doctor/');
  return start < 0 ? '' : (link.slice(start + 'doctor/'.length).split('?')[0] ?? '');
}

/** Whom a patient has entered: by a link, also amid the message that came with it, or by a name. */
export const doctorSlug = (entered: string): string =>
  lastSegment(/.*doctor\/(\S+)/s.exec(entered)?.[1] ?? entered.trim());

/** Only pages of the practice's own sites, reached safely, open inside the application. */
export function isOwnAddress(link: string, ownAddresses: string[]): boolean {
  const host = hostOf(link);
  return host !== null && ownAddresses.some((address) => hostOf(address) === host);
}

function hostOf(address: string): string | null {
  const match = /^(https?):\/\/([^/?#\\]*)/i.exec(address);
  if (!match) return null;
  const [, scheme, authority] = match;
  const host = authority!.toLowerCase();
  if (host.includes('@') || host === '') return null;
  // Where the local backend is found: from this machine, and from an Android emulator on it.
  const isLocal = /^(127\.0\.0\.1|localhost|10\.0\.2\.2)(:\d+)?$/.test(host);
  return scheme!.toLowerCase() === 'https' || isLocal ? host : null;
}
