import { getWebBasePath } from '~/kit/navigation/getWebBasePath';

/** The values replace the parameters of the pattern, in their order. */
const path =
  (pattern: string) =>
  (...values: (string | number)[]) => {
    const rest = [...values];
    const encoded = pattern.replace(/:\w+/g, () => encodeURIComponent(rest.shift() ?? ''));
    return getWebBasePath() + encoded;
  };

/** Paths in the web app of the chat. A `channelId` is the short id. */
export const messagingWebRoutes = {
  channels: path(':appKey/channels'),
  channelScreen: path(':appKey/channels/:channelId'),
  channelDetails: path(':appKey/channels/:channelId/details'),
  groupEventsList: path(':appKey/channels/:channelId/events'),
  prayerScreen: path(':appKey/channels/:channelId/prayers'),
  threadScreen: path(':appKey/channels/:channelId/threads/:parentMessageId'),
  joinRequests: path(':appKey/channels/join-requests'),
  discover: path(':appKey/channels/discover'),
  groups: path(':appKey/groups'),
  groupEvent: path(':appKey/groups/:groupId/events/:eventId'),
  groupEventTakeEventAttendance: path(
    ':appKey/groups/:groupId/events/:eventId?take_attendance=true',
  ),
  account: path(':appKey/account'),
  acceptInvite: path(':appKey/accept/:invitePayload'),
};
