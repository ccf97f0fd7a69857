/*
 * Opens a group event in one of two ways, chosen by the host platform. On the web it builds an
 * address from the ids and options and hands it to the browser helper; elsewhere it dispatches a
 * modal action to the groups module.
 */
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { getEnvironment } from '~/kit/environment';
import { hostPlatform } from '~/kit/host';
import { dispatchAction } from '~/kit/NativeHelpers';
import { openAddress } from '~/kit/openAddress';

import { GroupsModuleCommandName } from './groupsConstants';

export interface GroupEventPage {
  groupId: string;
  eventId: string;
  appKey: string;
  /** Also opens the attendance. */
  takeAttendance?: boolean;
  /** Web: replaces the current page in the history. */
  replace?: boolean;
  /** Web: where the back button of the event leads. */
  referrer?: 'chat' | 'calendar';
}

/** Opens the page of a group event. */
export function navigateToGroupEvent({
  groupId,
  eventId,
  appKey,
  takeAttendance = false,
  replace = false,
  referrer,
}: GroupEventPage) {
  if (hostPlatform === 'web') {
    // Each part is encoded by itself, so a slash or question mark inside an id can't change the
    // path.
    const path = [appKey, 'groups', groupId, 'events', eventId].map(encodeURIComponent).join('/');
    const query = new URLSearchParams({
      ...(takeAttendance && { take_attendance: 'true' }),
      ...(referrer && { r: referrer }),
    }).toString();
    // With attendance and the referrer "chat", the query is `?take_attendance=true&r=chat`. With
    // neither, it is empty and the question mark is left out too.
    const address = `${getEnvironment().host}/${path}${query && `?${query}`}`;
    return void openAddress(address, { replacePage: replace });
  }
  const { NAVIGATE_GROUP_EVENT, NAVIGATE_GROUP_EVENT_TAKE_ATTENDANCE } = GroupsModuleCommandName;
  dispatchAction({
    handler: 'groups',
    authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
    presentationStyle: 'modal',
    moduleCommand: {
      name: takeAttendance ? NAVIGATE_GROUP_EVENT_TAKE_ATTENDANCE : NAVIGATE_GROUP_EVENT,
      group_id: groupId,
      event_id: eventId,
      require_login: true,
      ...(takeAttendance && { take_attendance: true }),
    },
  });
}
