import { type DayRange, noRange, periodRange, pickDay } from '@/components/pickers/period';
import { appointment } from '../appointment.fixture';
import { type AppointmentCardModel, parseDataForResp } from '../cardModel';
import { arrowActions, calculateIndex, calendarActions } from '../chooseDay';
import { type FilterChoice, noCounts } from '../filters';
import { firstShown, nextShown, stillShown } from '../shownItems';
import {
  choose,
  defaultFilters,
  doctorOptions,
  filterSections,
  isChosen,
  isSet,
  searchOptions,
} from './filterChoices';
import { paymentChips, statusChips } from './headerTables';
import { hasQueueDoctors, reportBody } from './report';

it.each([
  [0, false, 'all, confirmed, checked in, in progress, completed, cancelled, no show'],
  [0, true, 'all, confirmed, checked in, in progress'],
  [1, false, 'all, confirmed, in progress, completed, cancelled, no show'],
  [2, false, 'all, confirmed, in progress, completed, no show'],
])('status chips of category %s, queue %s', (category, isQueue, chips) => {
  expect(
    statusChips(category, isQueue)
      .map(({ value }) => value)
      .join(', '),
  ).toBe(chips);
});

it('only clinics take part of a payment', () => {
  const labels = (isInClinic: boolean) =>
    paymentChips({ ...noCounts, cash: 9 }, isInClinic).map(({ label }) => label);
  expect(labels(false)).toEqual(['All', 'Paid Online - 0', 'Pay at Clinic - 9']);
  expect(labels(true)).toContain('Partial Payment - 0');
});

describe('a day', () => {
  const early = new Date('2024-03-31T02:15:00');

  it.each([
    ['2024-03-30', 0],
    ['2024-03-31', 0],
    ['2024-04-01', 1],
    ['2024-04-30', 30],
  ])('%s is %s days ahead, also before dawn', (day, index) => {
    expect(calculateIndex(day, early)).toBe(index);
  });

  it('keeps its local date and time of day, from a calendar and from an arrow', () => {
    const dateOf = (actions: { type: string; payload: unknown }[]) =>
      actions.find(({ type }) => type === 'SET_SELECTED_DATE_DASHBOARD')?.payload;
    expect(dateOf(calendarActions('2024-02-29', early))).toEqual(new Date('2024-02-29T02:15:00'));
    expect(dateOf(arrowActions(early, 1))).toEqual(new Date('2024-04-01T02:15:00'));
  });
});

it('shows a long list step by step', () => {
  expect([firstShown(0), nextShown(5, 12), nextShown(10, 12), nextShown(12, 12)]).toEqual([
    5, 10, 12, 12,
  ]);
  expect([firstShown(7), firstShown(1)]).toEqual([9, 3]);
});

it.each([
  ['somebody above has been moved to another day', 'abcdefghij', 'acdefghij', 7],
  ['somebody has come before them', 'abcdefghij', 'abxcdefghij', 9],
  ['the last one itself has gone', 'abcdefghij', 'abcdefgij', 8],
  ['another filter shows others', 'abcdefghij', 'xyz', 8],
  ['the day has only now been loaded', '', 'abcdefghij', 8],
])('a refreshed list of eight ends where it did: %s', (_, before, now, shown) => {
  const rows = (ids: string) => [...ids].map((appointment_id) => ({ appointment_id }));
  expect(stillShown(8, rows(before), rows(now))).toBe(shown);
});

describe('the filter sheet', () => {
  const cards = [
    ['31', 'Dr. Rohan Deshpande', 5],
    ['32', 'Dr. Ananya Iyer', 6],
    ['33', 'Laboratory', 4],
    ['34', 'Dr. Meera Nair', 0],
  ].map(([doctor_id, doctor_full_name, appointment_consultation_type]) =>
    parseDataForResp(
      appointment({ doctor_id, doctor_full_name, appointment_consultation_type } as object),
    ),
  );
  const doctors = doctorOptions(cards, 0);
  const titles = (sections: { title: string }[]) => sections.map(({ title }) => title);

  it('offers what fits the user and the view', () => {
    expect(titles(doctors)).toEqual([
      'All',
      'Dr. Ananya Iyer',
      'Laboratory',
      'Dr. Rohan Deshpande',
    ]);
    expect(titles(filterSections(0, false, false, doctors, []))).toEqual([
      'Consultation',
      'Sort By',
      'Prescription Status',
    ]);
    expect(titles(filterSections(2, false, false, doctors, []))[0]).toBe('Sort By');
    const [queue, ...others] = filterSections(0, true, true, doctors, []);
    expect(titles(queue.options)).not.toContain('All');
    expect(others).toEqual([]);
  });

  it('searches procedures and doctors, but not the two kinds of tele-consultation', () => {
    const found = (category: number, search: string) => {
      const [section] = filterSections(category, false, false, doctors, [
        'Regular Dressing',
        'Baker’s Cyst',
      ]);
      return searchOptions(section, search, category).map(({ title, index }) => [index, title]);
    };
    expect(found(0, 'REGU')).toEqual([
      [1, 'In-Clinic Regular'],
      [3, 'Regular Dressing'],
    ]);
    // Named on an iPhone, whose apostrophe no field writes any more.
    expect(found(0, "baker's")).toEqual([[4, 'Baker’s Cyst']]);
    expect(found(0, '  ')).toHaveLength(5);
    expect(found(1, 'regu')).toHaveLength(3);
  });

  it('goes on ticking the same doctor when somebody new comes into the list', () => {
    const ticked = (cards: AppointmentCardModel[], selectedDocs: FilterChoice) => {
      const [section] = filterSections(0, false, true, doctorOptions(cards, 0), []);
      const options = searchOptions(section, '', 0);
      return titles(options.filter((option) => isChosen(selectedDocs, option, false)));
    };
    const rohan = { index: 1, value: '31' };
    expect(ticked(cards.slice(0, 1), rohan)).toEqual(['Dr. Rohan Deshpande']);
    expect(ticked(cards, rohan)).toEqual(['Dr. Rohan Deshpande']);
    expect(ticked(cards, defaultFilters(false).selectedDocs as FilterChoice)).toEqual(['All']);
  });

  it('ticks and unticks the doctors of the queue', () => {
    const [first, second] = [1, 2].map((index) => ({ ...doctors[index], index }));
    let filters = defaultFilters(true);
    for (const doctor of [first, second, first]) {
      filters = choose(filters, 'selectedDocs', doctor, true);
    }
    expect(filters.selectedDocs).toEqual([{ index: 2, value: '33', doctor_name: 'Laboratory' }]);
    expect(isSet(filters.selectedDocs)).toBe(true);
    expect(isSet(choose(filters, 'selectedDocs', second, true).selectedDocs)).toBe(false);
  });
});

describe('the report', () => {
  const days = (...picked: number[]) =>
    picked.reduce<DayRange>((range, day) => pickDay(range, `2024-05-${day}`), noRange);

  it('takes a range from taps on days', () => {
    expect(days(10, 14, 12)).toEqual({ start: '2024-05-12', end: '2024-05-12' });
    expect(days(10, 14, 16)).toEqual({ start: '2024-05-10', end: '2024-05-16' });
    expect(periodRange(1, noRange, new Date('2024-05-10T01:00:00'))).toEqual({
      start: '2024-05-03',
      end: '2024-05-10',
    });
  });

  const every = { index: 0, value: 1 };
  const list = {
    selectedDocs: every,
    queueSelectedDoctor: [],
    selectedConsultationType: { index: 3, value: 'ECG' },
    sortByOption: { index: 2, value: 'Patient Name (A-Z)' },
    presSelectedFilter: { index: 3, value: 'Prescription Not Created' },
    consultation_status: 'checked in',
    payment_method: 'cash',
    consultation_category: 0,
    isQueueSelected: false,
  };
  const clinic = {
    isAdminDoctor: false,
    isStaff: true,
    selectedClinic: { clinic_id: '610001' },
    selectedDoctors: [{ doctor_id: '31' }, { doctor_id: '32' }],
  };
  const body = (listChanges: object = {}, clinicChanges: object = {}) =>
    reportBody(
      { start: '2024-05-10', end: '2024-05-10' },
      { ...list, ...listChanges } as never,
      { ...clinic, ...clinicChanges } as never,
      { user_id: '31', staff_id: '9' },
    );

  it('asks for what the list shows', () => {
    expect(body()).toMatchObject({
      appointment_filter: 'checked_in',
      consultation_filter: 'inclinic',
      procedure_type_filter: 'ECG',
      sort_order: 'patient_name_az',
      prescription_filter: 'not_created',
      payment_method_filter: 'by-cash',
      clinic_id: '610001',
      doctor_ids: ['31', '32'],
      staff_id: '9',
    });
    const followUp = {
      selectedConsultationType: { index: 2, value: '' },
      consultation_category: 1,
    };
    expect(body({ ...followUp, consultation_status: 'all' })).toMatchObject({
      consultation_filter: 'online-followup',
      procedure_type_filter: '',
      appointment_filter: '',
    });
  });

  it.each([
    ['one chosen doctor', { selectedDocs: { index: 2, value: '32' } }, {}, ['32']],
    [
      "the queue's doctors",
      {
        isQueueSelected: true,
        selectedDocs: [{ index: 1, value: '32' }],
        queueSelectedDoctor: [{ index: 1, value: '32' }],
      },
      {},
      ['32'],
    ],
    ['doctors themselves', {}, { isStaff: false, selectedClinic: { clinic_id: '' } }, ['31']],
  ])('is about %s', (_, listChanges, clinicChanges, ids) => {
    expect(body(listChanges, clinicChanges).doctor_ids).toEqual(ids);
  });

  it.each([
    ['of chosen doctors', [{ index: 1, value: '32' }], true],
    ['of the doctor at the device', { index: 0, value: '31' }, true],
    ['of nobody yet', [], false],
    ['that was reset', { index: 0, value: 1 }, false],
  ])('of a queue %s', (_, queueSelectedDoctor, isMade) => {
    expect(hasQueueDoctors({ queueSelectedDoctor } as never)).toBe(isMade);
  });
});
