import type { GroupChannel, GroupMessage } from '~/chatClient/GroupChannel';
import { MessageType } from '~/chatCore/messagingEnums';
import { sbGetGroupChannel } from '~/chatCore/sdk/channelFunctions';
import { readMessageData } from '~/chatCore/sdk/messageData';
import {
  sbCreatePreviousMessageListQuery,
  sbDeleteMessage,
  sbGetMessageList,
  waitForSendbirdConnection,
} from '~/chatCore/sdk/messageFunctions';
import chatStore from '~/chatCore/store/chatStore';
import { sendEventMessage, updateEventMessage } from '~/chatCore/store/messageActions';
import { logError } from '~/kit/crashReporter';
import i18n from '~/kit/i18n';
import { within } from '~/kit/utilities/within';

import { loadGroupChannel } from '../detail/groupLoaders';
import type { GroupEvent } from '../groupEventRecords';
import { GroupsService } from '../services/GroupsService';
import type { SavedGroupEvent } from './saveGroupEvent';

/**
 * The messages that show an event in the conversation of its group. That may not be the open one, and
 * the root "Groups" has none.
 */

const { t } = i18n;

/** The page of an event stays open no longer than this for the chat. */
const chatMs = 5000;

/** Waits for a change of cards. When people leave the page, its connection to the chat ends. */
export const waitForCards = (change: Promise<void>) => within(chatMs, change.catch(logError));

type Request = Omit<Parameters<typeof loadGroupChannel>[0], 'groupId'>;

async function openChannel(event: GroupEvent, request: Request): Promise<GroupChannel> {
  const groupId = event._embedded?.group?.id;
  const found = groupId ? await loadGroupChannel({ ...request, groupId }) : null;
  if (!found) throw new Error('The group has no conversation');
  await waitForSendbirdConnection();
  return sbGetGroupChannel(found.id);
}

interface Card {
  message: GroupMessage;
  event: GroupEvent;
}

const pageSize = 100;
const seriesOf = (event?: GroupEvent) => event?._embedded?.['repeating-event']?.id;

/** The cards of an event, and of all other dates of its series. */
async function findCards(channel: GroupChannel, events: readonly GroupEvent[]): Promise<Card[]> {
  const ids = events.flatMap(event => [event.id, seriesOf(event)]).filter(Boolean);
  const query = sbCreatePreviousMessageListQuery(channel, pageSize, [MessageType.GroupEvent]);
  const cards: Card[] = [];
  while (query?.hasNext) {
    for (const message of await sbGetMessageList(query)) {
      const event = readMessageData(message).groupEvent as GroupEvent | undefined;
      if (event && (ids.includes(event.id) || ids.includes(seriesOf(event))))
        cards.push({ message, event });
    }
  }
  return cards;
}

const sendCard = (channel: GroupChannel, event: GroupEvent, text: string) =>
  chatStore.dispatch(sendEventMessage(channel, { groupEvent: { ...event } }, text));

async function changeCard(channel: GroupChannel, { message }: Card, event: GroupEvent) {
  const data = { ...readMessageData(message), groupEvent: { ...event } };
  if (await chatStore.dispatch(updateEventMessage(channel, message.messageId, data))) return;
  // only its sender can change a message, so the card of another manager is replaced
  if (await sendCard(channel, event, message.message)) await sbDeleteMessage(channel, message);
}

/** Shares the event as it is by now. Resolves to whether the card was sent. */
export async function shareEvent({ id }: GroupEvent, request: Request) {
  const { body: event } = await GroupsService.GetGroupEvent({ id, token: request.token });
  if (!event?.id) return false;
  const channel = await openChannel(event, request);
  return sendCard(channel, event, t('groups:eventShared'));
}

/** Brings the cards in line with a saved event. An event without a card gets one. */
export async function updateCards(
  { event, dates = [] }: SavedGroupEvent,
  before: GroupEvent | undefined,
  request: Request,
) {
  const channel = await openChannel(event, request);
  let hasCard = false;
  for (const card of await findCards(channel, before ? [event, before] : [event])) {
    const { message, event: shown } = card;
    const isReplaced = shown.id === event.id || shown.id === before?.id;
    const fresh = dates.find(({ id }) => id === shown.id) ?? (isReplaced ? event : undefined);
    if (fresh) {
      await changeCard(channel, card, fresh);
      hasCard = true;
    } else await sbDeleteMessage(channel, message); // this date is no longer in the series
  }
  if (!hasCard) await sendCard(channel, event, t('groups:eventCreated'));
}

/** Removes the cards of a deleted event. */
export async function deleteCards(event: GroupEvent, isAll: boolean, request: Request) {
  const channel = await openChannel(event, request);
  for (const { message, event: shown } of await findCards(channel, [event]))
    if (isAll || shown.id === event.id) await sbDeleteMessage(channel, message);
}
