import { useTranslation } from 'react-i18next';

import { KitButton, KitText } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors } from '~/kit/tokens';

import { buildWebRoutes } from '../Routes';

interface PromptLoginModalProps {
  /** The guest wanted a repeating gift. */
  isForRecurring?: boolean;
  /** The fund of a pledge. The guest can give to it once instead. */
  fundId?: string;
  /** `givesOnce` is true if the guest makes a one-time gift instead of a repeating one. */
  onCloseModal(givesOnce?: boolean): void;
  onCloseToGiveWithCard(): void;
}

/** Explains to a guest why a bank account, a repeating gift or a pledge needs an account. */
export function PromptLoginModal({
  isForRecurring,
  fundId,
  onCloseModal,
  onCloseToGiveWithCard,
}: PromptLoginModalProps) {
  const { t } = useTranslation(['giving', 'account']);
  const { url, dispatchEvent } = useShellContext();
  const router = useRouter();
  const emailPurpose = isForRecurring
    ? t('verifyEmailPurposeRepeatingGift')
    : t(fundId ? 'verifyEmailPurposePledge' : 'verifyEmailPurposeBank');
  const isOneTimeOffered = isForRecurring || fundId;

  function logIn() {
    dispatchEvent({ type: 'AUTHENTICATE_USER' });
    onCloseModal();
  }

  function giveInstead() {
    if (fundId)
      router.push(`${buildWebRoutes(url.customPath).main}?fund_id=${encodeURIComponent(fundId)}`);
    else if (isForRecurring) onCloseModal(true);
    else onCloseToGiveWithCard();
  }

  return (
    <>
      <KitText color={KitColors.N500}>{t('verifyEmailPurpose', { emailPurpose })}</KitText>
      <KitButton
        color={KitColors.N900}
        title={t('account:loginOrCreateAnAccount')}
        onPress={logIn}
      />
      <KitButton
        secondary
        title={t(isOneTimeOffered ? 'iWillGiveAOneTimeGiftInstead' : 'iWillGiveWithACardInstead')}
        onPress={giveInstead}
      />
    </>
  );
}
