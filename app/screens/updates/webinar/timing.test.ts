/** @jest-environment ./tests/losAngeles.js */
import { brochureFile } from './sections';
import {
  cardCountdown,
  getMillisecondsFromDateStr,
  isDoorOpen,
  isLobbyNear,
  lobbyCountdown,
  startDay,
  timeRange,
} from './timing';

const START = '2024-03-05 18:30:00+05:30';
const leftAt = (utc: string) => getMillisecondsFromDateStr(START) - Date.parse(`${utc}Z`);

test("a webinar's time is India's, and is shown in the device's", () => {
  expect(getMillisecondsFromDateStr(START)).toBe(1_709_643_600_000);
  expect(getMillisecondsFromDateStr('2024-03-05 18:30:00')).toBe(1_709_643_600_000);
  // Half past midnight in India is the day before there.
  expect([START, '2024-03-05 00:30:00+05:30', ''].map(startDay)).toEqual([
    'Mar 05, 2024',
    'Mar 04, 2024',
    '',
  ]);
  expect(timeRange(START, '2024-03-05 19:30:00+05:30')).toBe('05:00 AM - 06:00 AM');
});

test.each([
  ['2024-03-05T07:52:51', '05: 07 : 09', '05 Hours: 07 Minutes : 09 Seconds'],
  ['2024-03-04T13:00:01', '23: 59 : 59', '23 Hours: 59 Minutes : 59 Seconds'],
  ['2024-03-04T13:00:00', '01 day', '01 day'],
  ['2024-03-03T13:01:00', '01 day', '01 day'],
  ['2024-03-03T13:00:00', '02 days', '02 days'],
  ['2024-02-22T01:00:00', '12 days', '12 days'],
])('at %s UTC the card counts "%s" and the lobby "%s"', (now, card, lobby) => {
  expect([cardCountdown(leftAt(now)), lobbyCountdown(leftAt(now))]).toEqual([card, lobby]);
});

test.each([
  ['12:44:59.999', false, false],
  ['12:45:00.000', true, false],
  ['12:55:00.000', true, false],
  ['12:55:00.001', true, true],
  ['13:30:00.000', true, true],
])('at %s UTC: to the lobby %s, into the meeting %s', (time, lobby, meeting) => {
  const left = leftAt(`2024-03-05T${time}`);
  expect([isLobbyNear(left), isDoorOpen(left)]).toEqual([lobby, meeting]);
});

test('without a start no door opens', () => {
  const left = getMillisecondsFromDateStr(undefined) - Date.now();
  expect([isLobbyNear(left), isDoorOpen(left)]).toEqual([false, false]);
});

test("the brochure's type is that of its file, whatever the query holds", () => {
  const document_path = ['https://files.example/a.pdf?signature=x.y'];
  expect(brochureFile({ document_path, document_title: 'Insulin made simple' })).toMatchObject({
    incomingType: 'pdf',
    incomingFileName: 'Insulin_made simple',
  });
  expect(brochureFile({ document_path: [] })).toBeUndefined();
});
