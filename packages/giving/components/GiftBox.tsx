/*
 * Sums up the gift in a box and opens a dialog in which it can be changed. The edit icon and,
 * where `canSplitFurther` allows it, the link for another gift open the same dialog, and `edit`
 * records which of them was pressed. The gift stays with the parent: an update goes to `onChange`,
 * while cancelling just closes the dialog.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitDialog, KitText, KitTouchableIcon } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { formatStartDate, useFrequencies } from '../frequencies';
import { canSplitFurther, type FundLists } from '../funds';
import type { Gift } from '../giftAddress';
import { formatCurrency } from '../money';
import { currencyOf, type DonationTerminal } from '../services/DonationTerminal';
import { centsOf } from '../SplitGift';
import { AddGiftLink } from './AddGiftLink';
import { AdjustConfirmingGiftModal } from './AdjustConfirmingGiftModal';
import { Box } from './Box';
import { Section } from './Section';

interface GiftBoxProps {
  terminal: DonationTerminal;
  funds: FundLists;
  gift: Gift;
  onChange(gift: Gift): void;
}

/** What the donor is about to give, with a button to change it. */
export function GiftBox({ terminal, funds, gift, onChange }: GiftBoxProps) {
  const { t } = useTranslation(['giving']);
  const [isEditing, setEditing] = useState(false);
  const [isAddingGift, setAddingGift] = useState(false);
  // The gift's frequency must be in this list, or reading `frequency.label` below would throw.
  const frequency = useFrequencies().find(({ name }) => name === gift.frequency)!;
  const { gifts, startDate } = gift;

  // Both states change in the same render, so the dialog opens already knowing whether it is to
  // add a part.
  function edit({ addsGift }: { addsGift: boolean }) {
    setAddingGift(addsGift);
    setEditing(true);
  }

  // Amounts come in two units: the total from `centsOf` is in cents and needs the flag, while the
  // amount of a single part is passed on as the gift holds it.
  const format = (amount: number | string, inCents = false) =>
    formatCurrency(amount, currencyOf(terminal), inCents, true);
  // A frequency without a repeat rule has no start date to show. A one-time gift therefore gets
  // two entries, amount and frequency, and a monthly one gets three.
  const summary = [
    format(centsOf(gifts), true),
    t(frequency.label),
    ...(frequency.rrule ? [formatStartDate(startDate)] : []),
  ];

  return (
    <Section title={t('textGift')}>
      <Box style={styles.box}>
        <View style={styles.row}>
          <View style={styles.texts}>
            <KitText black bold>
              {summary.join(' • ')}
            </KitText>
            {gifts.map(({ key, amount, campusFundSelection: { fund } }) => (
              <KitText key={key} fontSize={14} numberOfLines={1}>
                {gifts.length > 1 ? `${format(amount)}  •  ${fund.name}` : fund.name}
              </KitText>
            ))}
          </View>
          <KitTouchableIcon
            name="edit"
            buttonSize={36}
            aria-label={t('editGift')}
            onPress={() => edit({ addsGift: false })}
          />
        </View>
        {canSplitFurther(funds, gifts.length) && (
          <View style={styles.add}>
            <AddGiftLink onPress={() => edit({ addsGift: true })} />
          </View>
        )}
      </Box>
      <KitDialog title={t('editGift')} isVisible={isEditing} onClose={() => setEditing(false)}>
        <AdjustConfirmingGiftModal
          gift={gift}
          funds={funds}
          isAddingAnotherGift={isAddingGift}
          onCancel={() => setEditing(false)}
          onUpdate={changed => {
            onChange(changed);
            setEditing(false);
          }}
        />
      </KitDialog>
    </Section>
  );
}

/**
 * The box has no padding of its own, so that the line above the link can run across its full
 * width.
 */
const styles = StyleSheet.create({
  box: { padding: 0 },
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.m, padding: KitSpacing.l },
  texts: { flex: 1, gap: KitSpacing.xs },
  add: { borderTopWidth: 1, borderColor: KitColors.N150 },
});
