/*
 * Drives the phone prompt through its two steps against a fake network: a number is entered, then
 * the code for it. `network.answer` decides each reply and has to be set before the step that
 * sends the request. The helpers build on each other: `open` renders, `enterPhone` submits a
 * number, and `reachCode` goes on to the code form. The outcome is read from the visible text, the
 * requests sent, the dismissal and the stored date.
 */
import { act, press, screen, show, type, waitFor } from '#test';

import { network } from '#test/fakeNetwork';

import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { dismissHostedModal } from '~/kit/NativeHelpers';
import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData, type ShellData } from '~/kit/ShellData';
import { getStoredItem, removeStoredItem } from '~/kit/storage';

import { AddPhonePrompt } from './AddPhonePrompt';

jest.mock('~/kit/NativeHelpers', () => ({
  ...jest.requireActual('~/kit/NativeHelpers'),
  dismissHostedModal: jest.fn(),
}));

/**
 * `useAddPhone` has to accept this origin for the user's token, or it would send no request at
 * all.
 */
const origin = 'http://localhost:4000';
const urls = { updatePhoneUrl: `${origin}/phone`, verifyCodeUrl: `${origin}/code` };
/**
 * The header is what marks the code as sent; the body may be empty.
 */
const codeWasSent = { headers: { 'prompt-phone-otp': 'true' }, body: {} };
const errorBody = (detail: string) => ({ errors: [{ detail }] });

/**
 * The `user` token keeps the prompt open, and the profile id ends up as `profileID` in the
 * request.
 */
const signedIn = {
  ...defaultShellData,
  tokens: { guest: '', user: 'hers', accessTokens: { [QUENTERRA_AUTH_PROVIDER_ID]: 'hers' } },
  user: { id: 'ann', profile: { id: 'profile-ann', fullName: 'Ann', photoUrl: '' } },
};

const open = (shellData: ShellData = signedIn, foreign?: Partial<typeof urls>) =>
  show(
    <ShellContextProvider shellData={shellData}>
      <AddPhonePrompt {...urls} {...foreign} />
    </ShellContextProvider>,
  );

async function waitForText(text: string | RegExp) {
  await waitFor(() => screen.getByText(text));
  // lets the update that showed the text finish
  await act(() => new Promise(resolve => setTimeout(resolve, 20)));
}
/**
 * A label can match more than one element, so the first one is taken.
 */
const enter = async (name: string, text: string) => type(screen.getAllByLabelText(name)[0], text);
const requestsTo = (url: string) => network.sent.filter(request => request.url === url);

async function enterPhone(foreign?: Partial<typeof urls>) {
  await open(signedIn, foreign);
  await enter('Mobile phone number', '3035550142');
  await press(screen.getByText('Continue'));
}

/**
 * Leaves `network.answer` at "code was sent", so a test that needs another reply to the code must
 * replace it after this call.
 */
async function reachCode(foreign?: Partial<typeof urls>) {
  network.answer = () => codeWasSent;
  await enterPhone(foreign);
  await waitForText(/Enter the code/);
}

// Both would carry over between tests: the call count, which is expected to be exactly 1, and the
// date, which has to be absent unless the test itself stores it.
beforeEach(async () => {
  jest.mocked(dismissHostedModal).mockClear();
  await removeStoredItem('last_add_phone_prompt_date');
});

/** Resolves with whether the prompt has stored its date. */
const waitForClosing = async () => {
  await waitFor(() => expect(dismissHostedModal).toHaveBeenCalledTimes(1));
  return Boolean(await getStoredItem('last_add_phone_prompt_date'));
};

test('waits for a slow service, which may still accept the phone number', async () => {
  // The reply comes after 300 seconds. The test looks at 299 and again at 301, so a shorter
  // timeout anywhere in the request would make it fail.
  network.answer = () =>
    new Promise(resolve => setTimeout(resolve, 300_000, codeWasSent)) as Promise<object>;
  jest.useFakeTimers();
  await enterPhone();
  await act(() => jest.advanceTimersByTimeAsync(299_000));
  expect(screen.queryByText(/Enter the code/)).toBeNull();
  await act(() => jest.advanceTimersByTimeAsync(2000));
  // `waitForText` sleeps on a real timer, so the fake ones have to go first.
  jest.useRealTimers();
  await waitForText(/Enter the code/);
});

test('adds a phone number once its code is confirmed, and shows a message', async () => {
  await reachCode();
  expect(JSON.parse(requestsTo(urls.updatePhoneUrl)[0].body!)).toEqual({
    profileID: 'profile-ann',
    settings: [
      {
        feature: 'app_user',
        tovid: 'app_user_phone',
        type: 'string',
        value: { significant: '3035550142', country: { region_code: 'US', calling_code: '+1' } },
      },
    ],
  });
  network.answer = () => ({ body: {} });
  // Typing all six digits is enough to send the code; no button is pressed here.
  await enter('Verify code', '123456');
  await waitForText('Phone number verified');
  expect(requestsTo(urls.verifyCodeUrl)).toHaveLength(1);
  expect(await waitForClosing()).toBe(true);
});

// A 400 shows the service's own text with a capital first letter, or a default text if there is
// none. The last row has no error status, but without the `prompt-phone-otp` header it still
// counts as a failure.
test.each([
  ['error from the service', { status: 400, body: errorBody('no such number') }, 'No such number'],
  ['invalid number', { status: 400 }, 'Please enter a valid phone number.'],
  ['number in use', { status: 409 }, 'Verification failed. Phone number already exists'],
  ['server error', { status: 500 }, 'Unable to update phone number. Please try again.'],
  ['no code sent', { body: {} }, 'Unable to update phone number. Please try again.'],
])('explains why a phone number was rejected: %s', async (_, answer, text) => {
  network.answer = () => answer;
  await enterPhone();
  await waitForText(text);
  screen.getByText('Continue');
});

// The last column is the total number of requests after the same code is submitted again. A
// refused code or too many attempts stays at 1, while a server error or a foreign HTML page allows
// a second try.
test.each([
  ['after a wrong code', { status: 401 }, 'Verification code invalid', 1],
  ['after too many attempts', { status: 429 }, 'Verification failed. Too many attempts', 1],
  ['after a server error', { status: 500 }, /^Oops/, 2],
  ['after the page of a hotel’s network', { status: 403, body: '<html>' }, /^Oops/, 2],
])('%s, it sends the same code again only if that can help', async (_, answer, text, times) => {
  await reachCode();
  network.answer = () => answer;
  await enter('Verify code', '111111');
  await waitForText(text);
  await press(screen.getByText('Verify code'));
  await waitFor(() => expect(requestsTo(urls.verifyCodeUrl)).toHaveLength(times));
});

test('sends a code only once while its request is running', async () => {
  await reachCode();
  // Replaced by the promise's `resolve` once the request arrives, which keeps the request open
  // until the test answers it.
  let answer = (_: object) => {};
  network.answer = () => new Promise(resolve => (answer = resolve));
  await enter('Verify code', '123456');
  await press(screen.getByText('Verify code'));
  await waitFor(() => expect(requestsTo(urls.verifyCodeUrl)).toHaveLength(1));
  await act(async () => answer({ body: {} }));
  expect(await waitForClosing()).toBe(true);
  // Counted again after the answer, in case the second press was merely delayed.
  expect(requestsTo(urls.verifyCodeUrl)).toHaveLength(1);
});

// A failure leaves the button as it was; a success turns it into a countdown that starts at 30
// seconds.
test.each([
  ['fails, and can be repeated', { status: 500 }, /^Unable to send/, "I didn't get a code"],
  [
    'succeeds, and can be repeated after a countdown',
    codeWasSent,
    /^Code sent/,
    'Code sent. Request new code in 0:30',
  ],
])('requesting another code %s', async (_, answer, text, button) => {
  await reachCode();
  network.answer = () => answer;
  await press(screen.getByText("I didn't get a code"));
  await waitForText(text);
  screen.getByText(button);
});

/** A server that the link in an e-mail can name. */
const foreignUrl = 'https://elsewhere.test';

test('a phone number goes to no other server', async () => {
  network.answer = () => codeWasSent;
  await enterPhone({ updatePhoneUrl: foreignUrl });
  // The user sees the same text as for a failed update, since a rejected URL ends in an error
  // without a status.
  await waitForText('Unable to update phone number. Please try again.');
  expect(requestsTo(foreignUrl)).toEqual([]);
});

test('a code goes to no other server', async () => {
  // Just the second URL is foreign, so the phone step still succeeds and the code form appears.
  await reachCode({ verifyCodeUrl: foreignUrl });
  await enter('Verify code', '123456');
  await waitForText(/^Oops/);
  expect(requestsTo(foreignUrl)).toEqual([]);
});

test('skipping closes the prompt and stores the date', async () => {
  await open();
  await press(screen.getByText("Skip, I don't want to add my phone"));
  expect(await waitForClosing()).toBe(true);
});

test('closes when nobody is signed in', async () => {
  await open(defaultShellData);
  // False, because the signed-out path dismisses the modal without storing a date, unlike skipping
  // or finishing.
  expect(await waitForClosing()).toBe(false);
});
