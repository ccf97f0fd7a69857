/*
 * Takes two amounts as typed text and turns them into numbers only when the donor presses the
 * button. The shared verification hook sends them and supplies the deposit details for the
 * explanation.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { KitButton, KitIcon, KitInput, KitText } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

import { useVerification, type VerificationProps } from './useVerification';

/**
 * Accepts a decimal comma: "0,32" becomes 0.32. Empty or unreadable text becomes 0 and never NaN,
 * which JSON would turn into null.
 */
const toNumber = (text: string) => Number(text.replace(',', '.')) || 0;

/** Asks for the amounts of two deposits. */
export function VerifyBankMicroDeposits(props: VerificationProps) {
  const { t } = useTranslation('giving');
  // Kept as text, because a number would lose the separator of a half-typed "0,".
  const [first, setFirst] = useState('');
  const [second, setSecond] = useState('');
  const { isVerifying, verifyBank, deposit } = useVerification(props);
  // `as const` keeps "decimal" a literal type; as a plain string it wouldn't fit `inputMode`.
  const field = {
    inputMode: 'decimal',
    placeholder: '0',
    leftIcon: <KitIcon name="dollar" size={20} color={KitColors.N500} />,
  } as const;
  return (
    <>
      <KitText black>
        {t('enterTheMicrodepositAmountsFromYourBankStatementToVerifyYourAccount')}
      </KitText>
      <KitText fontSize={14}>{t('stripeDeposited_2', deposit)}</KitText>
      <KitInput {...field} label={t('depositAmount_1')} value={first} onChangeText={setFirst} />
      <KitInput {...field} label={t('depositAmount_2')} value={second} onChangeText={setSecond} />
      <KitButton
        color={KitColors.N900}
        title={t('verify')}
        isLoading={isVerifying}
        onPress={() => verifyBank({ amounts: [toNumber(first), toNumber(second)] })}
      />
    </>
  );
}
