/*
 * Checks that the event page copes with gaps in the feed. A generator walks one complete event and
 * yields a copy for each field that can be null, and each copy becomes a test of its own.
 */
import { giveSize, screen, show } from '#test';

import { SizeClassContextProvider } from '~/kit/sizes/SizeClass';

import { EventDetail } from './EventDetail';

const action = { handler: 'browser', style: 'external', url: 'https://a.test' };
const event = {
  title: 'Supper',
  subtitle: 'For all',
  body: 'Bring a friend',
  images: [{ url: 'https://a.test/{width}', width: 400, templated: true, aspectRatio: 1.778 }],
  events: [
    {
      startDate: '2027-01-03T18:00:00Z',
      endDate: '2027-01-03T20:00:00Z',
      allDay: false,
      timezone: 'America/Denver',
      timeZone: 'America/Denver',
      overall_limit: 20,
      registration_field_details: [{ count: 1, limit: 9, deleted: false, hidden: false }],
    },
  ],
  location: { address: ['1 Main St'], latitude: 39.7, longitude: -104.9 },
  itemGroups: [
    {
      items: ['Register', 'Songs', 'Email', 'Phone'].map(title => ({
        title,
        subtitle: 'Ann',
        actions: [action],
      })),
    },
  ],
  actionSheet: { items: [{ actions: [{ handler: 'defaultShare', url: 'https://a.test' }] }] },
};

/** Copies of a record, each with null in place of one of its fields. */
function* withNull(value: unknown): Generator<[path: string, copy: any]> {
  // Ends the recursion at strings, numbers, booleans and null.
  if (!(value instanceof Object)) return;
  for (const [name, part] of Object.entries(value)) {
    // Copies only this level and shares the rest, so the original event stays whole for the next
    // case.
    const copyWith = (part: unknown) =>
      Array.isArray(value) ? value.with(Number(name), part) : { ...value, [name]: part };
    // Array elements aren't nulled themselves, only the fields inside them: there is a case
    // `images.0.url` but none for `images.0`.
    if (!Array.isArray(value)) yield [name, copyWith(null)];
    for (const [path, copy] of withNull(part)) yield [`${name}.${path}`, copyWith(copy)];
  }
}

test.each([...withNull(event)])('an event shows without its %s', async (_, incomplete) => {
  await show(
    <SizeClassContextProvider>
      <EventDetail eventDetail={incomplete} />
    </SizeClassContextProvider>,
  );
  // The header draws no picture while its width is 0.
  await giveSize(390, 844);
  screen.getByTestId('eventDetailHeader');
  // A null that gets formatted instead of left out would appear as one of these words.
  expect(screen.queryByText(/Invalid date|null|undefined/)).toBeNull();
});
