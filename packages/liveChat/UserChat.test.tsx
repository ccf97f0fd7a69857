/*
 * Walks an operator through removing somebody, including a cancelled attempt, on both screen
 * sizes. The channel and the panel are mocks that share the list of people, and the ban stays
 * pending until the test finishes it, which lets the test look at the list in between.
 */
import { useEffect } from 'react';

import { act, press, screen, show, waitFor } from '#test';

import type { ChatChannel, ChatUser } from '~/chatClient/ChatClient';
import { hostPlatform } from '~/kit/host';

import { UserChat } from './UserChat';

const user = (nickname: string): ChatUser => ({ userId: nickname, nickname, plainProfileUrl: '' });
/**
 * The mocked query reads this at each call, so a reload after the ban sees the shorter list.
 */
let people: ChatUser[];
let finishBan: () => void;

const mockChannel: ChatChannel = {
  url: 'sunday',
  participantCount: 2,
  refresh: async () => mockChannel,
  isOperator: id => id === 'Marcus',
  createParticipantListQuery: () => ({ hasNext: false, next: async () => people }),
  // Resolves only through finishBan, which removes the person first, so the reload that follows
  // can't fetch the old list.
  banUserWithUserId: id =>
    new Promise<void>(resolve => {
      finishBan = () => {
        people = people.filter(({ userId }) => userId !== id);
        resolve();
      };
    }),
} as Partial<ChatChannel> as ChatChannel;

// Jest lifts this call above the imports and lets the factory use outer variables only if their
// names start with "mock", as mockChannel does.
jest.mock('./LiveChatPanel', () => ({
  LiveChatPanel: function MockPanel(props: Record<string, (value: unknown) => void>) {
    // Does on mount what the real panel does on entering a room and on a press on the header:
    // hands over the channel, grants the role and opens the list.
    useEffect(() => {
      props.onSaveOpenChannel(mockChannel);
      props.setIsCurrentUserOperator(true);
      props.toggleParticipantsListModal(true);
      // eslint-disable-next-line react-hooks/exhaustive-deps
    }, []);
    return null;
  },
}));

/** How many of React Native's modals are open. iOS refuses a second one. */
const countModals = () =>
  hostPlatform === 'ios'
    ? (screen as any).container.queryAll(({ type }: { type: string }) => type === 'Modal').length
    : 1;

async function pressButton(name: string) {
  await press(await screen.findByRole('button', { name }));
  // After each step exactly one modal may be left; on other platforms than iOS, countModals gives
  // 1 and the check always passes.
  expect(countModals()).toBe(1);
}

test.each([
  ['small', true],
  ['large', false],
])('an operator removes somebody, who leaves the list, on a %s screen', async (_, isSmall) => {
  people = [user('Marcus'), user('Gary')];
  await show(<UserChat isSmall={isSmall} />);
  await pressButton('More actions: Gary');
  await pressButton('Remove from chat');
  // Cancelling must lead back to the list, or the next step would find no button for Gary.
  await pressButton('No, cancel');
  await pressButton('More actions: Gary');
  await pressButton('Remove from chat');
  await pressButton('Yes, remove');
  // the list is back before the service has answered
  await screen.findByRole('button', { name: 'More actions: Gary' });
  await act(async () => finishBan());
  await waitFor(() => expect(screen.queryByText('Gary')).toBeNull());
  screen.getByText('Marcus');
  expect(countModals()).toBe(1);
});
