import { useEffect, useState } from 'react';

import { logError } from '~/kit/crashReporter';
import { getStoredItem, setStoredItem } from '~/kit/storage';

const badgeDays = 60;

function isBadgeDue(since: string) {
  const end = new Date(since);
  end.setDate(end.getDate() + badgeDays);
  return Date.now() <= end.getTime();
}

/**
 * Whether to introduce the events of groups: once with a callout, and for 60 days with a badge. The days
 * begin with the first call on a device, so call this only where people can create an event.
 */
export function useGroupEventCallout(isManager: boolean) {
  const [showGroupEventCallout, setShowGroupEventCallout] = useState(false);
  const [showGroupEventBadge, setShowGroupEventBadge] = useState(false);

  useEffect(() => {
    async function readStorage() {
      if (isManager && !(await getStoredItem('showGroupEventCallout'))) {
        await setStoredItem('showGroupEventCallout', 'true');
        setShowGroupEventCallout(true);
      }
      const since = await getStoredItem('showGroupEventBadgeDate');
      if (!since) await setStoredItem('showGroupEventBadgeDate', new Date().toISOString());
      setShowGroupEventBadge(!since || isBadgeDue(since));
    }
    readStorage().catch(logError);
  }, [isManager]);

  return {
    showGroupEventCallout,
    showGroupEventBadge,
    setShowGroupEventCallout,
    setShowGroupEventBadge,
  };
}
