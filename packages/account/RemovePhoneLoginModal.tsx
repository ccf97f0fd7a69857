/*
 * Asks for confirmation and then has the service unlink the verified phone number. What follows
 * depends on how the user has signed in: with that number they are signed out, otherwise the rest
 * of the app is told to load the account again. Either way the dialog closes first, also after a
 * failure.
 */
import { useTranslation } from 'react-i18next';

import { QUENTERRA_PHONE_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { KitConfirmation } from '~/kit/KitComponents';
import { isGone } from '~/service/ServiceResponse';

import type { AccountDialogProps } from './AccountDialogProps';
import { announceChange } from './announceChange';
import { formatPhoneNumberForRegion } from './formatPhoneNumberForRegion';
import { useAccountWrite } from './useAccountWrite';
import { useLeave } from './useLeave';

/** Ends the sign-in with the verified phone number. Whoever has signed in with it is signed out. */
export function RemovePhoneLoginModal({ action, account, isVisible, onClose }: AccountDialogProps) {
  const { t } = useTranslation('account');
  const { running, write, request } = useAccountWrite<'removing'>();
  const leave = useLeave();
  // Without a verified number both are undefined, and the title is still formatted from them.
  const { significant, country } = account.verifiedPhoneNumber ?? {};
  // Decides four things: the warning in the dialog, the label of its button, the success message,
  // and whether a sign-out follows.
  const isOwnLogin = account.loggedInAuthProvider?.id === QUENTERRA_PHONE_AUTH_PROVIDER_ID;

  async function remove() {
    const { unlinkPhoneUrl } = action;
    // Without an address for the request nothing happens, and the dialog stays open.
    if (!unlinkPhoneUrl) return;
    const isRemoved = await write('removing', {
      send: request('Delete', unlinkPhoneUrl),
      isDone: isGone,
      message: isOwnLogin ? undefined : t('phoneNumberRemoved'),
      explain: () => t('errorMessage'),
    });
    onClose();
    if (!isRemoved) return;
    // Not awaited, as nothing here has to wait for the sign-out.
    if (isOwnLogin) leave();
    // also if an earlier request has removed it, whose answer was lost
    else announceChange();
  }

  return (
    <KitConfirmation
      title={t('removePhoneLoginModalTitle', {
        phoneNumber: formatPhoneNumberForRegion(significant, country?.region_code),
      })}
      titleTestID="RemovePhoneLoginModalTitle"
      text={isOwnLogin ? t('removePhoneLoginModalSubtitle') : undefined}
      cancelTitle={t('removePhoneLoginCancelButton')}
      confirmTitle={t(isOwnLogin ? 'yesRemoveAndLogout' : 'yesRemove')}
      isConfirmDisabled={Boolean(running)}
      onConfirm={() => void remove()}
      isVisible={isVisible}
      onClose={onClose}
    />
  );
}
