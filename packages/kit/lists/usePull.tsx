import { useState } from 'react';

import { KitRefreshControl } from './KitRefreshControl';

/** Loads a page again when people pull it down. Pass the result on as `refreshControl`. */
export function usePull(refresh: () => Promise<unknown>) {
  const [isPulled, setPulled] = useState(false);

  async function pull() {
    setPulled(true);
    await refresh();
    setPulled(false);
  }
  return <KitRefreshControl refreshing={isPulled} onRefresh={pull} />;
}
