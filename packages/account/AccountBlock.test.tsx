/*
 * Tests the account form from the outside: they render it in a page, type and press as a user
 * would, and look at the requests, the messages and the focus. `Page` supplies the shell and the
 * page context around the block, and `account` is the user that the tests start from. Requests go
 * to the fake network, whose `answer` a test can replace. Snackbar messages land in `messages`,
 * which is emptied before each test.
 */
import { useState } from 'react';

import { press, screen, show, type, waitFor } from '#test';

import { network } from '#test/fakeNetwork';

import {
  BlockPageContext,
  type BlockPageContextValue,
  useBlockPageContext,
} from '~/blocks/page/BlockPageContext';
import chatStore from '~/chatCore/store/chatStore';
import { hostPlatform } from '~/kit/host';
import { KitButton } from '~/kit/KitComponents';
import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';
import type { PhotoUpload } from '~/upload/PhotoUpload';

import AccountBlock from './AccountBlock';
import type { AccountBlockProps } from './AccountBlockProps';

/**
 * Jest hoists `jest.mock` above the imports, and the prefix `mock` lets its factory refer to this
 * constant. It is read on a press, when it has long been set.
 */
const mockPhoto = { id: '7', url: 'new photo' };
jest.mock('~/upload/PhotoUpload', () => ({
  // Splits an upload into two presses, so that a test can act while it is under way: the first
  // button only reports the start, the second delivers the photo and then reports the end.
  PhotoUpload: ({ onPhotoChange, onUploading }: Parameters<typeof PhotoUpload>[0]) => (
    <>
      <KitButton title="Choose a photo" onPress={() => onUploading?.(true)} />
      <KitButton
        title="Photo"
        onPress={() => {
          onPhotoChange?.(mockPhoto);
          onUploading?.(false);
        }}
      />
    </>
  ),
}));

const updateUrl = 'http://localhost:4000/feeds/api/v1/profile/CHURCH/user';
const setting = (name: string, value = '') => ({ tovid: `app_user_${name}`, value });

/**
 * The profile action has two settings, the fewest with which the form sends a save. The password
 * action has none, so a new password has nowhere to go.
 */
const account: AccountBlockProps = {
  id: 'ann',
  firstName: 'Ann',
  lastName: 'Lee',
  phoneNumber: '5550142',
  city: 'Austin',
  dateOfBirth: '1900-01-01T12:00:00Z',
  addressLine1: '1 Elm Street',
  updateProfileAction: {
    handler: 'appUser',
    updateUrl,
    settings: [setting('first_name', 'Ann'), setting('city', 'Austin')],
  },
  updatePasswordAction: { handler: 'appUser', updateUrl, settings: [] },
};

const messages: (string | undefined)[] = [];
const saves = () => network.sent.filter(({ method }) => method === 'PUT');

/**
 * `props` come after `account` and `page` after the defaults, so a test passes only what differs.
 */
function Page({ page, ...props }: AccountBlockProps & { page?: Partial<BlockPageContextValue> }) {
  const defaults = useBlockPageContext();
  return (
    <ShellContextProvider
      shellData={{
        ...defaultShellData,
        tokens: { guest: '', user: 'token', accessTokens: {} },
        // Keeps the snackbar events and ignores the others. `void` drops the number that `push`
        // returns.
        dispatchEvent: event =>
          void (event.type === 'SET_SNACKBAR_MESSAGE' && messages.push(event.payload)),
      }}>
      <BlockPageContext value={{ ...defaults, largeSaveButtonEnabled: true, ...page }}>
        <AccountBlock {...account} {...props} />
      </BlockPageContext>
    </ShellContextProvider>
  );
}

// Empties the array in place, because `Page` pushes to this same array.
beforeEach(() => void (messages.length = 0));

/** The focus scrolls to a field. Only browsers tell which one has it. */
function expectFocus(label: string) {
  if (hostPlatform === 'web')
    expect(document.activeElement).toBe(screen.getByLabelText(label) as unknown);
}

test('an old number and an old birthday don’t stop a save, but new ones must be right', async () => {
  await show(<Page />);
  const save = () => press(screen.getByRole('button', { name: 'Save' }));
  await type(screen.getByLabelText('Phone number'), '0555');
  await save();
  screen.getByText('Please enter a valid phone number');
  expectFocus('Phone number');
  // The phone number is still wrong here, but the birthday is checked first, so the focus moves
  // there.
  await type(screen.getByLabelText('Birthday'), '12/31/2999');
  await save();
  screen.getByText('Please enter a valid date');
  expectFocus('Birthday');
  expect(saves()).toEqual([]);

  // Both fields are back at their stored values and no longer count as changed, so neither is
  // checked. The new city gives the form something to save.
  await type(screen.getByLabelText('Phone number'), '5550142');
  await type(screen.getByLabelText('Birthday'), '01/01/1900');
  await type(screen.getByLabelText('City'), 'Reno');
  await save();
  await waitFor(() => expect(messages).toEqual(['Account updated']));
});

test('a website hears of a save only after it has worked, and a refused name is marked', async () => {
  const onSaved = jest.fn();
  // Phones have no such event. There `onSaved` is never attached, and the check below that it was
  // not called holds by itself.
  if (hostPlatform === 'web') window.addEventListener('account-saved', onSaved);
  network.answer = ({ method }) =>
    method === 'PUT'
      ? { status: 422, body: { error: 'first_name_cannot_contain_emojis' } }
      : { body: {} };
  await show(<Page />);
  await type(screen.getByLabelText('First name'), 'Ann 🌻');
  await press(screen.getByRole('button', { name: 'Save' }));
  await screen.findByText('Names cannot contain emojis');
  expectFocus('First name');
  // The mark on the field replaces the general message, so no snackbar appears.
  expect(messages).toEqual([]);
  expect(onSaved).not.toHaveBeenCalled();

  network.answer = () => ({ body: {} });
  await type(screen.getByLabelText('First name'), 'Anna');
  await press(screen.getByRole('button', { name: 'Save' }));
  await waitFor(() => expect(messages).toEqual(['Account updated']));
  if (hostPlatform === 'web') await waitFor(() => expect(onSaved).toHaveBeenCalledTimes(1));
});

async function changePassword() {
  await press(screen.getByRole('button', { name: 'Password' }));
  await type(screen.getByLabelText('Old password'), 'sunflower');
  await type(screen.getByLabelText('New password'), 'marigolds');
  await type(screen.getByLabelText('Re-enter new password'), 'marigolds');
  await press(screen.getByRole('button', { name: 'Set password' }));
}

// Shows that an action without a setting for the password ends in an error, not in a success
// message with nothing sent.
test('a password that can’t be sent is not called updated', async () => {
  await show(<Page />);
  await changePassword();
  await waitFor(() => expect(messages).toEqual(['Unable to save. Please try again.']));
  expect(saves()).toEqual([]);
});

// This action does have a setting for the password, unlike the one in `account`, so the address is
// what stops the request.
test('what people type goes to no other server, which the page of a link can name', async () => {
  const settings = [setting('password')];
  const updatePasswordAction = { updateUrl: 'https://elsewhere.test', settings };
  await show(<Page updatePasswordAction={{ ...updatePasswordAction, handler: 'appUser' }} />);
  await changePassword();
  await waitFor(() => expect(messages).toEqual(['Unable to save. Please try again.']));
  expect(saves()).toEqual([]);
});

test('a save waits for a new photo. The chat shows it, too, once it is saved', async () => {
  const photoInChat = () => chatStore.getState().system.profileImageUrl;
  await show(<Page />);
  // Without an edit the button would be disabled anyway. After this one, only the upload can hold
  // the save back.
  await type(screen.getByLabelText('City'), 'Reno');
  await press(screen.getByRole('button', { name: 'Choose a photo' }));
  await press(screen.getByRole('button', { name: 'Save' }));
  expect(saves()).toEqual([]);
  await press(screen.getByRole('button', { name: 'Photo' }));
  // The photo has arrived in the form but is not saved, so the chat still has none.
  expect(photoInChat()).toBe('');
  await press(screen.getByRole('button', { name: 'Save' }));
  await waitFor(() => expect(photoInChat()).toBe('new photo'));
});

test('a page offers to save only while its form is there', async () => {
  const setIsBlockPageEdited = jest.fn();
  // Takes the form away while the page around it stays, as a sign-out does. The last call must
  // then withdraw the offer to save.
  function SignOut() {
    const [isSignedIn, setSignedIn] = useState(true);
    return (
      <>
        {isSignedIn && <Page page={{ setIsBlockPageEdited }} />}
        <KitButton title="Sign out" onPress={() => setSignedIn(false)} />
      </>
    );
  }
  await show(<SignOut />);
  await type(screen.getByLabelText('City'), 'Reno');
  expect(setIsBlockPageEdited).toHaveBeenLastCalledWith(true);
  await press(screen.getByRole('button', { name: 'Sign out' }));
  expect(setIsBlockPageEdited).toHaveBeenLastCalledWith(false);
});
