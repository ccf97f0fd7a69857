import { findWebAddress, splitLinks } from './messageLinks';

const linksIn = (message: string) =>
  splitLinks(message).flatMap(({ text, address }) => (address ? [[text, address]] : []));

test.each([
  ['See grace.example/picnic?day=2 today', 'grace.example/picnic?day=2', 'https://'],
  ['Read https://grace.example/notes.', 'https://grace.example/notes', ''],
  ['ftp://files.example/a, and so on', 'ftp://files.example/a', ''],
  ['x.com', 'x.com', 'https://'],
  ['ann@grace.example', 'ann@grace.example', 'https://'],
  // an "http" inside it doesn't make an address complete
  ['example.com/?u=http', 'example.com/?u=http', 'https://'],
  ['javascript:alert.call//http', 'javascript:alert.call//http', 'https://'],
])('finds the address in %j', (message, text, added) =>
  expect(linksIn(message)).toEqual([[text, added + text]]),
);

test.each(['a.com', 'Psalm 3.14', 'e.g. this', 'GRACE.EXAMPLE'])('%j has no address', message =>
  expect(linksIn(message)).toEqual([]),
);

test('keeps the whole text, and finds several addresses', () => {
  const message = 'One a1.example, two b2.example. Three!';
  expect(splitLinks(message).map(({ text }) => text)).toEqual([
    'One ',
    'a1.example',
    ', two ',
    'b2.example',
    '. Three!',
  ]);
});

test('a preview needs an address with http or https', () => {
  expect(findWebAddress('grace.example, ftp://a.example or https://b.example/c.')).toBe(
    'https://b.example/c',
  );
  expect(findWebAddress('grace.example')).toBeUndefined();
});
