/*
 * Checks the address built for a station's page and the label addresses read from the messages of
 * that page. The ids are made up, and the kiosk objects hold just the fields that `getStationPage`
 * reads.
 */
import type { CheckInStation } from '~/service/ZedozProxyService';

import { convertUUIDToObjectID, getStationPage, readLabelMessage } from './stationPage';

/**
 * The conversion drops the 13th digit and the last seven: 32 digits become the 24 of
 * `9f8e7d6c5b4ac3d8e2f1a0b9`.
 */
const own = '9f8e7d6c-5b4a-4c3d-8e2f-1a0b9c8d7e6f';
const other = '11111111-2222-4333-8444-555555555555';
const checkin_station = { domain: 'hall.test' } as CheckInStation;

test.each([
  [own, own, 'https://hall.test?printer_id=9f8e7d6c5b4ac3d8e2f1a0b9&print_mode=direct'],
  [other, own, 'https://hall.test?printer_id=111111112222333844455555'],
  [undefined, own, 'https://hall.test'],
  [undefined, undefined, 'https://hall.test'],
])('with the print station %s, on a tablet that has %s', (selected, direct, address) => {
  const kiosk = {
    selectedKiosk: { kiosk_type: 'checkin_station', checkin_station } as const,
    selectedPrintStationId: selected,
    directPrintStationId: direct,
  };
  expect(getStationPage(kiosk)).toBe(address);
});

test('an id that is no UUID is not converted', () => {
  // Without its first character the id has 35, one short of a UUID with its hyphens.
  expect(convertUUIDToObjectID(own.slice(1))).toBeUndefined();
});

test('each label has one address, whatever its id contains', () => {
  const [first, second, ...others] = readLabelMessage(
    'labels:{"ids":["a1","b,https://evil.test/"]}',
  );
  expect(others).toEqual([]);
  expect(first).toMatch(/\/check-in\/v1\/label-contents\/a1$/);
  // The web view joins the addresses with commas, so a comma inside an id has to arrive encoded or
  // it would split one label into two.
  expect(second).toMatch(/\/label-contents\/b%2Chttps%3A%2F%2Fevil\.test%2F$/);
  // `labels:null` is valid JSON, but taking `ids` from null throws, and that also has to end as an
  // empty list.
  for (const message of [undefined, {}, 'hello', 'labels:', 'labels:{"ids":[]}', 'labels:null'])
    expect(readLabelMessage(message)).toEqual([]);
});
