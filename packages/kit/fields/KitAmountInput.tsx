/*
 * Turns a plain amount such as "1,234.50" into text for a locale and currency, and typed text back
 * into a plain amount. The caller owns the amount: its `value` is parsed on each render and shown
 * behind the symbol, while typing goes through `change` to `onChange`. A new amount appears once
 * the caller passes it back.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { getTextStyle } from '../text/textStyle';
import { useThemeContext } from '../ThemeContext';
import { KitColors, KitFontSize, KitSpacing } from '../tokens';
import { useSchemeColors } from '../useSchemeColors';
import {
  createAmountReader,
  getAmountFormat,
  plainFormat,
  readAmount,
  writeAmount,
} from './amount';
import { noOutline } from './focusRing';
import { TextArea } from './TextArea';
import { useFocusMark } from './useFocusMark';

interface KitAmountInputProps {
  /** Written as in "1,234.50", whatever the locale. `onChange` gets the same format. */
  value?: string;
  onChange?(value: string): void;
  minValue?: number;
  maxValue?: number;
  currency?: string;
  locale?: string;
  /** Currency symbol, shown before the amount. */
  symbol?: string;
  underlineColor?: string;
}

/** A large input for an amount of money. It reports exactly the amount that it shows. */
export function KitAmountInput({
  value = '',
  onChange,
  minValue = 0,
  maxValue = Infinity,
  currency = 'USD',
  locale = 'en-US',
  symbol = '$',
  underlineColor = KitColors.N75,
}: KitAmountInputProps) {
  const { t } = useTranslation('giving');
  const colors = useSchemeColors();
  const text = getTextStyle({ h1: true, fontSize: KitFontSize.xxxxl }, useThemeContext());
  const { isFocused, focusHandlers } = useFocusMark({});
  const format = getAmountFormat(locale, currency);
  // React calls this function on the first render, so the field keeps one reader while it is
  // mounted.
  const [readTyped] = useState(createAmountReader);
  const amount = readAmount(value, value, plainFormat);
  const shown = writeAmount(amount, format);
  // Both limits are inclusive, and an empty amount is valid even when `minValue` is above zero.
  const isValid = !amount || (Number(amount) >= minValue && Number(amount) <= maxValue);

  const change = (typed: string) => {
    const next = readTyped(typed.replace(symbol, ''), shown, format);
    // An amount above the limit is refused if it also exceeds the current one. With a limit of 100
    // and a value of 5,000, deleting a digit still reports 500, so people can shorten an amount
    // that is too high.
    const isTooMuch = Number(next) > maxValue && Number(next) > Number(amount);
    if (!isTooMuch) onChange?.(writeAmount(next, plainFormat));
  };

  // Used while the amount is valid. Otherwise the danger colour replaces it, focused or not.
  const lineColor = isFocused ? text.color : underlineColor;

  return (
    <View style={[styles.line, { borderColor: isValid ? lineColor : colors.danger }]}>
      <TextArea
        aria-label={t('textTotalAmount')}
        isValid={isValid}
        keyboardType={format.decimals ? 'decimal-pad' : 'number-pad'}
        placeholder={`${symbol}0`}
        placeholderTextColor={KitColors.N500}
        value={amount && symbol + shown}
        onChangeText={change}
        {...focusHandlers}
        style={[text, styles.text]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { borderBottomWidth: 2 },
  text: { ...noOutline, width: '100%', paddingVertical: KitSpacing.s, textAlign: 'center' },
});
