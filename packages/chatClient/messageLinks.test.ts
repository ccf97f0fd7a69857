import { findWebAddress, splitLinks } from './messageLinks';

const linksIn = (message: string) =>
  splitLinks(message).flatMap(({ text, address }) => (address ? [[text, address]] : []));

test.each([
  ['See grace.org/picnic?day=2 today', 'grace.org/picnic?day=2', 'https://'],
  ['Read https://grace.org/notes.', 'https://grace.org/notes', ''],
  ['ftp://files.org/a, and so on', 'ftp://files.org/a', ''],
  ['x.com', 'x.com', 'https://'],
  ['ann@grace.org', 'ann@grace.org', 'https://'],
  // an "http" inside it doesn't make an address complete
  ['example.com/?u=http', 'example.com/?u=http', 'https://'],
  ['javascript:alert.call//http', 'javascript:alert.call//http', 'https://'],
])('finds the address in %j', (message, text, added) =>
  expect(linksIn(message)).toEqual([[text, added + text]]),
);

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
  expect(findWebAddress('grace.org, ftp://ax.org or https://bx.org/c.')).toBe('https://bx.org/c');
  expect(findWebAddress('grace.org')).toBeUndefined();
});
