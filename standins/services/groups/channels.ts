import { type GroupChannel, memberOf, urlPrefix } from '../chat/groups.ts';
import { HttpError } from '../http/http-error.ts';
import type { ServiceRequest } from '../http/service.ts';

/** The group of a chat channel. Every group channel has one, from its creation. */
export const groupIdOf = ({ id, custom_type, resource_uuid }: GroupChannel) =>
  custom_type === 'group' ? (resource_uuid ?? id.replace(urlPrefix, '')) : undefined;

export function channelOf({ chat }: Pick<ServiceRequest, 'chat'>, id: string): GroupChannel {
  const channel = chat.groups.channels.find(one => groupIdOf(one) === id);
  if (!channel) throw new HttpError(404, `There is no group "${id}".`);
  return channel;
}

/** Whether the caller sees what happens in a group. Private groups show it only to their members. */
export function isReader({ chat, caller }: ServiceRequest, id: string): boolean {
  const channel = chat.groups.channels.find(one => groupIdOf(one) === id);
  return Boolean(channel?.is_public || (channel && memberOf(channel, caller?.sub ?? '')));
}

export const isManager = (channel: GroupChannel, user = '') =>
  memberOf(channel, user)?.role === 'operator';

/** The channel of a group, if the user manages it. */
export function managedChannel(request: ServiceRequest, id: string): GroupChannel {
  const channel = channelOf(request, id);
  if (!isManager(channel, request.caller?.sub))
    throw new HttpError(403, 'Only the managers of the group can do this.');
  return channel;
}
