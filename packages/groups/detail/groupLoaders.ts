import { chatServiceResources } from '~/chatClient/chatServiceResources';
import { ChatService, isSuccess } from '~/chatCore/service/ChatService';
import { LoadError } from '~/kit/loading/bodyOf';
import { jsonOf } from '~/kit/loading/jsonOf';

import type { EndUserProfile, JoinRequest } from '../groupRecords';
import { GroupsService } from '../services/GroupsService';

/** What the page of a group loads for signed-in people. Each function returns the data or throws. */

interface Request {
  groupId: string;
  appKey: string;
  token: string;
}

/** The user's latest request to join a group. */
export async function loadJoinRequest(
  request: Request & { signal?: AbortSignal },
): Promise<JoinRequest | null> {
  const answer = jsonOf(await GroupsService.GetJoinRequest(request));
  return answer._embedded?.['join-requests']?.at(-1) ?? null;
}

interface GroupChannel {
  /** The full url of the channel. */
  id: string;
}

async function readList<Resource>(
  resource: 'channels' | 'channel-invites',
  filters: [string, string][],
  { appKey, token }: Request,
): Promise<Resource[]> {
  const all: [string, string][] = [['app_key', appKey], ...filters];
  const result = await ChatService.getFiltered(resource, all, appKey, token);
  const { status, isFromNetwork } = result;
  if (!isSuccess(result)) throw new LoadError({ status, isFromNetwork, data: null });
  return result.data?.[resource] ?? [];
}

/** The conversation of a group. */
export async function loadGroupChannel(request: Request): Promise<GroupChannel | null> {
  const filters: [string, string][] = [
    ['custom_type', 'group'],
    ['resource_uuid', request.groupId],
  ];
  return (await readList<GroupChannel>('channels', filters, request))[0] ?? null;
}

interface Invite {
  id: string;
  /** The e-mail address or phone number that the invitation was sent to. */
  message_endpoint?: string;
}

/** People write numbers with and without the country code. */
const digitsOf = (number = '') => number.replace(/\D/g, '').slice(-10);

/** The one among a group's invitations that was sent to this person. */
export const findOwnInvite = (invites: readonly Invite[], { email, phone }: EndUserProfile) =>
  invites.find(({ message_endpoint: address = '' }) =>
    address.includes('@')
      ? address.trim().toLowerCase() === email?.trim().toLowerCase()
      : digitsOf(address) !== '' && digitsOf(address) === digitsOf(phone),
  );

/** The id of the open invitation that was sent to a person. */
export async function loadInvitation(
  profile: EndUserProfile,
  request: Request,
): Promise<string | null> {
  const [channel] = await Promise.all([
    loadGroupChannel(request),
    chatServiceResources.createChatSessionV2(request), // the service needs it once
  ]);
  if (!channel) return null;
  const filters: [string, string][] = [
    ['chat_client_channel_id', channel.id],
    ['accepted_at', 'null'],
  ];
  const invites = await readList<Invite>('channel-invites', filters, request);
  return findOwnInvite(invites, profile)?.id ?? null;
}
