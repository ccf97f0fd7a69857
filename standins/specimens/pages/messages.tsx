/*
 * Shows chat messages of many kinds without a chat service. When the module loads, it builds the
 * messages from short descriptions and fills the shared chat store with a signed-in user, a
 * channel and the app's settings. The page then renders each group of messages as a Specimen. Row
 * gives a message the context it needs and answers presses with a snack, while Page supplies the
 * store and the size class around everything.
 */
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import { ChatContext } from '~/chat/conversation/ChatContext';
import { Message } from '~/chat/conversation/rows/Message';
import type { GroupChannel, GroupMessage as Type, GroupUser } from '~/chatClient/GroupChannel';
import type { MessageData } from '~/chatCore/sdk/messageData';
import { storeChannel } from '~/chatCore/store/chatSlice';
import chatStore from '~/chatCore/store/chatStore';
import {
  resolveAuthSuccess,
  sendbirdLoginSuccess,
  setAppKey,
  setAppTitle,
} from '~/chatCore/store/systemSlice';
import { KitSnack } from '~/kit/KitComponents';
import { SizeClassContextProvider } from '~/kit/sizes/SizeClass';
import { createImageUrl, parseImageUrl } from '~/kit/utilities/images';

import { GroupMessage } from '../../chatSdk/GroupMessage';
import { Specimen } from '../Specimen';

/**
 * Both URL fields get the same value. Without a picture number, as for Lena, the ?? keeps them
 * strings if createImageUrl returns nothing.
 */
const person = (userId: string, nickname: string, picture?: number): GroupUser => {
  const profileUrl = createImageUrl(picture) ?? '';
  return { userId, nickname, profileUrl, plainProfileUrl: profileUrl };
};
const priya = person('priya-nair', 'Priya Nair', 21);
const lena = person('lena-fischer', 'Lena Fischer');
const evelyn = person('evelyn-hart', 'Evelyn Hart', 22);
const people = [priya, lena, evelyn, person('tom', 'Tom Ashworth'), person('sofia', 'Sofia Reyes')];

/**
 * Read once, so that all times on the page share one base: the messages are dated 3_600_000 ms, or
 * one hour, before it.
 */
const now = Date.now();
const picture = (width: number, height: number) => parseImageUrl(createImageUrl(7), width, height);

/**
 * Given to every message as its way to make requests, so an action that needs one fails. The
 * rejected promise is made at the call, not when the module loads, where it would go unhandled.
 */
const request = () => Promise.reject(new Error('This page has no chat service.'));

/**
 * Takes the fields of a message as optional, but data as an object instead of the string that a
 * message carries; message() does the conversion.
 */
interface Fields extends Omit<Partial<Type>, 'data'> {
  data?: MessageData;
  messageType?: 'file' | 'admin';
}

/**
 * Gives each message its own id, which the page uses as the React key. Ids follow the order of
 * creation, so prayer gets 1.
 */
let lastId = 0;
/**
 * Takes data out of the fields first, because the spread at the end would otherwise put the object
 * in place of the JSON string. For example, { isAnswered: true } becomes '{"isAnswered":true}',
 * and no data becomes '{}'. As the other fields are spread last, they replace the defaults, even
 * with undefined: that is how the admin messages lose Priya as their sender.
 */
const message = (customType: string, text: string, { data, ...fields }: Fields = {}) =>
  new GroupMessage(
    {
      messageId: ++lastId,
      customType,
      message: text,
      data: JSON.stringify(data ?? {}),
      createdAt: now - 3_600_000,
      channelUrl: 'families',
      sender: priya,
      ...fields,
    },
    request,
  );

/**
 * Kept in a constant because it is used three times: as a row of its own, for its id in the
 * message that answers it, and as the answeredPrayer of that message's row. It must be created
 * before groups.
 */
const prayer = message('prayer', 'Please pray for Emil. His surgery is tomorrow at eight.', {
  sender: lena,
  reactions: [{ key: '🙏', userIds: ['priya-nair', 'evelyn-hart', 'tom'] }],
});

/**
 * The event's own fields come last, and the spread is shallow. An event that passes _embedded
 * replaces the whole default, so the family camp has to repeat its group beside the images.
 */
const eventOf = (event: Record<string, unknown>) => ({
  data: {
    groupEvent: {
      id: '1',
      timezone: 'America/Denver',
      _embedded: { group: { id: '2' } },
      ...event,
    },
  },
});

/**
 * The keys are the titles of the specimens. The end of the page picks Texts[2] and Texts[4] by
 * position, so a message inserted before them changes what the reply quotes and what the preview
 * shows.
 */
const groups: Record<string, Type[]> = {
  Texts: [
    message('text', 'Welcome! Dinner is on *Thursday at six*, as always. Bring _anybody_.'),
    message('text', 'See grace.org/picnic, write to ann@grace.org or call (303) 555-0142.', {
      sender: lena,
    }),
    message('text', 'Thank you @Priya Nair, and @nobody', {
      sender: evelyn,
      mentionedUsers: [priya],
      reactions: [
        { key: '❤️', userIds: ['evelyn-hart', 'tom'] },
        { key: '😂', userIds: ['tom'] },
      ],
    }),
    message('text', '🎉🎂'),
    message('text', 'Who brings the salad?', {
      threadInfo: { replyCount: 12, lastRepliedAt: now - 90_000_000, mostRepliedUsers: people },
    }),
    message('text', 'javascript:alert.call//http is no page of ours', {
      sender: person('gary', 'Gary "<b>Very Long Name Indeed</b>" Stone of the Eastern Valley'),
    }),
  ],
  'From the church': [
    message(
      'announcement',
      'The car park is closed on Sunday. Please use the lot behind the school.',
      {
        messageType: 'admin',
        sender: undefined,
        data: { adminSenderName: 'Pastor Ann' },
      },
    ),
    message('announcement', 'Harvest festival: everybody is invited!', {
      messageType: 'admin',
      sender: undefined,
      data: { bannerImageUrl: picture(400, 96) },
    }),
    message('', 'Owen Hughes has joined the group.', { messageType: 'admin', sender: undefined }),
  ],
  'Pictures and files': [
    message('photo', '', { messageType: 'file', url: picture(300, 200), data: { ratio: '1.5' } }),
    message('photo', '', {
      messageType: 'file',
      url: picture(225, 300),
      data: { ratio: '0.75' },
      sendingStatus: 'pending',
      sender: evelyn,
    }),
    message('gif', 'Sent a GIF', { data: { uri: picture(300, 300), ratio: 'NaN' } }),
    message('file', '', {
      messageType: 'file',
      name: 'Packing list for the family camp.pdf',
      type: 'application/pdf',
      url: 'https://grace.org/list.pdf',
    }),
    message('file', '', {
      messageType: 'file',
      name: 'budget.csv',
      type: 'text/csv',
      sendingStatus: 'pending',
      sender: evelyn,
    }),
  ],
  'Decide and pray': [
    message('poll', 'Who brings the salad on Thursday?', {
      data: { options: ['I do!', 'I bring dessert', '', 'Surprise us'] },
      reactions: [
        { key: '{poll}-{0}', userIds: ['lena-fischer', 'evelyn-hart'] },
        { key: '{poll}-{3}', userIds: ['tom'] },
      ],
    }),
    message('poll', 'Shall we meet outside?', { data: { options: ['Yes', 'No'] }, sender: evelyn }),
    prayer,
    message('prayer', 'My father comes home from hospital.', { data: { isAnswered: true } }),
    message('prayer', 'He is awake and asks for ice cream!', {
      sender: lena,
      data: { answeredId: prayer.messageId },
    }),
  ],
  'Shared content': [
    message('bible', 'Sent a Bible passage', {
      data: { osis: 'Ps.23.1-Ps.23.6', versionId: 'KJV', displayReference: 'Psalm 23:1–6' },
    }),
    message('bible', 'Sent a Bible passage', { data: { osis: 'John.11.35', versionId: 'KJV' } }),
    message('media', 'Sent Media', {
      data: {
        id: 'the-long-table',
        title: 'The long table',
        speaker: 'Marcus Bell',
        image: createImageUrl(5),
      },
    }),
    message(
      'groupevent',
      '',
      eventOf({
        title: 'Family camp',
        start_at: '2040-07-01T15:00:00Z',
        event_duration: 90,
        _embedded: { group: { id: '2' }, images: [{ id: '9' }] },
      }),
    ),
    message(
      'groupevent',
      '',
      eventOf({ title: 'Harvest day', start_at: '2024-09-01T06:00:00Z', all_day: true }),
    ),
    message('video', 'A kind of message from the future'),
  ],
};

const reply = message('text', 'Yes, with cucumbers', {
  sender: lena,
  data: { replyId: 5, sentToChannel: true, inChannel: true },
});

const channel = { url: 'families', customType: 'group', myRole: 'none', members: people };
// These dispatches run on import, before any row renders. Evelyn becomes the signed-in user, so
// the messages she sends, among them the pending ones, are the user's own.
chatStore.dispatch(sendbirdLoginSuccess(evelyn));
chatStore.dispatch(
  resolveAuthSuccess({
    userId: evelyn.userId,
    userToken: '',
    canCreateDirectMessage: true,
    canCreateChannels: true,
  }),
);
// The channel has only the four fields set above, hence the cast through unknown. Code that reads
// another field of it gets undefined.
chatStore.dispatch(storeChannel(channel as unknown as GroupChannel));
chatStore.dispatch(setAppTitle('Grace Church'));
chatStore.dispatch(setAppKey('grace'));

/**
 * Spreads its props into the context, so repliedMessage and answeredPrayer reach the message that
 * way, while the message itself is also passed as a prop. The handlers only name what was pressed.
 */
const Row = (props: { message: Type; repliedMessage?: Type; answeredPrayer?: Type }) => (
  <ChatContext
    value={{
      ...props,
      handleSelectingMessage: () => KitSnack.show(`Menu of “${props.message.message}”`),
      handleSelectingReaction: (_, key) => KitSnack.show(`People who reacted with ${key}`),
      handleSelectingUser: ({ nickname }) => KitSnack.show(`Menu of ${nickname}`),
    }}>
    <Message message={props.message} />
  </ChatContext>
);

/**
 * Also wraps the preview at the end of the page, which is rendered without a Row and so has no
 * ChatContext from here.
 */
const Page = ({ children }: { children: ReactNode }) => (
  <Provider store={chatStore}>
    <SizeClassContextProvider>{children}</SizeClassContextProvider>
  </Provider>
);

/**
 * The data of a message is a JSON string here, so includes looks for the field's name in that
 * text. In these groups only the message 'He is awake and asks for ice cream!' matches and gets
 * the prayer.
 */
export default function MessagesPage() {
  return (
    <Page>
      {Object.entries(groups).map(([title, messages]) => (
        <Specimen key={title} title={title}>
          {messages.map(one => (
            <Row
              key={one.messageId}
              message={one}
              answeredPrayer={one.data.includes('answeredId') ? prayer : undefined}
            />
          ))}
        </Specimen>
      ))}
      <Specimen title="A reply that was also sent to the channel">
        <Row message={reply} repliedMessage={groups.Texts[4]} />
      </Specimen>
      <Specimen title="A preview, which can’t be pressed">
        <Message disabled showDate showReactions={false} message={groups.Texts[2]} />
      </Specimen>
    </Page>
  );
}
