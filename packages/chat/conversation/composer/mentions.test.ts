/*
 * Runs the mention helpers in the order a composer needs them: find candidates for the text,
 * complete the chosen name, then find who is still mentioned.
 */
import { completeMention, findCandidates, findMentioned } from './mentions';

/**
 * “Jo” begins “Jo Ann” and also stands inside “Marjorie”, so these names show mix-ups between
 * prefixes and matches within a word.
 */
const names = ['Jo', 'Jo Ann', 'Marjorie', 'Tom'];
const people = names.map(nickname => ({ userId: nickname.toLowerCase(), nickname }));
const [jo, joAnn] = people;
const namesOf = (found: typeof people) => found.map(({ nickname }) => nickname);

test.each([
  ['@', names],
  ['hi @JO', ['Jo', 'Jo Ann', 'Marjorie']],
  ['first line\n@tom', ['Tom']],
  ['hi@jo', []],
  ['hello', []],
  ['meet me @ 5', []],
])('%j may mention %j', (text, found) =>
  expect(namesOf(findCandidates(text, people, []))).toEqual(found),
);

test('a chosen person is mentioned while “@” and the whole name stand in the text', () => {
  const text = completeMention('hi @jo', joAnn);
  expect(text).toBe('hi @Jo Ann ');
  expect(findMentioned(text, [jo, joAnn])).toEqual([joAnn]);
  expect(findMentioned('hi @Jo An', [joAnn])).toEqual([]);
  expect(findMentioned('hi @Jo and @Jo Ann', [jo, joAnn])).toEqual([jo, joAnn]);

  expect(findCandidates(text, people, [joAnn])).toEqual([]);
  expect(namesOf(findCandidates(`${text}@jo`, people, [joAnn]))).toEqual(['Jo', 'Marjorie']);
});
