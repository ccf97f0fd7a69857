/*
 * Feeds odd values to the helpers that read messages and checks that each gives a usable result.
 * The inputs are what a message could carry: picture ratios, file names, addresses, event times
 * and reactions.
 */
import { getPictureSize } from '../photos/getPictureSize';
import { getVotes, isVote } from '../polls/pollVotes';
import { getEventEnd } from './groupEvent';
import { isWebPage } from './openWebPage';
import { toFileName } from './toFileName';

// The longer side is 300: a ratio of 1.5 gives 300 by 200, and 0.75 gives 225 by 300. A ratio that
// is no positive, finite number gives a square.
test.each<[unknown, number, number]>([
  ['1.5', 300, 200],
  ['0.75', 225, 300],
  ['0', 300, 300],
  ['-1', 300, 300],
  ['NaN', 300, 300],
  ['Infinity', 300, 300],
  [undefined, 300, 300],
])('a picture with the ratio %j has a size', (ratio, width, height) =>
  expect(getPictureSize(ratio)).toEqual({ width, height }),
);

// Both kinds of slash separate folders. A last part that is empty or has only dots becomes "file".
test.each([
  ['list.pdf', 'list.pdf'],
  ['../../etc/list.pdf', 'list.pdf'],
  ['C:\\notes\\list.pdf', 'list.pdf'],
  ['..', 'file'],
  ['a/', 'file'],
  [undefined, 'file'],
])('a file called %j is saved as %j', (name, saved) => expect(toFileName(name)).toBe(saved));

test('files and pages open only by http and https', () => {
  // The pattern is tied to the start of the address, so the "http" at the end of the third one
  // doesn't count.
  const addresses = ['https://a.org/b', 'HTTP://a.org', 'javascript:alert(1)//http', '/give', ''];
  expect(addresses.map(isWebPage)).toEqual([true, true, false, false, false]);
});

// The number is the end in hours after the start of 2027 in UTC. In the first case 17:00 plus 90
// minutes gives 18.5, as a duration goes before end_at. Auckland is 13 hours ahead in January, so
// its midnights fall at 11:00 UTC: 11 is the end of January 1 there, and 35 the end of January 2.
test.each([
  [{ start_at: '2027-01-01T17:00:00Z', event_duration: 90, end_at: '2030-01-01' }, 18.5],
  // midnight in Auckland, wherever the device is
  [{ start_at: '2026-12-31T11:00:00Z', all_day: true, timezone: 'Pacific/Auckland' }, 11],
  [
    {
      start_at: '2026-12-31T11:00:00Z',
      end_at: '2027-01-02T09:00:00Z',
      all_day: true,
      timezone: 'Pacific/Auckland',
    },
    35,
  ],
])('the event %j ends in its own time zone', (event, hour) => {
  const end = getEventEnd(event)!.valueOf();
  // Three decimals leave room for a day that ends a millisecond before midnight.
  expect((end - Date.UTC(2027, 0, 1)) / 3_600_000).toBeCloseTo(hour, 3);
});

// The poll has two options, so the vote for number 7 belongs to none of them and isn't counted.
test('an emoji is no vote, and a vote is no emoji', () => {
  const reactions = [
    { key: '{poll}-{0}', userIds: ['ann', 'ben'] },
    { key: '👍', userIds: ['ann'] },
    { key: '{poll}-{7}', userIds: ['gary'] },
  ];
  expect(reactions.map(isVote)).toEqual([true, false, true]);
  const poll = { reactions, data: JSON.stringify({ options: ['Yes', 'No'] }) } as any;
  expect(getVotes(poll)).toEqual({
    votes: [
      { text: 'Yes', voters: ['ann', 'ben'] },
      { text: 'No', voters: [] },
    ],
    count: 2,
  });
});
