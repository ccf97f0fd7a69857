import { useEffect, useState } from 'react';

import { getPlayId } from './analytics/playerAnalytics';

/** The id that ties the analytics of one player together. Undefined until it is known. */
export function usePlayId() {
  const [playId, setPlayId] = useState<string>();
  useEffect(() => {
    void getPlayId().then(setPlayId);
  }, []);
  return playId;
}
