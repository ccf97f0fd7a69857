/*
 * Shows one gift as a row with its amount, a line of details and a badge if it failed; pressing it
 * opens the gift's page under the church's path.
 */
import { useTranslation } from 'react-i18next';

import { dateFormats, dateFormatter } from '~/kit/dates';
import { KitBadge } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';

import { useTimeZone } from '../hooks/useTimeZone';
import { buildWebRoutes } from '../Routes';
import type { Donation } from '../services/donationRecords';
import { AccountRow } from './AccountRow';
import { useFormatGift } from './useFormatGift';

interface GiftRowProps {
  gift: Donation;
  /** Shows the name of the first fund before the date, instead of the date and the number of funds. */
  isShort?: boolean;
}

/** A gift of the history. Opens its details. */
export function GiftRow({ gift, isShort }: GiftRowProps) {
  const { t } = useTranslation('giving');
  const { url } = useShellContext();
  const router = useRouter();
  const timeZone = useTimeZone();
  const formatGift = useFormatGift();
  const { id, total_amount, auth_date, designations = [], status, _embedded } = gift;
  // Counts the designations and not the embedded funds, of which just the first name is used.
  const count = designations.length;
  const fund = _embedded?.funds?.[0]?.name;
  const date = dateFormatter(auth_date, dateFormats.shortDay, timeZone);
  // With three designations the long form has the date and the count of 3; with one or none it has
  // the fund's name instead. The short form names the first fund even if there are more. Missing
  // parts are dropped before joining.
  const details = isShort ? [fund, date] : [date, count > 1 ? t('countFunds', { count }) : fund];
  return (
    <AccountRow
      title={formatGift(total_amount)}
      subtitle={details.filter(Boolean).join(' • ')}
      rightElement={status === 'failed' && <KitBadge color="red" text={status} />}
      onPress={() => router.push(buildWebRoutes(url.customPath).giftDetails(id))}
      testID="gift"
    />
  );
}
