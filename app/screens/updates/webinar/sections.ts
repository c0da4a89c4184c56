import { camalize, camelCaseName } from '@/core/text';
import type {
  WebinarAgendaItem,
  WebinarDocumentRecord,
  WebinarPersonRecord,
} from '../webinarRecords';
import type { WebinarState } from '../webinarSlice';

/** The entries of the lobby's menu, and the tabs that they lead to. */
export const lobbyItems = {
  agenda: 'Agenda',
  moderator: 'Moderator',
  panelists: 'Panelists',
  speakers: 'Speakers',
  helpDesk: 'Help Desk',
} as const;

export type LobbyItem = (typeof lobbyItems)[keyof typeof lobbyItems];

export interface PeopleSection {
  title: LobbyItem;
  role: string;
  people: WebinarPersonRecord[];
}

function listOf<Item>({ message }: { message?: string }, items: Item[] | undefined): Item[] {
  return message === 'No records found' ? [] : (items ?? []);
}

export const agendaOf = ({ webinarAgenda }: WebinarState): WebinarAgendaItem[] =>
  listOf(webinarAgenda, webinarAgenda.agenda_data);

/** The roles that somebody plays in this webinar. */
export function peopleOf(webinar: WebinarState): PeopleSection[] {
  const { webinarModerator: moderator, webinarPanelist: panel, webinarSpeakers: talks } = webinar;
  return [
    {
      title: lobbyItems.moderator,
      role: 'Moderator',
      people: listOf(moderator, moderator.moderator_data),
    },
    { title: lobbyItems.panelists, role: 'Panelist', people: listOf(panel, panel.panelist_data) },
    { title: lobbyItems.speakers, role: 'Speaker', people: listOf(talks, talks.speaker_data) },
  ].filter(({ people }) => people.length > 0);
}

export const lobbyItemsOf = (webinar: WebinarState): LobbyItem[] => [
  ...(agendaOf(webinar).length > 0 ? [lobbyItems.agenda] : []),
  ...peopleOf(webinar).map(({ title }) => title),
  lobbyItems.helpDesk,
];

export const nameFormat = (person: WebinarPersonRecord): string =>
  camalize(camelCaseName(person).name);

/** What the file viewer is told of the brochure; nothing when it has no file. */
export function brochureFile({ document_path, document_title }: Partial<WebinarDocumentRecord>) {
  const incomingURL = Array.isArray(document_path) ? document_path[0] : undefined;
  if (!incomingURL) return undefined;
  return {
    incomingURL,
    // The query of a signed link may hold dots of its own.
    incomingType: incomingURL.split('?')[0].split('.').at(-1) ?? '',
    incomingFileName: (document_title ?? '').replace(' ', '_'),
  };
}
