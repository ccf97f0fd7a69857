/*
 * Checks the helpers that turn an event from the feed into buttons, contacts, a share action and a
 * picture. Small events are built by hand and passed to the functions of eventFeed, and the
 * expected lists also pin the order of the results. Pressing a button ends in a mocked dispatch,
 * so a test can see which action was sent without opening anything.
 */
import { PixelRatio } from 'react-native';

import { dispatch } from '~/kit/dispatch';

import {
  type EventDetailFeed,
  type EventTicketType,
  getContactItemsFromEvent,
  getEventShareAction,
  getImagePropsFromEvent,
  getLinkButtons,
  getSpotsRemaining,
} from './eventFeed';

jest.mock('~/kit/dispatch', () => ({ dispatch: jest.fn() }));

/**
 * The title is repeated in the address, so an action tells which item it came from.
 */
const link = (title: string) => ({
  title,
  actions: [{ handler: 'externalBrowser', url: `https://a.test/${title}` }],
});

/**
 * The groups cover the awkward shapes: one has no items, and "Map" has no action and so must not
 * become a button. The registration comes after "Songs" to show that it is moved to the front.
 */
const withTickets = (tickets: EventTicketType[], overall_limit?: number): EventDetailFeed => ({
  events: [{ registration_field_details: tickets, overall_limit }],
  itemGroups: [{ items: [link('Songs')] }, {}, { items: [link('REGISTER NOW'), { title: 'Map' }] }],
});

// The first row leaves 10 - 4 = 6 spots of one type and 0 of the other. With 8 in all, 9 are
// already taken, so 8 - 9 = -1 is less than 6 and wins. One type without a limit makes the sum
// infinite, while deleted and hidden types add 0. Without ticket types the overall limit isn't
// looked at.
test.each([
  [
    [
      { count: 4, limit: 10 },
      { count: 5, limit: 5 },
    ],
    undefined,
    6,
  ],
  [
    [
      { count: 4, limit: 10 },
      { count: 5, limit: 5 },
    ],
    8,
    -1,
  ],
  [[{ count: 4 }, { limit: 5 }], undefined, Infinity],
  [
    [
      { limit: 5, deleted: true },
      { limit: 5, hidden: true },
    ],
    undefined,
    0,
  ],
  [[], 8, Infinity],
])('counts the spots that remain: %j, at most %p in all', (tickets, limit, spots) => {
  const event = withTickets(tickets, limit);
  expect(getSpotsRemaining(event.events![0])).toBe(spots);
  const titles = getLinkButtons(event).map(({ title }) => title);
  expect(titles).toEqual(spots > 0 ? ['REGISTER NOW', 'Songs'] : ['Songs']);
});

// The title to be left out comes first in each row. "Registration" doesn't contain "register", so
// it is found by the second search. In the last row "Pre-register" matches the first search and
// wins, although "Registration desk" is earlier in the feed; the desk then stays as a plain link.
test.each([['Registration'], ['REGISTRATION form'], ['Pre-register', 'Registration desk']])(
  'a full event offers no %p',
  (title, ...others) => {
    const event = withTickets([{ count: 5, limit: 5 }]);
    event.itemGroups = [{ items: [...others, title].map(link) }];
    expect(getLinkButtons(event).map(({ title }) => title)).toEqual(others);
    // Without a schedule the spots are infinite, so the same item is offered again, as the first
    // button.
    event.events = [];
    getLinkButtons(event)[0].onPress();
    expect(dispatch).toHaveBeenLastCalledWith(link(title).actions[0]);
  },
);

// Titles are compared exactly, so "email" is passed over, and the order is Email before Phone
// whatever the feed has.
test('finds the contacts in their order, and the address to share', () => {
  const items = ['Phone', 'email', 'Email'].map(title => ({ title }));
  const event = {
    title: 'Supper',
    itemGroups: [{ items }],
    actionSheet: {
      items: [{}, { actions: [{ handler: 'other' }, { handler: 'defaultShare', url: 'a.test' }] }],
    },
  };
  expect(getContactItemsFromEvent(event)).toEqual([{ title: 'Email' }, { title: 'Phone' }]);
  expect(getEventShareAction(event)).toEqual({
    handler: 'share',
    shareUrl: 'a.test',
    shareBody: 'Supper',
  });
});

test('chooses the smallest picture that is sharp, and fills in templates', () => {
  const images = [1600, 400, 800].map(width => ({ url: `${width}.jpg`, width }));
  // At two pixels per point, 375 points need 750 pixels, so 800 is the first that is wider. 1000
  // points need 2000, which no picture has, so the widest is taken.
  const ratio = jest.spyOn(PixelRatio, 'get').mockReturnValue(2);
  const nameAt = (width: number) => getImagePropsFromEvent({ images }, width)?.uri;
  expect([nameAt(375), nameAt(1000)]).toEqual(['800.jpg', '1600.jpg']);
  // The search sorts a copy; the event's own list must keep its order.
  expect(images[0].width).toBe(1600);

  // A template wins over the fixed sizes. The height comes from the header's ratio and not from
  // the picture's: 375 / 1.778 rounds to 211, and both sides are doubled in the address.
  const template = { url: '{name}.{ext}?w={width}&h={height}', templated: true, aspectRatio: 2 };
  expect(getImagePropsFromEvent({ images: [...images, template] }, 375)).toEqual({
    uri: 'image.jpg?w=750&h=422',
    width: 375,
    height: 211,
  });
  ratio.mockRestore();
});
