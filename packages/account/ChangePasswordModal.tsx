/*
 * Replaces the password with a single request that carries the old and the new one. The three
 * fields share one state object, and the button stays disabled until they fit together and no
 * write is running. Saving puts both passwords into the first setting of the action, then closes
 * the dialog and empties the fields.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useBlockPageContext } from '~/blocks/page/BlockPageContext';
import { KitButton, KitDialog, KitInput } from '~/kit/KitComponents';

import type { AccountDialogProps } from './AccountDialogProps';
import { useAccountWrite } from './useAccountWrite';

/**
 * Applies to the new password only. The old one just has to be filled in, since it may be shorter.
 */
const minLength = 8;

/**
 * Both the initial state and the reset value, so it must not be mutated. Its keys are also the
 * names that `fieldOf` accepts.
 */
const empty = { old: '', new: '', repeated: '' };

/** Replaces the password of the account. */
export function ChangePasswordModal({ action, account, isVisible, onClose }: AccountDialogProps) {
  const { t } = useTranslation('blocks');
  const { clientBrandColor } = useBlockPageContext();
  const { running, write, announced } = useAccountWrite<'saving'>();
  const [passwords, setPasswords] = useState(empty);
  const isComplete =
    Boolean(passwords.old) &&
    passwords.new.length >= minLength &&
    passwords.new === passwords.repeated;

  async function save() {
    const { updateUrl, settings: [first, ...others] = [] } = action;
    // The value is a pair, old password first. The remaining settings are sent back unchanged.
    const settings = [{ ...first, value: [passwords.old, passwords.new] }, ...others];
    await write('saving', {
      send:
        first && updateUrl
          ? announced('Put', updateUrl, { profileID: account.profileID, settings })
          : async () => ({ ok: false }),
      message: t('changePassword.passwordUpdated'),
      explain: () => t('changePassword.unableToSave'),
    });
    onClose();
    setPasswords(empty);
  }

  const fieldOf = (name: keyof typeof empty) => ({
    secureTextEntry: true,
    value: passwords[name],
    // Builds on the last state rather than on `passwords` from this render, so that several fields
    // filled in at once, as by a password manager, don't overwrite each other.
    onChangeText: (text: string) => setPasswords(last => ({ ...last, [name]: text })),
  });
  return (
    <KitDialog
      coverScreen
      title={t('changePassword.changePassword')}
      isVisible={isVisible}
      onClose={onClose}>
      <KitInput
        autoFocus
        label={t('changePassword.oldPassword')}
        autoComplete="current-password"
        {...fieldOf('old')}
      />
      <KitInput
        label={t('changePassword.newPassword')}
        autoComplete="new-password"
        {...fieldOf('new')}
      />
      <KitInput
        label={t('changePassword.reenterPassword')}
        autoComplete="new-password"
        {...fieldOf('repeated')}
      />
      <KitButton
        color={clientBrandColor}
        title={t('changePassword.setPassword')}
        disabled={!isComplete || Boolean(running)}
        isLoading={Boolean(running)}
        onPress={() => void save()}
      />
    </KitDialog>
  );
}
