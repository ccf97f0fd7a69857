/*
 * Asks for confirmation, names what is lost and then deletes the account. The request goes through
 * the shared account write, which also gets the texts for success and failure. After that the
 * order is fixed: close the dialog, sign out, tell the website. A failed deletion ends after the
 * first of these steps.
 */
import { useTranslation } from 'react-i18next';

import settings from '#settings';

import { KitConfirmation, KitLink, KitText } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';
import { isGone } from '~/service/ServiceResponse';

import type { AccountDialogProps } from './AccountDialogProps';
import { tellWebsite } from './tellWebsite';
import { useAccountWrite } from './useAccountWrite';
import { useLeave } from './useLeave';

/**
 * Parts of translation keys, shown in this order. Each needs a title and a subtitle under
 * deleteAccountModalBody.list.
 */
const losses = ['messaging', 'giving', 'notes'] as const;

/** Deletes the account. */
export function DeleteAccountModal({ action, isVisible, onClose }: AccountDialogProps) {
  const { t } = useTranslation('account');
  const { running, write, request } = useAccountWrite<'deleting'>();
  const leave = useLeave();
  const privacyPage = `${settings.hosts.prod.publicSite}/legal/privacy`;

  async function deleteAccount() {
    const { updateUrl } = action;
    // Without an address for the request nothing is sent, and the dialog stays open.
    if (!updateUrl) return;
    const isDeleted = await write('deleting', {
      send: request('Post', updateUrl, {}),
      isDone: isGone,
      message: t('accountDeleted'),
      // Ignores the answer of the service, so the same general text appears for any refusal.
      explain: () => t('errorMessage'),
    });
    // Runs after a failure too, so another attempt starts with opening the dialog again.
    onClose();
    if (!isDeleted) return;
    // Awaited, so that the website hears nothing while the sign-out is still under way.
    await leave({ isDeleted: true });
    tellWebsite('account-deleted'); // last, because the website may leave the page at once
  }

  return (
    <KitConfirmation
      title={t('deleteAccountTitle')}
      text={t('deleteAccountModalBody.firstParagraph')}
      cancelTitle={t('deleteAccountCancelButton')}
      confirmTitle={t('deleteAccountButton')}
      isConfirmDisabled={Boolean(running)}
      onConfirm={() => void deleteAccount()}
      isVisible={isVisible}
      onClose={onClose}>
      {losses.map(loss => (
        <KitText key={loss}>
          <KitText bold color={KitColors.N900}>
            {t(`deleteAccountModalBody.list.${loss}.title`)}
          </KitText>
          {'\n'}
          {t(`deleteAccountModalBody.list.${loss}.subtitle`)}
        </KitText>
      ))}
      <KitLink
        color={KitColors.brand}
        underline="none"
        href={t('deleteAccountModalBody.link.url', { privacyPage })}>
        {t('deleteAccountModalBody.link.text')}
      </KitLink>
    </KitConfirmation>
  );
}
