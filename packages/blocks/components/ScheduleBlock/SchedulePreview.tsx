/*
 * Chooses between an empty message, a loader and the list, and counts the open requests for the
 * badge. The data comes from useAssignments and is an empty list until something is loaded. The
 * section title and the button below the rows open the same schedule screen.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { NoUpcomingEvents } from '~/events/NoUpcomingEvents';
import { dispatch } from '~/kit/dispatch';
import { KitLoader, KitSection } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';

import { ScheduleListItems } from './ScheduleListItems';
import { useAssignments } from './useAssignments';

/** The next two assignments, the number of open requests, and a button for the whole schedule. */
export function SchedulePreview() {
  const { t } = useTranslation('schedule');
  const { user: accessToken } = useShellContext().tokens;
  const { status, data = [] } = useAssignments();

  // Counts in the whole list, not just in the two rows shown, so the badge can say 5 requests
  // above two events.
  const pending = data.filter(assignment => assignment.confirmation_status === 'unknown').length;
  const count = pending > 9 ? '9+' : pending;
  const badge = pending ? `${count} ${t(pending === 1 ? 'request' : 'requests')}` : undefined;
  // An empty list means no events only once the status is ready; during a load or after a failure
  // it is empty too. The token check comes first, so nobody waits for a loader when signed out.
  const isEmpty = !accessToken || (status === 'ready' && !data.length);
  return (
    <KitSection title={t('headerTitle')} badge={badge} onPress={showSchedule}>
      <View style={styles.rows}>
        {isEmpty ? (
          <NoUpcomingEvents />
        ) : status === 'loading' ? (
          <KitLoader small delay={500} style={styles.loader} />
        ) : (
          <ScheduleListItems
            accessToken={accessToken}
            assignments={data.slice(0, 2)}
            onMore={showSchedule}
          />
        )}
      </View>
    </KitSection>
  );
}

/**
 * Both press handlers share this function, and void keeps them from returning the result of
 * dispatch.
 */
const showSchedule = () => void dispatch({ handler: 'schedule', theme: 'light' });

const styles = StyleSheet.create({
  rows: { marginHorizontal: KitSpacing.l },
  loader: { height: 78 },
});
