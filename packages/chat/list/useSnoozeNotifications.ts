import debug from 'debug';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';

import { sbGetSnoozePeriod, sbSetSnoozePeriod } from '~/chatCore/sdk/messageFunctions';
import { userSelector } from '~/chatCore/store/chatSelectors';

const log = debug('umo:chat:hooks:useSnoozeNotifications');

interface SnoozePeriod {
  isSnoozeOn: boolean;
  /** In milliseconds. */
  endAt: number | null;
}

const noSnooze: SnoozePeriod = { isSnoozeOn: false, endAt: null };

/** Until when the chat service sends the user no notifications, and a function that changes it. */
export function useSnoozeNotifications() {
  const user = useSelector(userSelector);
  const [snoozePeriod, setPeriod] = useState(noSnooze);

  useEffect(() => {
    if (!user) return;
    sbGetSnoozePeriod().then(
      ({ isSnoozeOn, endTs }) =>
        setPeriod(
          isSnoozeOn && endTs && endTs > Date.now() ? { isSnoozeOn, endAt: endTs } : noSnooze,
        ),
      error => log('Failed to get the snooze period', error),
    );
  }, [user]);

  return {
    snoozePeriod,
    /** Silences the notifications for so many milliseconds. 0 turns them on again. */
    async snooze(duration: number) {
      const now = Date.now();
      const isOn = duration > 0;
      try {
        const { endTs } = await sbSetSnoozePeriod(isOn, now, now + duration);
        setPeriod(isOn && endTs ? { isSnoozeOn: true, endAt: endTs } : noSnooze);
      } catch (error) {
        log('Failed to set the snooze period', error);
      }
    },
  };
}
