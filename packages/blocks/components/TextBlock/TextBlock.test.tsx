/*
 * Renders `TextBlock` with different contents and compares the visible text with the expected one.
 * `read` shows the block, gives the passage parser time to answer, and flattens the tree to a
 * string in which links stand out. Errors that the block reports go to `mockReport` by name only,
 * so a test can tell which kind of failure occurred.
 */
import { act, screen, show } from '#test';

import { toOsis } from '~/bible/toOsis';

import { TextBlock } from './TextBlock';

const mockReport = jest.fn();
jest.mock('~/kit/crashReporter', () => ({
  ...jest.requireActual('~/kit/crashReporter'),
  logError: (error: Error) => mockReport(error.name),
}));

const tag = (kind: string, value: unknown) => `%${JSON.stringify({ [kind]: { value } })}%`;
const day = tag('date', '2020-04-19T14:00:00Z');

beforeAll(() => toOsis('')); // loads the parser, so that passages are found at once

/** Renders the block and returns its text, with links in brackets. */
async function read(props: Parameters<typeof TextBlock>[0]) {
  await show(<TextBlock {...props} expandable={false} testID="text" />);
  // A passage's link is there at first and disappears only once `isPassage` has said no, so the
  // text must not be read before that.
  await act(async () => void (await toOsis('')));
  const marked = (node: any): string => {
    if (typeof node === 'string') return node;
    // A `nodeType` of 3 is a text node of the DOM. Without a DOM, texts are plain strings and
    // elements have `children` and `props` instead.
    if (node.nodeType === 3) return node.data;
    const inside = [...(node.childNodes ?? node.children)].map(marked).join('');
    const role = node.getAttribute?.('role') ?? node.props?.accessibilityRole;
    return role === 'link' ? `[${inside}]` : inside;
  };
  return marked(screen.getByTestId('text'));
}

test.each([
  ['a day and a place', `${day} • Grace Chapel`, 'April 19, 2020 • Grace Chapel'],
  ['a tag inside a sentence', `On ${day} at noon`, 'April 19, 2020'],
  ['speakers', tag('speaker', ' Ruth, Samuel Brandt'), '[Ruth], [Samuel Brandt]'],
  ['a passage', `${tag('scriptures', 'Jn 3:16')} • x`, '[Jn 3:16] • x'],
  ['an unknown passage', `${tag('scriptures', 'nothing')} • x`, ' • x'],
  ['tags without a value', `${tag('speaker', '')}${day} • ${tag('date', '')}`, ' • '],
  ['an unknown tag', `${tag('place', 'Hall')} • x`, ' • x'],
])('%s', async (_, content, text) => {
  expect(await read({ content, format: true })).toBe(text);
  expect(mockReport).not.toHaveBeenCalled();
});

test('reports broken tags, and shows the other parts of the text', async () => {
  // The first tag isn't valid JSON. The second is, but it has no entry to read.
  const content = '%{"date":}% • x • %{}%';
  expect(await read({ content, format: true })).toBe(' • x • ');
  expect(mockReport.mock.calls).toEqual([['SyntaxError'], ['TypeError']]);
});

test('shows tags as plain text unless `format` is set', async () => {
  expect(await read({ content: day })).toBe(day);
});
