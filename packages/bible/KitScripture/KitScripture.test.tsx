/*
 * Renders `KitScripture` with its real loading and HTML code against a fake network, and checks
 * reading, navigation, selection and errors. `network.answer` builds its responses from `texts`,
 * and `network.sent` shows which passages were requested. Stored passages would save a request, so
 * the storage is emptied before each test.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { useState } from 'react';

import { act, press, screen, show } from '#test';

import { network } from '#test/fakeNetwork';

import { ThemeContextWrapper } from '~/kit/ThemeContext';

import { KitScripture } from './KitScripture';
import type { ScriptureProps } from './Scripture';

jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => 'guest' }));
// tests run without the React Compiler, so the HTML renderer warns that its settings change
jest.spyOn(console, 'warn').mockImplementation(() => {});

/**
 * The text follows the `<sup>` as the second child of the link, where `PassageHtml` looks for it
 * when a verse is pressed. The space at its end shows that the reported text is trimmed.
 */
const verse = (number: number, text: string) =>
  `<p><a book="Ps" chapter="23" verse="${number}"><sup>${number}</sup> ${text} </a></p>`;

/**
 * `null` stands for a passage that the service knows by its reference, but has no text for.
 */
const texts: Record<string, string | null> = {
  'Ps.23.1': verse(1, 'I shall not want.'),
  'Rom.8.28': '<p>All things work together for good.</p>',
  'Ps.23': verse(1, 'I shall not want.') + verse(2, 'He leadeth me.'),
  'Ps.151': null,
};

const requestedPassages = () =>
  network.sent.map(({ url }) => new URL(url).searchParams.get('filter[osis]'));

beforeEach(async () => {
  await AsyncStorage.clear(); // it contains the passages of the last test
  network.answer = ({ url }) => {
    // One request can ask for several passages, separated by commas: "Ps.23.1,Rom.8.28" gives two,
    // in that order.
    const references = new URL(url).searchParams.get('filter[osis]')!.split(',');
    const passages = references.map(osis => ({
      osis,
      reference: `The reference ${osis}`,
      content_html: texts[osis],
    }));
    return { body: { _embedded: { passages } } };
  };
});

const showScripture = (props: ScriptureProps) =>
  show(
    <ThemeContextWrapper theme="dark">
      <KitScripture {...props} />
    </ThemeContextWrapper>,
  );

test('opens the whole chapter of a passage, and goes back to all passages', async () => {
  const moves: string[] = [];
  function Parent() {
    const [osis, setOsis] = useState('Ps.23.1,Rom.8.28');
    // The parent owns `osis`. Without `setOsis`, the move would be reported but the old passages
    // would stay.
    const follow = (next: string) => {
      moves.push(next);
      setOsis(next);
    };
    return <KitScripture osis={osis} version="KJV" onOsisChange={follow} />;
  }
  await show(<Parent />);
  await screen.findByText('The reference Rom.8.28');
  expect(network.sent[0].url).toContain('filter[translation_code]=KJV&filter[osis]=Ps.23.1,Rom');

  await press(screen.getAllByText('Read full chapter')[0]);
  await screen.findByText(/He leadeth me/);
  expect(screen.queryByText('Read full chapter')).toBeNull();
  // The link back appears more than once, and this presses the second.
  await press(screen.getAllByText('Back to The reference Ps.23.1')[1]);
  await screen.findByText('The reference Rom.8.28');
  expect(moves).toEqual(['Ps.23', 'Ps.23.1,Rom.8.28']);
  // Two requests for three views: the way back shows the first passages without asking for them
  // again.
  expect(requestedPassages()).toEqual(['Ps.23.1,Rom.8.28', 'Ps.23']);
});

test('a passage without a text leaves the others readable', async () => {
  await showScripture({ osis: 'Ps.151,Ps.23.1' });
  await screen.findByText('The reference Ps.151');
  screen.getByText(/I shall not want/);
});

test('selects and deselects a verse, and reports its text', async () => {
  const changes: object[] = [];
  await showScripture({
    osis: 'Ps.23',
    enableSelection: true,
    updateSelectedVerses: v => changes.push(v),
  });
  const second = await screen.findByRole('checkbox', { name: /He leadeth me/ });
  await press(second);
  // Finding the verse with `checked: true` also proves that the first press selected it.
  await press(screen.getByRole('checkbox', { name: /He leadeth me/, checked: true }));
  const id = 'Ps-23-2';
  const location = { book: 'Ps', chapter: '23', verse: '2' };
  // The first, empty report comes before any press. The verse number isn't part of the text, and
  // the last press leaves no entry behind.
  expect(changes).toEqual([{}, { [id]: { id, location, text: 'He leadeth me.' } }, {}]);
});

// A response that arrives but holds no passages is an error too, and gets the code 550.
test.each([
  ['a failed request', { status: 404 }, '404'],
  ['a response without passages', { body: {} }, '550'],
])('shows the error code of %s, and retries', async (_, answer, code) => {
  // Kept so that the retry can succeed; `beforeEach` sets the answer anew for the next test.
  const { answer: working } = network;
  network.answer = () => answer;
  await showScripture({ osis: 'Ps.23.1' });
  await screen.findByText(new RegExp(code));
  network.answer = working;
  // `void` drops the result of `press`, so the callback of `act` resolves with nothing.
  await act(async () => void (await press(screen.getByRole('button', { name: 'Retry' }))));
  await screen.findByText(/I shall not want/);
});

test('sends no request without a passage', async () => {
  // The text is given directly, so there is no `osis` to request.
  await showScripture({ bibleContent: '<p>In the beginning</p>' });
  await screen.findByText('In the beginning');
  expect(network.sent).toEqual([]);
});
