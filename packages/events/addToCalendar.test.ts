/*
 * Tests how an event becomes a calendar entry and what the user is told, with the device calendar
 * and the alert replaced by mocks. The mocked calendar resolves to true for saved and false for
 * not saved, or rejects.
 */
import { hostPlatform } from '~/kit/host';
import { kitAlert } from '~/kit/overlays/kitAlert';

import { addToCalendar } from './addToCalendar';
import { createCalendarEntry } from './deviceCalendar';

jest.mock('~/kit/overlays/kitAlert', () => ({ kitAlert: jest.fn() }));
jest.mock('./deviceCalendar', () => ({ createCalendarEntry: jest.fn() }));
const create = createCalendarEntry as jest.Mock;

const event = {
  title: 'Supper',
  subtitle: 'Bring a bowl',
  body: '<p>Soup</p>',
  location: { address: ['1 Main St', '', 'Boulder'] },
  actionSheet: { items: [{ actions: [{ handler: 'defaultShare', url: 'https://a.test' }] }] },
};

// Calls are counted per test, so earlier ones must be forgotten.
beforeEach(() => jest.clearAllMocks());

test('creates the entry, and says so only once it is saved', async () => {
  create.mockResolvedValueOnce(true);
  // 19:00 at -05:00 is midnight UTC on the next day. There is no end date, so the entry is
  // expected to last one hour.
  const events = [{ startDate: '2026-11-06T19:00:00-05:00', timezone: 'America/New_York' }];
  await addToCalendar({ ...event, events });
  expect(create).toHaveBeenCalledWith({
    title: 'Supper',
    startDate: '2026-11-07T00:00:00.000Z',
    endDate: '2026-11-07T01:00:00.000Z',
    allDay: undefined,
    notes: [
      'Bring a bowl',
      '<p>Soup</p>',
      ...(hostPlatform === 'android' ? ['https://a.test'] : []),
    ].join('\r\n\r\n'),
    location: '1 Main St, Boulder',
    url: 'https://a.test',
  });
  expect(kitAlert).toHaveBeenCalledWith('Event Added', expect.any(String));

  // Not saved, but no error either: the number of alerts stays at 1.
  create.mockResolvedValueOnce(false);
  await addToCalendar({ ...event, events });
  expect(kitAlert).toHaveBeenCalledTimes(1);
});

test('an all-day event keeps its day in another time zone', async () => {
  const startDate = '2026-11-06T00:00:00+13:00';
  await addToCalendar({ events: [{ startDate, allDay: true, timezone: 'Pacific/Auckland' }] });
  // Midnight at +13:00 is 11:00 UTC on 5 November. The entry has to start at midnight on the 6th
  // in the device's own zone instead; month 10 is November.
  expect(create.mock.lastCall[0].startDate).toBe(new Date(2026, 10, 6).toISOString());
});

test('a calendar that refuses shows an error, and the caller learns of it', async () => {
  create.mockRejectedValueOnce(new Error('refused'));
  const events = [{ startDate: '2026-11-06T19:00:00-05:00' }];
  // The alert comes first and the error is passed on, so a caller can tell failure from success.
  await expect(addToCalendar({ events })).rejects.toThrow('refused');
  expect(kitAlert).toHaveBeenCalledWith('Could not add to calendar', expect.any(String));
});
