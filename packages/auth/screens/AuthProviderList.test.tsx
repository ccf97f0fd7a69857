/*
 * Drives the sign-in form from the phone number to the code screen and beyond, with a fake `fetch`
 * in place of the network. A test queues responses by path in `responses`, acts as the user
 * through `askForCode` and `enter`, and then checks the text on screen, the recorded `requests` or
 * the tokens in `AuthService`. A path with an empty queue behaves like a lost connection, so a
 * response must be queued before the step that requests it.
 */
import { act, press, screen, show, type, waitFor } from '#test';

import { fakeToken } from '#test/fakeToken';

import { QUENTERRA_AUTH_PROVIDER_ID, QUENTERRA_PHONE_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { platformDomains } from '~/kit/environment';
import { KitSnack } from '~/kit/KitComponents';

import { AuthService } from '../AuthService';
import { AuthProviderList } from './AuthProviderList';

jest.mock('~/kit/appHeaders', () => ({ GetAppHeaders: async () => ({}) }));

const mockProviders = [
  {
    authproviderid: QUENTERRA_PHONE_AUTH_PROVIDER_ID,
    enable_login: true,
    auth_url: 'https://a.test/text',
  },
  // the form doesn't offer this provider, but it issues the tokens
  {
    authproviderid: QUENTERRA_AUTH_PROVIDER_ID,
    enable_login: false,
    token_url: 'https://a.test/token',
  },
];
// Jest moves this call above the imports, and lets the factory use an outer variable only if its
// name begins with `mock`. The array is read inside `useAuth`, so not before a component renders,
// when it exists.
jest.mock('../AuthContext', () => ({
  useAuth: () => ({
    isAuthReady: true,
    providers: mockProviders,
    loginEnabledProviders: mockProviders.filter(provider => provider.enable_login),
    targetProviderIds: [mockProviders[1].authproviderid, 'church'],
  }),
  useAuthProvidersFromContext: () => require('../AuthContext').useAuth(),
}));

interface FakeResponse {
  status?: number;
  body?: object;
  url?: string;
  retryAfter?: string;
}

/** The requests, and the next responses by path. A request fails if there is no response for it. */
let requests: { name: string; body: any }[] = [];
let responses: Record<string, FakeResponse[]> = {};

beforeEach(() => {
  requests = [];
  responses = { text: [{ body: { confirm_url: 'https://a.test/confirm', state: 'first' } }] };
  globalThis.fetch = (async (url: string, { body }: RequestInit = {}) => {
    const name = new URL(url).pathname.slice(1);
    const response = responses[name]?.shift();
    if (!response) throw new TypeError('Network request failed');
    requests.push({ name, body: name.includes('token') ? body : JSON.parse(body as string) });
    const { status = 200, body: json = {}, retryAfter = null } = response;
    return {
      ok: status < 300,
      status,
      url: response.url ?? url,
      headers: { get: () => retryAfter },
      json: async () => json,
      text: async () => JSON.stringify(json),
    };
  }) as never;
});

// messages stay after their screen has unmounted
const messages = jest.spyOn(KitSnack, 'show');
// The spy still calls the real `show`, whose results can remove the messages. They are read before
// `mockClear` discards them.
afterEach(async () => {
  await act(async () => messages.mock.results.forEach(({ value }) => value.remove()));
  messages.mockClear();
});

const token = fakeToken({ exp: Date.now() });
const signedIn = { url: `https://a.test/done?access_token=${token}&tov_token=${token}` };
/**
 * `more` goes next to `error` in the body, not into it, as with `remaining_attempts`.
 */
const refusal = (status: number, detail: string, more?: object) => ({
  status,
  body: { error: { detail, code: detail }, ...more },
});
const oops = 'Oops, something went wrong. Please try again later.';

/**
 * Repeats the press until the code screen appears, since `getByText` throws before that and
 * `waitFor` then tries again.
 */
async function askForCode() {
  await show(<AuthProviderList appKey="GRACE" />);
  await type(screen.getByLabelText('Mobile phone number'), '(303) 555-0142');
  await waitFor(async () => {
    const next = screen.queryByText('Continue'); // disabled until the countries are loaded
    if (next) await press(next);
    screen.getByText(/We sent a code to \+1 \(303\) 555-0142/);
  });
}

const enter = (code: string) => type(screen.getAllByLabelText('Verify code')[0], code);

// The second item is the answer to the code; undefined lets the request fail. A wait of 3601
// seconds is 60.02 minutes and rounds up to 61. Without the header, the screen falls back to 1
// hour.
test.each<[string, FakeResponse | undefined, string | RegExp]>([
  [
    'a wrong code',
    refusal(401, 'invalid code', { remaining_attempts: 3 }),
    'Invalid code. You have 3 attempts left.',
  ],
  [
    'a wrong code with one attempt left',
    refusal(401, 'invalid code', { remaining_attempts: 1 }),
    'Invalid code. You have 1 attempt left.',
  ],
  ['a wrong code without a number of attempts', refusal(401, 'invalid code'), 'Invalid code.'],
  [
    'a blocked number',
    { ...refusal(429, 'request temporarily blocked'), retryAfter: '3601' },
    /This phone number .* try again in 61 minutes/s,
  ],
  ['a blocked number without a time', refusal(429, 'request temporarily blocked'), /in 1 hour/],
  ['a locked account', refusal(423, 'too many failed attempts'), 'Phone is disabled for login'],
  [
    'a number without an account',
    refusal(404, 'resource_not_found', { identity_tokens: {} }),
    'Just one more thing',
  ],
  ['a right code without tokens', {}, oops],
  ['an unexpected response', { status: 429 }, oops],
  ['no connection', undefined, oops],
])('shows the right message after %s', async (_, response, text) => {
  await askForCode();
  if (response) responses.confirm = [response];
  await enter('123456');
  await screen.findByText(text);
});

test('confirms each code only once, and with the data of the last code that was sent', async () => {
  await askForCode();
  responses.text = [{ body: { confirm_url: 'https://a.test/confirm-again', state: 'second' } }];
  await press(screen.getByText("I didn't get a code"));
  await screen.findByText('Code sent. Request new code in 0:30');

  // The second response would sign the user in if the same code were sent again, so the single
  // request below shows that neither press did that. The new path and the state `second` show that
  // the data of the first message is no longer used.
  responses['confirm-again'] = [refusal(401, 'invalid code'), signedIn];
  await enter('123456');
  await press(screen.getByText('Verify code'));
  await screen.findByText('Invalid code.');
  await press(screen.getByText('Verify code'));
  const checks = requests.filter(({ name }) => name.startsWith('confirm'));
  expect(checks.map(({ body }) => [body.state, body.phone])).toEqual([['second', '+13035550142']]);
});

// The empty response has status 200 but no `confirm_url`, so it counts as a failure without a
// message, and the screen shows its own text.
test.each<[string, FakeResponse, string]>([
  [
    'the service fails',
    { status: 500, body: { errors: [{ detail: 'The text service rests.' }] } },
    'The text service rests.',
  ],
  ['the response is not from the service', {}, 'Unable to send new code. Please try again.'],
])('shows an error if %s when a new code is requested', async (_, response, text) => {
  await askForCode();
  responses.text = [response];
  await press(screen.getByText("I didn't get a code"));
  await screen.findByText(text);
  screen.getByText("I didn't get a code");
});

test('a right code signs the user in, with tokens for all providers', async () => {
  // Reads the token during the event, so the test fails if listeners are called before the
  // church's token has arrived.
  const listener = jest.fn(() => AuthService.getAccessToken('church'));
  const stop = AuthService.addListener('AuthorizationChanged', listener);
  AuthService.setRefreshTokenEndpoint('church', `https://${platformDomains[0]}/church-token`);
  await askForCode();
  responses.confirm = [signedIn];
  responses['church-token'] = [{ body: { access_token: 'theirs', tov_token: token } }];
  await enter('123456');
  await waitFor(() => expect(listener).toHaveBeenCalled());
  stop();
  expect(listener.mock.results[0].value).toBe('theirs');
  expect(AuthService.quenterraAccessToken).toBe(token);
  expect(AuthService.refreshToken).toBe(token);
  expect(AuthService.refreshTokenEndpoint).toBe('https://a.test/token');
});

test('a new user sees errors for the name, for the e-mail address, and if no code can be sent', async () => {
  await askForCode();
  responses.confirm = [refusal(404, 'resource_not_found', { identity_tokens: {} })];
  await enter('123456');
  await screen.findByText('Just one more thing');

  // The heart counts as an emoji, but `#` and `1` don't, so only the first name has to change. The
  // address is wrong too, yet the names are checked first.
  await type(screen.getByPlaceholderText('First'), 'Ada ❤️');
  await type(screen.getByPlaceholderText('Last'), 'Stone #1');
  await type(screen.getByLabelText('Email'), 'ada@people');
  await press(screen.getByText('Continue'));
  screen.getByText('Name cannot contain emojis');

  await type(screen.getByPlaceholderText('First'), 'Ada');
  await press(screen.getByText('Continue'));
  screen.getByText('Please enter a valid email');

  await type(screen.getByLabelText('Email'), 'ada@mail.people.example');
  // Nothing is queued for the e-mail, so this request fails.
  await press(screen.getByText('Continue'));
  await screen.findByText(oops);
});
