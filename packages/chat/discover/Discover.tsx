import { useIsFocused } from '@react-navigation/native';
import { Suspense } from 'react';

import { KitLoader } from '~/kit/KitComponents';
import { loadOnUse } from '~/kit/loadOnUse';
import { ScreenVisibilityContext, useScreenVisibility } from '~/kit/ScreenVisibility';

const Groups = loadOnUse(async () => ({ default: (await import('~/groups/Groups')).Groups }));

/** The groups of the church, where people find conversations to join. */
export function Discover() {
  const isVisible = useScreenVisibility();
  const isFocused = useIsFocused();
  return (
    // the groups have a navigator of their own, which doesn't know what covers it
    <ScreenVisibilityContext value={isVisible && isFocused}>
      <Suspense fallback={<KitLoader />}>
        <Groups enableLinking={false} />
      </Suspense>
    </ScreenVisibilityContext>
  );
}
