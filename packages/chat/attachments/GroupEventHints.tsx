import { useTranslation } from 'react-i18next';

import { KitBadge } from '~/kit/KitComponents';
import { CalloutBubble } from '~/kit/overlays/AnchoredCallout';

import { useGroupEventCallout } from './useGroupEventCallout';

/** Render these only where people can plan an event. */

/** Says for some weeks that people can plan events. */
export function NewBadge() {
  const { t } = useTranslation('badge');
  const { showGroupEventBadge } = useGroupEventCallout(false);
  return showGroupEventBadge ? <KitBadge size="l" color="blue" text={t('new')} /> : null;
}

/** Points once to the button behind which people plan events. */
export function GroupEventCallout() {
  const { t } = useTranslation('groups');
  const { showGroupEventCallout, setShowGroupEventCallout } = useGroupEventCallout(true);
  if (!showGroupEventCallout) return null;
  return (
    <CalloutBubble
      animate
      body={t('keepYourGroupConnectedWithEvents')}
      anchorX={1}
      anchorY={1}
      calloutWidth={320}
      calloutAbsolutePosition={{ right: 12, bottom: 68 }}
      anchorAbsolutePosition={{ bottom: -24, right: -2 }}
      dismiss={() => setShowGroupEventCallout(false)}
    />
  );
}
