import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { createAmountReader, plainFormat } from '~/kit/fields/amount';
import { noOutline } from '~/kit/fields/focusRing';
import { TextArea } from '~/kit/fields/TextArea';
import { KitText } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

import { formatCurrency, maxAmount, toCents } from '../money';

/** Returns the new amount of the field, or undefined if it does not take this text. */
export function readPledgeAmount(text: string) {
  if (['', '0', '.'].includes(text)) return '';
  const isAmount = /^\d*(\.\d{0,2})?$/.test(text) && toCents(text) > 0;
  return isAmount && parseInt(text, 10) <= maxAmount ? text : undefined;
}

/** More digits need a smaller font. */
function getSizes({ length }: string) {
  if (length <= 4) return { fontSize: 86, top: 12 };
  return length === 5 ? { fontSize: 74, top: 10 } : { fontSize: 68, top: 8 };
}

/** Makes a long amount fit into the box of a narrow phone. */
const getScale = (boxWidth: number, amountWidth: number) =>
  boxWidth && amountWidth ? Math.min(1, (boxWidth - 2 * KitSpacing.l) / amountWidth) : 1;

interface PledgeAmountInputProps {
  /** Digits with at most one point and two decimals, such as "1234.5". */
  amount: string;
  currency: string;
  onChangeAmount(amount: string): void;
  /** The pledge is made: its amount can't change. */
  isFixed?: boolean;
}

/** The large field for the total of a pledge. The text field is invisible, and the amount is under it. */
export function PledgeAmountInput({
  amount,
  currency,
  onChangeAmount,
  isFixed,
}: PledgeAmountInputProps) {
  const { t } = useTranslation('giving');
  const [isFocused, setFocused] = useState(false);
  const [readTyped] = useState(createAmountReader);
  const [boxWidth, setBoxWidth] = useState(0);
  const [amountWidth, setAmountWidth] = useState(0);
  const [dollars, cents] = amount.split('.');
  const { fontSize, top } = getSizes(dollars);
  const color = isFocused ? KitColors.N900 : KitColors.N500;

  function giftInputChangeHandler(text: string) {
    const isNumber = /^[\p{Nd}.,٫٬]*$/u.test(text);
    const changed = isNumber ? readPledgeAmount(readTyped(text, amount, plainFormat)) : undefined;
    if (changed !== undefined && changed !== amount) onChangeAmount(changed);
  }

  const digit = { fontSize, lineHeight: fontSize, semiBold: true };
  const small = { fontSize: 30, lineHeight: 36, semiBold: true };
  return (
    <View
      onLayout={({ nativeEvent }) => setBoxWidth(nativeEvent.layout.width)}
      style={[styles.box, isFocused && styles.focused]}>
      <View
        aria-hidden
        onLayout={({ nativeEvent }) => setAmountWidth(nativeEvent.layout.width)}
        style={[styles.amount, { transform: [{ scale: getScale(boxWidth, amountWidth) }] }]}>
        <KitText fontSize={32} lineHeight={38} color={color} style={{ marginTop: top }}>
          $
        </KitText>
        <KitText {...digit} color={amount ? KitColors.N900 : color}>
          {amount ? formatCurrency(dollars || 0, currency) : '0'}
        </KitText>
        {cents !== undefined && (
          <View style={[styles.cents, { marginTop: top }]}>
            <KitText {...small} color={KitColors.N900}>
              {cents}
            </KitText>
            <KitText {...small} color={KitColors.N300}>
              {'00'.slice(cents.length)}
            </KitText>
          </View>
        )}
      </View>
      <TextArea
        aria-label={t('textTotalPledgeAmount')}
        keyboardType="decimal-pad"
        caretHidden
        editable={!isFixed}
        value={amount}
        onChangeText={giftInputChangeHandler}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={styles.field}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    height: 110,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.xl,
    borderWidth: 2,
    borderColor: KitColors.N50,
    backgroundColor: KitColors.N50,
  },
  focused: { borderColor: KitColors.N900 },
  amount: { flexDirection: 'row', alignItems: 'flex-start' },
  cents: { flexDirection: 'row' },
  field: {
    ...noOutline,
    position: 'absolute',
    left: 0,
    width: '100%',
    height: 100,
    textAlign: 'center',
    fontSize: 16, // iPhones enlarge the page for a field with a smaller font
    color: 'transparent',
  },
});
