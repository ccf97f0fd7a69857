import { useEffect, useState } from 'react';

import { getAppLaunchCount } from '~/kit/NativeHelpers';
import { getStoredItem } from '~/kit/storage';

/** Whether this is the first start of the app and nobody has seen the tour. At first undefined. */
export function useIsTourDue() {
  const [isDue, setDue] = useState<boolean>();
  useEffect(() => {
    async function read() {
      const launches = await getAppLaunchCount().catch(() => 0);
      setDue(launches <= 1 && !(await getStoredItem('seen-search-tour')));
    }
    void read();
  }, []);
  return isDue;
}
