/*
 * Shows a child's allergy and care notes for editing and leads to the dialogs for the profile, the
 * session and the removal through callbacks. Typed text is laid over the notes of the profile, and
 * the difference between the two decides what is sent and whether saving is possible. A save goes
 * through useFamilyWrite, names the household as the data to invalidate and closes the dialog when
 * it is done.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';
import { type PeopleProfile, PeopleService } from '~/service/PeopleService';

import { DialogFooter } from '../dialogs/DialogFooter';
import { KioskModal } from '../dialogs/KioskModal';
import { fieldLook } from '../inputs/fieldLook';
import { KioskTouchable } from '../inputs/KioskTouchable';
import { AllergyNotesInput, CareNotesInput } from '../inputs/NotesInput';
import { useFamilyWrite } from '../useFamilyWrite';
import type { ChildDialogProps } from './ChildProfileModal';
import { PersonRow } from './PersonRow';
import { SessionRow } from './SessionRow';

interface ChildDetailModalProps extends ChildDialogProps {
  profile: PeopleProfile;
  /**
   * An empty title counts as no session too: the row then shows textNoSession.
   */
  session?: string;
  showSession?: boolean;
  onEditProfile(): void;
  /**
   * ProfileCard passes none once the person is checked in. The session row can still be shown
   * then, but it gets no press handler.
   */
  onEditSession?(): void;
  onRemoveProfile(): void;
}

/** The notes about a child, and the ways to change everything else. */
export function ChildDetailModal({
  profile,
  session,
  showSession,
  onEditProfile,
  onEditSession,
  onRemoveProfile,
  ...dialog
}: ChildDetailModalProps) {
  const { t } = useTranslation(['profile', 'check-in', 'common']);
  const { orgKey } = useShellContext().app;
  const { running, write } = useFamilyWrite<'saving'>();
  const { first_name, last_name, allergy_notes, care_notes } = profile;
  // Holds just the notes that people have typed in. A note that is missing here follows the
  // profile, also when the profile changes while the dialog is open.
  const [typed, setTyped] = useState<{ allergy_notes?: string; care_notes?: string }>({});

  // A missing note becomes an empty text, so that a child without notes doesn't count as edited as
  // soon as the dialog opens. With "Nuts" stored and the field cleared, notes has "" and stored
  // has "Nuts": allergy_notes is edited and goes out as "". Typing "Nuts" again empties the list
  // and disables saving.
  const stored = { allergy_notes: allergy_notes ?? '', care_notes: care_notes ?? '' };
  const notes = { ...stored, ...typed };
  /** Only these are sent: somebody else may have changed the other one meanwhile. */
  const edited = (['allergy_notes', 'care_notes'] as const).filter(
    name => notes[name] !== stored[name],
  );

  // The names go along unchanged with each save, while a note is added to the body only if it is
  // in edited.
  const save = () =>
    write('saving', {
      send: token =>
        PeopleService.UpdateProfile({
          token,
          id: profile.id,
          body: {
            org_key: orgKey,
            first_name,
            last_name,
            ...Object.fromEntries(edited.map(name => [name, notes[name]])),
          },
        }),
      invalidates: ['household'],
      onDone: dialog.onClose,
    });

  return (
    <KioskModal
      {...dialog}
      width={600}
      smallContent
      enableScroll
      title={t('textProfile')}
      footer={
        <View style={styles.footer}>
          <KioskTouchable onPress={onRemoveProfile}>
            <KitText bold black fontSize={20} style={styles.link}>
              {t('common:remove')}
            </KitText>
          </KioskTouchable>
          <DialogFooter
            isReady={edited.length > 0 && !running}
            isSaving={Boolean(running)}
            onCancel={dialog.onClose}
            onSave={save}
          />
        </View>
      }>
      <PersonRow profile={profile} rightIcon="edit" onPress={onEditProfile} style={styles.person} />
      {showSession && (
        <SessionRow title={session || t('check-in:textNoSession')} onPress={onEditSession} />
      )}
      <AllergyNotesInput
        labelStyle={fieldLook.labelStyle}
        value={notes.allergy_notes}
        onChangeText={text => setTyped({ ...typed, allergy_notes: text })}
      />
      <CareNotesInput
        labelStyle={fieldLook.labelStyle}
        value={notes.care_notes}
        onChangeText={text => setTyped({ ...typed, care_notes: text })}
      />
    </KioskModal>
  );
}

const styles = StyleSheet.create({
  person: { marginBottom: KitSpacing.l },
  footer: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  link: { textDecorationLine: 'underline' },
});
