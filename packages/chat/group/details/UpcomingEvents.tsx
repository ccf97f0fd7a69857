/*
 * Shows the events of a group that have not ended yet, under a heading that opens the full list.
 * It works in two stages: the group record, loaded by the parent, gives a calendar id, and only
 * with that id are the events requested. One status display covers both stages, so the user sees a
 * single loading or error state. The events are loaded again through useOnReturn.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useValidatedUserToken } from '~/auth/useValidatedUserToken';
import { getShortChannelUrl } from '~/chatCore/channelText';
import { NoUpcomingEvents } from '~/events/NoUpcomingEvents';
import { GroupEventListItems } from '~/groups/GroupEventListItems';
import { GroupsService } from '~/groups/services/GroupsService';
import type { useGroup } from '~/groups/useGroup';
import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { KitIcon, KitText, KitTouchable, LoadStatus } from '~/kit/KitComponents';
import { jsonOf } from '~/kit/loading/jsonOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { toQueryTime } from '~/kit/utilities/toQueryTime';

import { chatConstants } from '../../chatConstants';
import { useChatNavigation } from '../../navigation/useChatNavigation';

const { GROUP_EVENTS_LIST_SCREEN } = chatConstants;

interface UpcomingEventsProps {
  /**
   * The whole result of useGroup and not just its data, because its status is shown while the
   * events cannot load yet.
   */
  group: ReturnType<typeof useGroup>;
  channelUrl: string;
}

/** The next events of a group. */
export function UpcomingEvents({ group, channelUrl }: UpcomingEventsProps) {
  const { t } = useTranslation('groups');
  const { appKey } = useShellContext().app;
  const { getValidatedUserToken } = useValidatedUserToken();
  const chat = useChatNavigation();
  // Undefined while the group loads, and also for a loaded group that has no calendar.
  const calendarId = group.data?._embedded?.calendar?.id;

  // The key depends on the calendar id, so there is no key without one. The loader gets the id
  // back from the key as its second argument, which spares it a check for undefined.
  const events = useLoad(
    calendarId && ['group-events', calendarId],
    async ({ signal }, calendar) => {
      // The filter compares the end of an event and not its start, so one that has begun stays in
      // the list until it is over. Sorting by the end too puts the event that finishes first on
      // top.
      const response = await GroupsService.GetGroupEventList({
        token: await getValidatedUserToken(),
        filters: [
          ['app_key', appKey],
          ['calendar.id', calendar],
          ['status', 'published'],
          ['end_at', `>${toQueryTime()}`],
        ],
        sorts: ['end_at'],
        signal,
      });
      // A response without embedded events counts as an empty list and not as a failure.
      return jsonOf(response)._embedded?.events ?? [];
    },
    { keepsLast: false },
  );
  useOnReturn(events.reload);

  const openList = () =>
    chat.open(GROUP_EVENTS_LIST_SCREEN, { channelId: getShortChannelUrl(channelUrl) });
  // Chooses whose status to show. While the group is not ready, that is the group's own. A ready
  // group without a calendar also stays with the group: its status passes the check below, there
  // are no events, and NoUpcomingEvents appears instead of an endless wait.
  const load = group.status === 'ready' && calendarId ? events : group;
  return (
    <View style={styles.section}>
      <KitTouchable noRadius onPress={openList}>
        <View style={styles.heading}>
          <KitText bold fontSize={20} color={KitColors.N900}>
            {t('calendar')}
          </KitText>
          <KitIcon name="arrow-right" size={20} color={KitColors.N200} />
        </View>
      </KitTouchable>
      {load.status !== 'ready' ? (
        <LoadStatus load={load} />
      ) : events.data?.length ? (
        <GroupEventListItems events={events.data} openListEventModal={openList} />
      ) : (
        <NoUpcomingEvents />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.s, minHeight: 48 },
  section: {
    gap: KitSpacing.s,
    paddingTop: KitSpacing.l,
    borderTopWidth: 1,
    borderColor: KitColors.N100,
  },
});
