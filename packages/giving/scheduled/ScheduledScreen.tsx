/*
 * Shows the page of scheduled gifts and supplies the text of each row. The list calls `describe`
 * for each gift it shows, and gets back a title with amount and frequency and a subtitle with date
 * and fund.
 */
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { dateFormats, dateFormatter } from '~/kit/dates';

import { AccountPage } from '../account/AccountPage';
import { describeRule, getFrequencyFromRRule, useFrequencies } from '../frequencies';
import { useTimeZone } from '../hooks/useTimeZone';
import { formatCurrency } from '../money';
import { ScheduledGifts } from './ScheduledGifts';

/** The page of the donor's scheduled gifts. */
export function ScheduledScreen() {
  const { t } = useTranslation(['giving']);
  const frequencies = useFrequencies();
  const timeZone = useTimeZone();
  return (
    <AccountPage title={t('pageTitleScheduledGifts')} heading={t('scheduledGifts')}>
      <View>
        <ScheduledGifts
          describe={({ amount, currency, recurrence_rule: rule, ...gift }) => {
            // A rule that matches a known frequency gets that frequency's translated label. Any
            // other rule falls back to `describeRule`.
            const frequency = getFrequencyFromRRule(frequencies, rule);
            const date = dateFormatter(gift.next_process_at, dateFormats.shortDay, timeZone);
            const count = gift.designations.length;
            // A gift with two designations shows a count of 2 funds, while one with a single
            // designation shows the fund's name. If the name is missing, the filter below drops it
            // together with its separator.
            const fund = count > 1 ? t('countFunds', { count }) : gift._embedded?.fund?.name;
            return {
              title: [
                formatCurrency(amount, currency, true, true),
                frequency ? t(frequency.label) : describeRule(frequencies, rule),
              ].join(' • '),
              subtitle: [date, fund].filter(Boolean).join(' • '),
            };
          }}
        />
      </View>
    </AccountPage>
  );
}
