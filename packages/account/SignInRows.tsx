/*
 * Lists the ways to sign in as rows that open a dialog or hand the change over to the page. Each
 * row appears only if the account has the matching action. One state value says which dialog is
 * open; the rows set it and the dialogs clear it when they close. The phone number has a second
 * row, which tells whether it can be used to sign in and leads to verifying or removing it.
 */
import { type ComponentType, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useBlockPageContext } from '~/blocks/page/BlockPageContext';
import { KitIcon, KitListItem } from '~/kit/KitComponents';
import { KitRadius } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import type { AccountAction, AccountBlockProps } from './AccountBlockProps';
import type { AccountDialogProps } from './AccountDialogProps';
import { ChangeEmailModal } from './ChangeEmailModal';
import { ChangePasswordModal } from './ChangePasswordModal';
import { ChangePhoneNumberModal } from './ChangePhoneNumberModal';
import { formatWithCode } from './formatPhoneNumberForRegion';
import { RemovePhoneLoginModal } from './RemovePhoneLoginModal';
import { ValueRow } from './ValueRow';

interface SignInRowsProps {
  account: AccountBlockProps;
  /** Whether people can sign in with a phone number. If not, it is one of the personal details. */
  hasPhoneLogin: boolean;
}

/** How the user signs in: the e-mail address, the phone number and the password. */
export function SignInRows({ account, hasPhoneLogin }: SignInRowsProps) {
  // A missing action removes its row together with its dialogs. The password action also decides
  // whether the phone login may be removed.
  const { updateEmailAction, updatePhoneAction, updatePasswordAction } = account;
  const { t } = useTranslation('account');
  const { dispatchAction } = useBlockPageContext();
  // A single value, so two dialogs can't be open at once. 'phone' is the dialog that changes or
  // verifies the number, 'phone login' the one that removes it as a way to sign in.
  const [open, setOpen] = useState<'email' | 'phone' | 'password' | 'phone login'>();

  /** Some churches have their own site for such changes. */
  const press = (name: 'email' | 'phone' | 'password', action: AccountAction) => () => {
    // With an updateUrl, a phone action opens its dialog whatever its handler is. E-mail and
    // password also need the handler 'appUser'. An e-mail action with an updateUrl but another
    // handler therefore goes to dispatchAction.
    const isHere = action.updateUrl && (name === 'phone' || action.handler === 'appUser');
    if (isHere) setOpen(name);
    else void dispatchAction(action);
  };
  // A plain function that returns an element. As a component defined in here it would be a new
  // type on each render, and React would mount the dialog anew and lose what was typed. The
  // dialogs stay mounted while closed, and isVisible switches them.
  const dialog = (
    name: typeof open,
    Dialog: ComponentType<AccountDialogProps>,
    action: AccountAction,
  ) => (
    <Dialog
      account={account}
      action={action}
      isVisible={open === name}
      onClose={() => setOpen(undefined)}
    />
  );

  // The formatted number comes first. It is an empty string when there are no digits, so the
  // fallback to phoneNumber below needs || and would not work with ??.
  const { phoneNumberObj, phoneNumber } = account;
  return (
    <>
      {updateEmailAction && (
        <>
          <ValueRow
            label={t('emailAddress')}
            value={account.email}
            onPress={press('email', updateEmailAction)}
          />
          {dialog('email', ChangeEmailModal, updateEmailAction)}
        </>
      )}
      {updatePhoneAction && hasPhoneLogin && (
        <>
          <ValueRow
            label={t('mobilePhoneNumber')}
            value={formatWithCode(phoneNumberObj) || phoneNumber}
            onPress={press('phone', updatePhoneAction)}
          />
          <PhoneLoginRow
            account={account}
            action={updatePhoneAction}
            onVerify={press('phone', updatePhoneAction)}
            onRemove={updatePasswordAction && (() => setOpen('phone login'))}
          />
          {dialog('phone', ChangePhoneNumberModal, updatePhoneAction)}
          {dialog('phone login', RemovePhoneLoginModal, updatePhoneAction)}
        </>
      )}
      {updatePasswordAction && (
        <>
          <ValueRow
            isSecret
            label={t('password')}
            value="••••••••••"
            onPress={press('password', updatePasswordAction)}
          />
          {dialog('password', ChangePasswordModal, updatePasswordAction)}
        </>
      )}
    </>
  );
}

/**
 * The row has three outcomes: a verified number that may be removable, an invitation to verify
 * one, or nothing.
 */
interface PhoneLoginRowProps {
  account: AccountBlockProps;
  /**
   * Read here just for its two flags. Pressing the row goes through onVerify.
   */
  action: AccountAction;
  /**
   * Opens the same dialog as changing the number.
   */
  onVerify(): void;
  /** Missing for those who could not sign in any more. */
  onRemove?(): void;
}

/** Tells with which number the user can sign in. */
function PhoneLoginRow({ account, action, onVerify, onRemove }: PhoneLoginRowProps) {
  const { t } = useTranslation('account');
  const colors = useSchemeColors();
  const { verifiedPhoneNumber } = account;
  // Looks at the digits and not just at the object, which can exist without them. Without onRemove
  // the row has neither the delete icon nor its handler.
  if (verifiedPhoneNumber?.significant)
    return (
      <KitListItem
        {...box}
        title={t('phoneVerifiedForLogin')}
        subtitle={formatWithCode(verifiedPhoneNumber)}
        ImageComponent={<KitIcon name="lock" size={20} color={colors.text} />}
        rightActionIcon={onRemove && 'delete'}
        rightActionLabel={t('yesRemove')}
        onRightActionPress={onRemove}
      />
    );
  // Both flags are needed. If either is missing, people aren't invited to verify a number.
  if (!action.loginWithPhoneSupported || !action.phoneVerifiable) return null;
  return (
    <KitListItem
      {...box}
      title={t('verifyYourPhoneForLogin')}
      subtitle={t('verifyYourPhoneForLoginSubtitle')}
      ImageComponent={<KitIcon name="lock-open" size={20} color={colors.text} />}
      showRightIconOnAndroid
      onPress={onVerify}
    />
  );
}

/**
 * Shared by both forms of the row, so that it keeps its shape when a number gets verified.
 */
const box = {
  fullBorder: true,
  fullBorderStyle: { borderRadius: KitRadius.m },
  innerPaddingHorizontal: 14,
};
