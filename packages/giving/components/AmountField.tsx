/*
 * Keeps no amount of its own: typed text is read together with the former amount, written out in
 * the plain format and handed to the caller, whose value comes back as the prop.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { createAmountReader, plainFormat, writeAmount } from '~/kit/fields/amount';
import { KitInput, KitText } from '~/kit/KitComponents';

interface AmountFieldProps {
  /** As in "1,234.50". */
  amount: string;
  onChange(amount: string): void;
}

/** The amount of one part of a gift. */
export function AmountField({ amount, onChange }: AmountFieldProps) {
  const { t } = useTranslation('giving');
  // React calls `createAmountReader` once as the initialiser, so each field keeps its own reader.
  const [readTyped] = useState(createAmountReader);
  return (
    <KitInput
      aria-label={t('textTotalAmount')}
      inputMode="decimal"
      leftIcon={<KitText semiBold>$</KitText>}
      placeholder="0"
      value={amount}
      onChangeText={text =>
        onChange(writeAmount(readTyped(text, amount, plainFormat), plainFormat))
      }
    />
  );
}
