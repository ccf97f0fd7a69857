/*
 * Turns a pending invitation into a list row with a person icon, which can't be pressed. The
 * elapsed time is worked out while rendering, so it moves on only when the row renders again.
 */
import { useTranslation } from 'react-i18next';

import { inviteTimeSince } from '~/chatCore/channelText';
import type { PendingInvite } from '~/chatCore/store/records';
import { getMsecUTC } from '~/kit/dates';
import { KitIconCircle, KitListItem } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

const maxLength = 30;

/**
 * A title of 30 characters stays whole; one of 31 becomes its first 27 and three dots.
 */
const shorten = (title: string) =>
  title.length > maxLength ? `${title.slice(0, maxLength - 3)}...` : title;

/** An open invitation: the number or address it was sent to, and when. */
export function InvitedListRow({ invited }: { invited: PendingInvite }) {
  const { t } = useTranslation('messaging');
  return (
    <KitListItem
      title={shorten(invited.title)}
      subtitle={t('invitedWhen', { time: inviteTimeSince(getMsecUTC(invited.timestamp)) })}
      ImageComponent={
        <KitIconCircle
          name="person"
          circleSize={36}
          color={KitColors.N500}
          backgroundColor={KitColors.N100}
        />
      }
    />
  );
}
