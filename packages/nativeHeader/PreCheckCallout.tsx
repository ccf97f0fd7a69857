import { type ComponentProps, useEffect, useState } from 'react';

import { CALLOUT_KEY } from '~/kit/constants';
import { hostPlatform } from '~/kit/host';
import { AnchoredCallout } from '~/kit/KitComponents';
import { isOnMainScreen } from '~/kit/NativeHelpers';
import { usePreCheck } from '~/preCheck/usePreCheck';

import { useCallout } from './useCallout';

type CalloutProps = Omit<ComponentProps<typeof AnchoredCallout>, 'dismiss'>;

/** Tells members once for each event that they can get a pass for its check-in. */
export default function PreCheckCallout(props: CalloutProps) {
  const preCheck = usePreCheck();
  if (!preCheck?.event || preCheck.active.length) return null;
  return <ForEvent {...props} eventId={preCheck.event.id} />;
}

function ForEvent({ eventId, ...props }: CalloutProps & { eventId: string }) {
  const { showCallout, dismissCallout } = useCallout(
    `${CALLOUT_KEY.ACCOUNT_MENU_BUTTON_PRECHECK_CALLOUT}${eventId}`,
  );
  const [isInFront, setInFront] = useState(false);
  useEffect(() => {
    // while the event was loading, people may have opened a page over the bar
    void isOnMainScreen()
      .catch(() => hostPlatform !== 'android')
      .then(setInFront);
  }, []);
  return showCallout && isInFront && <AnchoredCallout {...props} dismiss={dismissCallout} />;
}
