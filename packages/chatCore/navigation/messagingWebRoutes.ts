import { getWebBasePath } from '~/kit/navigation/getWebBasePath';

/**
 * The values replace the parameters of the pattern, in their order. A parameter without a value stays, so
 * that a call without values returns the pattern for a router.
 */
const path =
  (pattern: string) =>
  (...values: (string | number)[]) => {
    const rest = [...values];
    const toPart = (name: string) => encodeURIComponent(rest.shift() ?? '') || name;
    return getWebBasePath() + pattern.replace(/:\w+/g, toPart);
  };

/** Paths in the web app of the chat. A `channelId` is the short id. */
export const messagingWebRoutes = {
  appKey: path(':appKey')(),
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
  catchall: '*',
};
