/*
 * Joins amount, frequency and start date into one line above the fund's title, leaving out the
 * parts that are missing. It keeps no state.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { noonOf } from '~/kit/dates';
import { KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

import { Box } from '../components/Box';
import { formatStartDate } from '../frequencies';
import { formatCurrency } from '../money';

interface GiftSummaryProps {
  /**
   * In dollars, not cents: "50" is shown as "$50.00".
   */
  amount: string;
  currency: string;
  /** As displayed, such as "Weekly". */
  frequency?: string;
  /** As in "01/31/2027". */
  nextProcessDate?: string;
  fundTitle?: string;
  /** Shown at the right end. */
  icon?: ReactNode;
}

/** A box with the gift that goes with a pledge. */
export function GiftSummary({
  amount,
  currency,
  frequency,
  nextProcessDate = '',
  fundTitle,
  icon,
}: GiftSummaryProps) {
  const { t } = useTranslation('giving');
  // Compares displayed texts, so `frequency` must be in the current language. A missing frequency
  // counts as recurring, too.
  const isRecurring = frequency !== t('frequencyOnce');
  // A one-time gift shows no start date, even if it has one. The default "" must count as invalid
  // here for the date to be left out.
  const hasStart = isRecurring && noonOf(nextProcessDate).isValid();
  // A false or undefined part is filtered out before joining, so no separator is left over.
  const summary = [
    formatCurrency(amount, currency, false, true),
    frequency,
    hasStart && formatStartDate(nextProcessDate),
  ];
  return (
    <Box style={styles.box}>
      <View style={styles.texts}>
        <KitText black bold>
          {summary.filter(Boolean).join('  •  ')}
        </KitText>
        <KitText fontSize={14} numberOfLines={1}>
          {fundTitle}
        </KitText>
      </View>
      {icon}
    </Box>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', gap: KitSpacing.m },
  texts: { flex: 1, gap: KitSpacing.xs },
});
