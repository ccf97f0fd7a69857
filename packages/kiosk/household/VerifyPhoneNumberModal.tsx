/*
 * Lets people confirm or correct the contact's phone number before the check-in goes on. The typed
 * text is normalized once per render, and that form is compared with the stored number, saved and
 * handed on. Only a changed number is written to the profile. The result of the write doesn't stop
 * the check-in, but closing the dialog does.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useIsOpen } from '~/kit/hooks/useIsOpen';
import { KitInputValidationMessage } from '~/kit/KitComponents';
import { type PeopleProfile, PeopleService } from '~/service/PeopleService';

import { DialogFooter } from '../dialogs/DialogFooter';
import { KioskModal } from '../dialogs/KioskModal';
import { fieldLook } from '../inputs/fieldLook';
import {
  KitInputPhoneNumber,
  normalizePhoneNumber,
  validatePhoneNumberLength,
} from '../inputs/KitInputPhoneNumber';
import { useKioskWrite } from '../useKioskWrite';

interface VerifyPhoneNumberModalProps {
  /** Who checks the others in. */
  profile: PeopleProfile;
  onClose(): void;
  /** Gets the number for the labels, also if it couldn't be saved. */
  onSuccess(phone: string): void;
}

/** Makes sure that somebody can be called in an emergency. */
export function VerifyPhoneNumberModal({
  profile,
  onClose,
  onSuccess,
}: VerifyPhoneNumberModalProps) {
  const { t } = useTranslation(['check-in', 'profile']);
  const { running, write } = useKioskWrite<'saving'>();
  const [text, setText] = useState(profile.phone ?? '');
  // Set when the field loses focus and cleared on typing, so the message doesn't appear in the
  // middle of a number.
  const [isWrong, setWrong] = useState(false);
  const phone = normalizePhoneNumber(text);
  // Both sides are normalized, so different formatting alone doesn't count as a change. An
  // unchanged number of 11 digits is accepted even if the length check refuses it; once edited, it
  // has to pass that check.
  const isUnchanged = phone === normalizePhoneNumber(profile.phone ?? '');
  // a stored number may be from abroad
  const isComplete =
    validatePhoneNumberLength(text) || (isUnchanged && phone.replace(/\D/g, '').length >= 10);
  // Asked after the write, because the dialog can be closed while save is waiting.
  const isOpen = useIsOpen();

  // An unchanged number skips the request and goes straight to onSuccess.
  async function save() {
    if (!isUnchanged)
      await write('saving', {
        send: token => PeopleService.UpdateProfile({ token, id: profile.id, body: { phone } }),
        explain: ({ status }) => t('textErrorUnableToSave', { code: status }),
      });
    // people may have cancelled meanwhile
    if (isOpen()) onSuccess(phone);
  }

  return (
    <KioskModal
      isVisible
      smallContent
      width={600}
      title={t('titleVerifyPhoneNumber')}
      subtitle={t('textVerifyPhoneNumberDescription')}
      onClose={() => {
        // A close from the modal itself is ignored during the write, while the footer's cancel
        // calls onClose directly.
        if (!running) onClose();
      }}
      footer={
        <DialogFooter
          title={t('buttonTitleContinue')}
          isReady={isComplete}
          isSaving={Boolean(running)}
          onCancel={onClose}
          onSave={() => void save()}
        />
      }>
      <View style={styles.field}>
        <KitInputValidationMessage message={t('textEnterValidPhoneNumber')} isNotValid={isWrong}>
          <KitInputPhoneNumber
            {...fieldLook}
            autoFocus
            label={t('profile:textPhoneNumber')}
            placeholder={t('profile:textPhoneNumberPlaceholder')}
            value={text}
            isValid={!isWrong}
            onChangeText={text => {
              setText(text);
              setWrong(false);
            }}
            onBlur={() => setWrong(!isComplete)}
          />
        </KitInputValidationMessage>
      </View>
    </KioskModal>
  );
}

/** Leaves room for the message, which is drawn below the field. */
const styles = StyleSheet.create({ field: { paddingBottom: 52 } });
