/*
 * Shows a check box that adds a recurring gift to a pledge and, once it is checked, the schedule
 * and a summary of the gifts. It keeps no state: each change goes up through the callbacks, and
 * the new schedule and split come back as props.
 */
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';

import { KitCheckmark, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { Box } from '../components/Box';
import { FrequencySelector, type Schedule } from '../components/FrequencySelector';
import { toCents } from '../money';

interface RecurringGiftWithPledgeProps {
  checked: boolean;
  onCheck(checked: boolean): void;
  schedule: Schedule;
  onChangeSchedule(schedule: Schedule): void;
  /** The last day of the campaign, as in "01/31/2027". */
  campaignEndDate: string;
  /** How the pledge is split into equal gifts. */
  eachGiftAmount: string;
  /**
   * Decimal text like eachGiftAmount, not cents, because formatCurrency takes it in that form.
   */
  totalGiftAmount: string;
  /**
   * Passed to the translation as count, by which i18next chooses between singular and plural.
   */
  totalGiftCount: number;
  formatCurrency(value: string): string;
}

/** Offers a recurring gift until the end of the campaign. */
export function RecurringGiftWithPledge({
  checked,
  onCheck,
  schedule,
  onChangeSchedule,
  campaignEndDate,
  eachGiftAmount,
  totalGiftAmount,
  totalGiftCount,
  formatCurrency,
}: RecurringGiftWithPledgeProps) {
  const { t } = useTranslation('giving');
  // Used as the label of the check box as well as the visible text. The visible one is hidden from
  // screen readers, so that they don't read it twice.
  const title = t('textCreateRecurringGift');
  // Pressing the text toggles the box too, which gives a larger target. The summary waits for a
  // gift of at least one cent, so an empty pledge shows the schedule but no sum.
  return (
    <Box style={styles.box}>
      <View style={styles.row}>
        <KitCheckmark aria-label={title} checked={checked} onToggle={onCheck} />
        <Pressable
          accessible={false} // the check box is the control
          tabIndex={-1}
          onPress={() => onCheck(!checked)}
          style={styles.texts}>
          <KitText black aria-hidden>
            {title}
          </KitText>
          <KitText fontSize={14} color={KitColors.N500}>
            {t('textCreateRecurringGiftDescription')}
          </KitText>
        </Pressable>
      </View>
      {checked && (
        <View style={styles.gift}>
          <FrequencySelector
            {...schedule}
            isAlwaysRecurring
            maxStartDate={campaignEndDate}
            onChange={onChangeSchedule}
          />
          {toCents(eachGiftAmount) > 0 && (
            <KitText black bold center>
              {t('textRecurringPledgeSummary', {
                count: totalGiftCount,
                eachGiftAmount: formatCurrency(eachGiftAmount),
                totalGiftAmount: formatCurrency(totalGiftAmount),
              })}
            </KitText>
          )}
        </View>
      )}
    </Box>
  );
}

const styles = StyleSheet.create({
  box: { gap: KitSpacing.l },
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.xs, marginLeft: -10 },
  texts: { flex: 1 },
  gift: {
    gap: KitSpacing.l,
    paddingTop: KitSpacing.l,
    borderTopWidth: 1,
    borderColor: KitColors.N100,
  },
});
