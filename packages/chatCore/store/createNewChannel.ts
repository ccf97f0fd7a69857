import debug from 'debug';

import type { GroupChannel, GroupUser } from '~/chatClient/GroupChannel';
import { mayBeDone } from '~/service/ServiceResponse';

import type { ChannelType } from '../messagingEnums';
import {
  sbCreateGroupChannelListQuery,
  sbGetGroupChannel,
  sbGetGroupChannelList,
} from '../sdk/channelFunctions';
import { chatClient, forThisUser } from '../sdk/userFunctions';
import { ChatService, isSuccess } from '../service/ChatService';
import { addChannelToChannelList } from './channelActions';
import type { ChatThunk } from './chatStore';

const log = debug('umo:chat:store:channelActions');

interface Creation {
  request: {
    custom_type: `${ChannelType}`;
    name: string;
    members: readonly { user_id: string }[];
    [field: string]: unknown;
  };
  /** The user's channels from before, if they were loaded. */
  known?: readonly GroupChannel[];
}

/** The last creation without a clear response. The service may have created the channel. */
let unclearCreation: Creation | undefined;

/** The user may be missing in a request, but is in each channel that it creates. */
const othersOf = (userIds: string[]) =>
  JSON.stringify(userIds.filter(id => id !== chatClient()?.currentUser?.userId).sort());

/** The url of the channel that an unclear creation has made. Rejects if the service can't tell. */
async function findCreated({ request, known }: Creation) {
  if (!known) return undefined;
  const query = sbCreateGroupChannelListQuery();
  if (!query) throw new Error('Not connected');
  const urls = new Set(known.map(({ url }) => url));
  const channels = await forThisUser(sbGetGroupChannelList(query));
  const requested = othersOf(request.members.map(member => member.user_id));
  // all direct conversations have the same name: only the people tell them apart
  const hasRequestedPeople = ({ members }: GroupChannel) =>
    othersOf(members.map(({ userId }) => userId)) === requested;
  const isCreated = (channel: GroupChannel) =>
    channel.name === request.name &&
    channel.customType === request.custom_type &&
    !urls.has(channel.url) &&
    hasRequestedPeople(channel);
  return channels.find(isCreated)?.url;
}

/** Resolves to the url of the new channel. */
async function create(creation: Creation): Promise<string> {
  const result = await forThisUser(ChatService.post('channels', creation.request));
  if (isSuccess(result)) return result.data.id;
  if (mayBeDone(result)) {
    unclearCreation = creation;
    const url = await findCreated(creation);
    if (url) return url;
  }
  throw new Error(result.message ?? `Status ${result.status}`);
}

/**
 * Creates a private channel. Resolves to it, or to nothing if it could not be created. Another attempt
 * after a lost response doesn't create it twice. A new channel that can't be loaded yet has only a url.
 */
export const createNewChannel =
  (
    customType: `${ChannelType}`,
    name: string,
    members: readonly Pick<GroupUser, 'userId'>[],
  ): ChatThunk<Promise<GroupChannel | Pick<GroupChannel, 'url'> | undefined>> =>
  async (dispatch, getState) => {
    const { appKey, user, channelsList } = getState().system;
    const request = {
      custom_type: customType,
      is_public: false,
      name,
      app_key: appKey,
      operators: [{ user_id: user?.userId }],
      members: members.map(({ userId }) => ({ user_id: userId })),
    };
    const isRepeated = JSON.stringify(unclearCreation?.request) === JSON.stringify(request);
    const last = isRepeated ? unclearCreation : undefined;
    try {
      const url =
        (last && (await findCreated(last))) ??
        (await create(last ?? { request, known: channelsList ?? undefined }));
      unclearCreation = undefined;
      const channel = await sbGetGroupChannel(url).catch(() => undefined);
      if (channel) dispatch(addChannelToChannelList(channel));
      return channel ?? { url };
    } catch (error) {
      log('Could not create channel: ', error);
      return undefined;
    }
  };
