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

const origin = 'http://localhost:4000';
const urls = { updatePhoneUrl: `${origin}/phone`, verifyCodeUrl: `${origin}/code` };
const codeIsSent = { headers: { 'prompt-phone-otp': 'true' }, body: {} };
const because = (detail: string) => ({ errors: [{ detail }] });

const signedIn = {
  ...defaultShellData,
  tokens: { guest: '', user: 'hers', accessTokens: { [QUENTERRA_AUTH_PROVIDER_ID]: 'hers' } },
  user: { id: 'ann', profile: { id: 'profile-ann', fullName: 'Ann', photoUrl: '' } },
};

const open = (shellData: ShellData = signedIn) =>
  show(
    <ShellContextProvider shellData={shellData}>
      <AddPhonePrompt {...urls} />
    </ShellContextProvider>,
  );

async function sees(text: string | RegExp) {
  await waitFor(() => screen.getByText(text));
  // what brought the text comes to its end
  await act(() => new Promise(resolve => setTimeout(resolve, 20)));
}
const enter = async (name: string, text: string) => type(screen.getAllByLabelText(name)[0], text);
const asked = (url: string) => network.sent.filter(request => request.url === url);

async function enterPhone() {
  await open();
  await enter('Mobile phone number', '3035550142');
  await press(screen.getByText('Continue'));
}

async function reachCode() {
  network.answer = () => codeIsSent;
  await enterPhone();
  await sees(/Enter the code/);
}

beforeEach(async () => {
  jest.mocked(dismissHostedModal).mockClear();
  await removeStoredItem('last_add_phone_prompt_date');
});

const hasLeft = async () => {
  await waitFor(() => expect(dismissHostedModal).toHaveBeenCalledTimes(1));
  return Boolean(await getStoredItem('last_add_phone_prompt_date'));
};

test('a phone is added with the code that was sent to it, and people read so afterwards', async () => {
  await reachCode();
  expect(JSON.parse(asked(urls.updatePhoneUrl)[0].body!)).toEqual({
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
  await enter('Verify code', '123456');
  await sees('Phone number verified');
  expect(asked(urls.verifyCodeUrl)).toHaveLength(1);
  expect(await hasLeft()).toBe(true);
});

test.each([
  ['what the service says', { status: 400, body: because('no such number') }, 'No such number'],
  ['that it may be wrong', { status: 400 }, 'Please enter a valid phone number.'],
  ['that it is taken', { status: 409 }, 'Verification failed. Phone number already exists'],
  ['that it was not kept', { status: 500 }, 'Unable to update phone number. Please try again.'],
  ['that no code is coming', { body: {} }, 'Unable to update phone number. Please try again.'],
])('of a number that is not taken people read %s', async (_, answer, text) => {
  network.answer = () => answer;
  await enterPhone();
  await sees(text);
  screen.getByText('Continue');
});

test.each([
  ['wrong', 401, 'Verification code invalid', 1],
  ['one too many', 429, 'Verification failed. Too many attempts', 1],
  ['not checked', 500, /^Oops/, 2],
])(
  'a code that is %s is checked again only if that makes sense',
  async (_, status, text, times) => {
    await reachCode();
    network.answer = () => ({ status });
    await enter('Verify code', '111111');
    await sees(text);
    await press(screen.getByText('Verify code'));
    await waitFor(() => expect(asked(urls.verifyCodeUrl)).toHaveLength(times));
  },
);

test('a code is checked once, however often people press', async () => {
  await reachCode();
  let answer = (_: object) => {};
  network.answer = () => new Promise(resolve => (answer = resolve));
  await enter('Verify code', '123456');
  await press(screen.getByText('Verify code'));
  await waitFor(() => expect(asked(urls.verifyCodeUrl)).toHaveLength(1));
  await act(async () => answer({ body: {} }));
  expect(await hasLeft()).toBe(true);
  expect(asked(urls.verifyCodeUrl)).toHaveLength(1);
});

test.each([
  ['fails, and people may ask at once', { status: 500 }, /^Unable to send/, "I didn't get a code"],
  [
    'is sent, and has to be waited for',
    codeIsSent,
    /^Code sent/,
    'Code sent. Request new code in 0:30',
  ],
])('another code %s', async (_, answer, text, button) => {
  await reachCode();
  network.answer = () => answer;
  await press(screen.getByText("I didn't get a code"));
  await sees(text);
  screen.getByText(button);
});

test('who skips it is not asked again soon', async () => {
  await open();
  await press(screen.getByText("Skip, I don't want to add my phone"));
  expect(await hasLeft()).toBe(true);
});

test('it goes when nobody is signed in', async () => {
  await open(defaultShellData);
  expect(await hasLeft()).toBe(false);
});
