/*
 * Lays out the dialog that the create, guest and edit dialogs share: name and gender at the top,
 * the caller's own fields below, and a footer to cancel or save. The caller owns the form and the
 * request.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitSpacing } from '~/kit/tokens';

import { DialogFooter } from '../dialogs/DialogFooter';
import { KioskModal } from '../dialogs/KioskModal';
import { NameFields } from '../inputs/NameFields';
import { GenderField } from './ChildFields';
import type { ChildForm } from './useChildForm';

export interface ChildDialogProps {
  isVisible: boolean;
  onClose(): void;
}

interface ChildProfileModalProps extends ChildDialogProps {
  title: string;
  /**
   * The fields passed as children have to use this same form, since its check decides whether the
   * save goes ahead.
   */
  form: ChildForm;
  isReady: boolean;
  isSaving: boolean;
  /**
   * Called only if form.check() passes, so callers can build their request from the form without
   * checking it again.
   */
  onSave(): void;
  /** The fields below name and gender. */
  children?: ReactNode;
}

/** The form for a child: a new one, a guest, or one that the household has. */
export const ChildProfileModal = ({
  form,
  isReady,
  isSaving,
  onSave,
  children,
  ...dialog
}: ChildProfileModalProps) => (
  <KioskModal
    {...dialog}
    width={600}
    smallContent
    enableScroll
    footer={
      <DialogFooter
        isReady={isReady && !isSaving}
        isSaving={isSaving}
        onCancel={dialog.onClose}
        onSave={() => form.check() && onSave()}
      />
    }>
    <View style={styles.fields}>
      <NameFields form={form} />
      <GenderField form={form} />
      {children}
    </View>
  </KioskModal>
);

const styles = StyleSheet.create({ fields: { gap: KitSpacing.l } });
