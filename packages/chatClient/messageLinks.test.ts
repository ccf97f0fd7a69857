/*
 * These tests check how a message is split into plain text, links, emphasis and mentions. Some go
 * through splitLinks and findWebAddress, which apply only the web rule, while others pass a whole
 * set of rules to splitText, where an earlier rule wins over a later one. Joining the texts of the
 * parts must give back the message exactly.
 */
import {
  boldRuns,
  emailAddresses,
  findWebAddress,
  italicRuns,
  mentionsOf,
  phoneNumbers,
  splitLinks,
  splitText,
  webAddresses,
} from './messageLinks';

const linksIn = (message: string) =>
  splitLinks(message).flatMap(({ text, address }) => (address ? [[text, address]] : []));

test.each([
  ['See grace.org/picnic?day=2 today', 'grace.org/picnic?day=2', 'https://'],
  ['Read https://grace.org/notes.', 'https://grace.org/notes', ''],
  ['It is on mail.grace.org...', 'mail.grace.org', 'https://'],
  ['ftp://files.org/a, and so on', 'ftp://files.org/a', ''],
  ['x.com', 'x.com', 'https://'],
  ['ann@grace.org', 'ann@grace.org', 'https://'],
  // an "http" inside it doesn't make an address complete
  ['example.com/?u=http', 'example.com/?u=http', 'https://'],
  ['javascript:alert.call//http', 'javascript:alert.call//http', 'https://'],
])('finds the address in %j', (message, text, added) =>
  expect(linksIn(message)).toEqual([[text, added + text]]),
);

// None of these fits the host pattern: a lone letter before the dot counts only for x, z or q with
// "com", and the ending must be lower-case letters.
test.each(['a.com', 'Psalm 3.14', 'e.g. this', 'GRACE.ORG'])('%j has no address', message =>
  expect(linksIn(message)).toEqual([]),
);

test('keeps the whole text, and finds several addresses', () => {
  const message = 'One a1x.org, two b2x.org. Three!';
  expect(splitLinks(message).map(({ text }) => text)).toEqual([
    'One ',
    'a1x.org',
    ', two ',
    'b2x.org',
    '. Three!',
  ]);
});

test('a preview needs an address with http or https', () => {
  // The first has no scheme, so its address differs from its text, and the second doesn't begin
  // with "http".
  expect(findWebAddress('grace.org, ftp://ax.org or https://bx.org/c.')).toBe('https://bx.org/c');
  expect(findWebAddress('grace.org')).toBeUndefined();
});

const allRules = [
  ...[emailAddresses, webAddresses, phoneNumbers, boldRuns, italicRuns],
  mentionsOf('Ann (she/her) +1?'),
];

test.each([
  ['Write to ann@grace.org', { text: 'ann@grace.org', address: 'mailto:ann@grace.org' }],
  ['Call (303) 555-0142 now', { text: '(303) 555-0142', address: 'tel:(303) 555-0142' }],
  ['Call +1 303 555 0142!', { text: '+1 303 555 0142', address: 'tel:+1 303 555 0142' }],
  ['*One* and *two*', { text: '*One* and *two*', shownText: 'One* and *two', emphasis: 'bold' }],
  ['An _urgent_ matter', { text: '_urgent_', shownText: 'urgent', emphasis: 'italic' }],
  ['Hi @Ann (she/her) +1?', { text: '@Ann (she/her) +1?', emphasis: 'mention' }],
  // a link keeps its underscores
  ['grace.org/a_b_c', { text: 'grace.org/a_b_c', address: 'https://grace.org/a_b_c' }],
])('finds the special part of %j', (message, part) => {
  const parts = splitText(message, allRules);
  expect(parts.filter(({ address, emphasis }) => address || emphasis)).toEqual([part]);
  expect(parts.map(({ text }) => text).join('')).toBe(message);
});

// A phone number needs ten digits after any prefix, and no further digit may touch them, so the 13
// digits of the order don't match.
test.each(['Psalm 119:105', 'In 2027', 'Order 4711000000000'])('%j is plain text', message =>
  expect(splitText(message, allRules)).toEqual([{ text: message }]),
);
