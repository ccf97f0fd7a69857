import type { ComponentProps } from 'react';

import { CALLOUT_KEY } from '~/kit/constants';
import { AnchoredCallout } from '~/kit/KitComponents';
import { usePreCheckEvent } from '~/preCheck/usePreCheckEvent';

import { useCallout } from './useCallout';
import { useIsOnMainScreen } from './useIsOnMainScreen';

type CalloutProps = Omit<ComponentProps<typeof AnchoredCallout>, 'dismiss'>;

/** Tells members once for each event that they can get a pass for its check-in. */
export default function PreCheckCallout(props: CalloutProps) {
  const { event, active } = usePreCheckEvent();
  if (!event || active.length) return null;
  return <ForEvent {...props} eventId={event.id} />;
}

function ForEvent({ eventId, ...props }: CalloutProps & { eventId: string }) {
  const { showCallout, dismissCallout } = useCallout(
    `${CALLOUT_KEY.ACCOUNT_MENU_BUTTON_PRECHECK_CALLOUT}${eventId}`,
  );
  // while the event was loading, people may have opened a page over the bar
  const isInFront = useIsOnMainScreen();
  return showCallout && isInFront && <AnchoredCallout {...props} dismiss={dismissCallout} />;
}
