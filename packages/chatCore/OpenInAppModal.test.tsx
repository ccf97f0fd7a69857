/*
 * Renders the modal inside the real chat store, a shell and a fixed size class, while a fake
 * network answers the setup request. One case follows an offer until it is declined, the other
 * checks that a wide screen uses up the invitation without asking for the app's setup.
 */
import { Provider } from 'react-redux';

import { press, screen, show, waitFor } from '#test';

import { network } from '#test/fakeNetwork';

import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';
import { SizeClass, SizeClassContext, type SizeClassRecord } from '~/kit/sizes/SizeClass';

import { OpenInAppModal } from './OpenInAppModal';
import { setInviteAccepted } from './store/chatSlice';
import chatStore from './store/chatStore';

const branding = { brandLogo: 'https://images.test/logo', brandColor: '#123456' };
const app = { ...defaultShellData.app, appKey: 'CHURCH', branding } as any;

const showOffer = (sizeClass: SizeClass) =>
  show(
    <Provider store={chatStore}>
      <ShellContextProvider shellData={{ ...defaultShellData, app }}>
        <SizeClassContext value={{ sizeClass } as SizeClassRecord}>
          <OpenInAppModal channelName="Choir" />
        </SizeClassContext>
      </ShellContextProvider>
    </Provider>,
  );

// The store is shared by both tests and the modal clears the flag, so it has to be set again
// before each one.
beforeEach(() => {
  chatStore.dispatch(setInviteAccepted(true));
  network.answer = () => ({
    body: { is_live_on_google_and_apple: true, constants: { title: 'Grace' } },
  });
});

/**
 * The setup is requested only once an offer is made, so a missing request shows that none was,
 * without waiting for a modal.
 */
const wasOffered = () => network.sent.some(({ url }) => url.includes('/setup/CHURCH'));

test('offers the app once after an accepted invitation', async () => {
  await showOffer(SizeClass.Small);
  await waitFor(() => screen.getByText('Open Choir in Grace'));
  expect(chatStore.getState().chat.inviteAccepted).toBe(false);
  await press(screen.getByText(/^No thanks/));
  await waitFor(() => expect(screen.queryByText('Open Choir in Grace')).toBeNull());
});

test('offers nothing on a wide screen', async () => {
  await showOffer(SizeClass.Large);
  expect(chatStore.getState().chat.inviteAccepted).toBe(false);
  expect(wasOffered()).toBe(false);
});
