/*
 * Loads one pledge by its id and shows how far it has been fulfilled. PledgeDetailsScreen picks
 * the id and handles loading, and PledgeDetails is rendered only once there is data, so it can
 * read the pledge without checks for a missing record. The body goes from the progress bar to the
 * pledged total, then to the recurring gifts and the way to give more, and last to the past gifts.
 * Each press leaves through useGivingPages, because the target pages open differently on the web
 * and on a phone.
 */
import { useTranslation } from 'react-i18next';

import { dateFormats, dateFormatter } from '~/kit/dates';
import { KitListItem, LoadStatus } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { KitColors } from '~/kit/tokens';

import { AccountPage } from '../account/AccountPage';
import { AccountRow } from '../account/AccountRow';
import { AccountSection } from '../account/AccountSection';
import { AddRow } from '../account/AddRow';
import { RowIcon } from '../account/RowIcon';
import { getFrequencyFromRRule, useFrequencies } from '../frequencies';
import { useTimeZone } from '../hooks/useTimeZone';
import { formatCurrency } from '../money';
import type { Money } from '../services/donationRecords';
import { Bar, BarSegment } from './Bar';
import { useGivingPages } from './useGivingPages';
import { usePledgeDetails } from './usePledgeDetails';

/**
 * Money that is missing, or lacks a part, is shown as zero or in USD, so a pledge without gifts
 * still gets a label. Values are in cents here: 2500 stands for 25 dollars.
 */
const format = ({ value, currency }: Partial<Money> = {}) =>
  formatCurrency(value ?? 0, currency ?? 'USD', true, true);

/** One pledge: how much was given towards it, and the gifts. */
export function PledgeDetailsScreen(props: { id?: string }) {
  const { t } = useTranslation(['giving']);
  const { params } = useRouter<{ id: string }>();
  // The id from the props wins, as the app's route passes it. Without it the id comes from the
  // page's address.
  const load = usePledgeDetails(props.id ?? params.id);
  return (
    <AccountPage title={t('pageTitlePledge')} heading={t('pageTitlePledge')}>
      <LoadStatus load={load} />
      {load.data && <PledgeDetails {...load.data} />}
    </AccountPage>
  );
}

/**
 * Derived from the hook, so that a change in what it loads shows up here as a type error.
 */
type PledgeDetailsProps = NonNullable<ReturnType<typeof usePledgeDetails>['data']>;

function PledgeDetails({ pledge, fundId, scheduledGifts, gifts }: PledgeDetailsProps) {
  const { t } = useTranslation(['giving']);
  const { routes, open } = useGivingPages();
  const frequencies = useFrequencies();
  const timeZone = useTimeZone();
  const { amount, gross_given } = pledge;

  // A rule that matches no known frequency leaves the first part empty, and the date of the next
  // gift is still shown.
  function describeSchedule(rule: string, nextDate: string) {
    const frequency = getFrequencyFromRRule(frequencies, rule);
    const date = dateFormatter(nextDate, dateFormats.monthAndDay, timeZone);
    return `${frequency ? t(frequency.label) : ''} • ${t('textNextOn')} ${date}`;
  }

  // The bar takes a fraction: 2500 given of 10000 pledged is 0.25. A missing or zero amount is
  // replaced by 100 to avoid a division by zero.
  return (
    <>
      <Bar size="lg" type="layered">
        <BarSegment
          value={(gross_given?.value ?? 0) / (amount?.value || 100)}
          color={KitColors.N900}
          label={t('textGiven')}
          labelValue={format(gross_given)}
        />
      </Bar>
      <KitListItem
        topBorder
        ImageComponent={<RowIcon name="pledge" color={KitColors.N600} />}
        title={format(amount)}
        subtitle={t('textTotalPledged')}
      />
      <AccountSection
        title={t(scheduledGifts.length ? 'titleManageRecurringGift' : 'buttonTitleMakeAGift')}>
        {scheduledGifts.map(gift => (
          <AccountRow
            key={gift.id}
            ImageComponent={<RowIcon name="repeat" color={KitColors.N600} />}
            title={format({ value: gift.amount, currency: gift.currency })}
            subtitle={describeSchedule(gift.recurrence_rule, gift.next_process_at)}
            onPress={() => open(routes.scheduledHistory)}
          />
        ))}
        <AddRow
          title={t('buttonTitleMakeAGift')}
          subtitle={t('buttonTitleGiveTowardThisPledgeGoal')}
          onPress={() =>
            open(routes.main + (fundId ? `?fund_id=${encodeURIComponent(fundId)}` : ''))
          }
        />
      </AccountSection>
      {gifts.length > 0 && (
        <AccountSection title={t('titleGiftHistory')}>
          {gifts.map(({ id, total_amount, created_at, _embedded }) => (
            <AccountRow
              key={id}
              title={format(total_amount)}
              subtitle={[
                dateFormatter(created_at, dateFormats.longDay, timeZone),
                _embedded?.funds?.[0]?.name,
              ]
                .filter(Boolean)
                .join(' • ')}
              onPress={() => open(routes.giftDetails(id))}
            />
          ))}
        </AccountSection>
      )}
    </>
  );
}
