/*
 * Renders one row for each part of a split gift and reports edits as a complete new list through
 * onChange. The list belongs to the caller, so an edit that isn't passed on leaves the gift as it
 * was. Amounts are checked against a limit on the total before they are passed on.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitTouchableIcon } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitSpacing } from '~/kit/tokens';

import type { FundLists } from '../funds';
import { centsOf, changeGift, type SplitGift } from '../SplitGift';
import { AmountField } from './AmountField';
import { FundSelector } from './FundSelector';

/**
 * Parts are found by their key for changes and removal, so keys must be unique within gifts.
 */
interface SplitGiftRowsProps {
  funds: FundLists;
  gifts: SplitGift[];
  onChange(gifts: SplitGift[]): void;
  /** The largest total, in cents, and the message for a larger one. */
  limit?: { cents: number; message: string };
}

/** The parts of a gift, each with its amount and fund. */
export function SplitGiftRows({ funds, gifts, onChange, limit }: SplitGiftRowsProps) {
  const { t } = useTranslation('giving');
  const { dispatchEvent } = useShellContext();
  // A given limit replaces the number and the message together. The default allows a total of up
  // to 999,999.99.
  const { cents: maxCents, message } = limit ?? {
    cents: 99_999_999,
    message: t('errorTotalMustNotExceedMax'),
  };

  // With parts of 600,000 and 300,000, changing the second to 400,000 makes 100,000,000 cents,
  // which is over the default limit: the message appears and onChange isn't called. An empty
  // amount skips the check, so a field can be cleared even when the other parts alone exceed the
  // limit.
  function changeAmount({ key }: SplitGift, amount: string) {
    const changed = changeGift(gifts, key, { amount });
    const isTooMuch = amount !== '' && centsOf(changed) > maxCents;
    if (isTooMuch) dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload: message });
    else onChange(changed);
  }

  // The remove button appears only from two parts on, so a gift keeps at least one. Using gift.key
  // rather than the index keeps each row's state with its part when an earlier one is removed.
  return gifts.map((gift, index) => (
    <View
      key={gift.key}
      testID="working-gifts"
      style={[styles.row, index > 0 && styles.furtherRow]}>
      <View style={styles.fields}>
        <AmountField amount={gift.amount} onChange={amount => changeAmount(gift, amount)} />
        {funds.allFunds.length > 0 && (
          <FundSelector
            funds={funds}
            value={gift.campusFundSelection}
            selectedFundIds={gifts.map(({ campusFundSelection }) => campusFundSelection.fund.id)}
            onChange={campusFundSelection =>
              onChange(changeGift(gifts, gift.key, { campusFundSelection }))
            }
          />
        )}
      </View>
      {gifts.length > 1 && (
        <KitTouchableIcon
          name="remove"
          buttonSize={44}
          aria-label={t('removeGift')}
          testID="remove-gift-icon"
          onPress={() => onChange(gifts.filter(({ key }) => key !== gift.key))}
        />
      )}
    </View>
  ));
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.s },
  furtherRow: { paddingTop: KitSpacing.l, borderTopWidth: 1, borderColor: KitColors.N100 },
  fields: { flex: 1, gap: KitSpacing.m },
});
