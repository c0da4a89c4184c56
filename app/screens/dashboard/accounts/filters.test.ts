import {
  isSpecialized,
  restoredFilters,
  savedFilters,
  setSelectedFilter,
  specializationValue,
} from './filters';

const HEART = 'a3f0-heart';
const SKIN = 'a3f0-skin';

test.each([
  ['two specializations', ['', HEART, SKIN], [HEART, SKIN], [HEART, SKIN]],
  ['all after two', [HEART, SKIN, ''], [''], ''],
  ['doctors after one', [HEART, '0'], ['0'], 0],
  ['one after resources', ['1', SKIN], [SKIN], [SKIN]],
  ['one and the same again', [HEART, HEART], [], ''],
])('choosing %s', (_, taps, chosen, value) => {
  const result = taps.reduce(setSelectedFilter, ['']);
  expect(result).toEqual(chosen);
  expect(specializationValue(result)).toEqual(value);
  expect(isSpecialized(result)).toBe(chosen.length > 0 && chosen[0] !== '');
});

test('what is kept comes back as it was', () => {
  const kept = (sortId: number, room: string, chosen: string[]) => {
    const filter_options = savedFilters(sortId, room, chosen);
    // The backend files the order's key beside the filters.
    return restoredFilters({ filter_options, sort_options: filter_options.sort_options.key });
  };
  expect(savedFilters(2, 'leave', ['0'])).toEqual({
    specialization_filter: 0,
    status_filter: 'Leave',
    sort_options: { key: 'doctor_name_z_a', name: 'Account Name (Z-A)', selected: true },
  });
  for (const [sortId, roomStatus, specialization] of [
    [1, 'all', ['']],
    [2, 'in', ['0']],
    [4, 'leave', [HEART, SKIN]],
  ] as const) {
    expect(kept(sortId, roomStatus, [...specialization])).toEqual({
      sortId,
      roomStatus,
      specialization,
    });
  }
  const nothing = { sortId: 1, roomStatus: 'all', specialization: [''] };
  expect(restoredFilters({ sort_options: 'unknown' })).toEqual(nothing);
});
