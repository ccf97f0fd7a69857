/*
 * Offers one way out of a dialog and one way on, side by side at the right edge, and leaves all
 * state and work to the dialog around it. A title falls back to the common translation only if it
 * is null or undefined, so an empty string is passed on as it is.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitSpacing } from '~/kit/tokens';

import { KioskModalButton } from './KioskModalButton';

interface DialogFooterProps {
  /** Default: "Save". */
  title?: string;
  /** Default: "Cancel". */
  cancelTitle?: string;
  /** For a button that removes something. */
  red?: boolean;
  /**
   * While false, saving is disabled. Cancelling stays possible, even while isSaving is true.
   */
  isReady: boolean;
  isSaving?: boolean;
  onCancel(): void;
  onSave(): void;
}

/** The buttons at the bottom of most dialogs. */
export function DialogFooter({
  title,
  cancelTitle,
  red,
  isReady,
  isSaving,
  onCancel,
  onSave,
}: DialogFooterProps) {
  const { t } = useTranslation('common');
  return (
    <View style={styles.buttons}>
      <KioskModalButton
        small
        secondary
        title={cancelTitle ?? t('buttonTitleCancel')}
        onPress={onCancel}
      />
      <KioskModalButton
        small
        red={red}
        title={title ?? t('buttonTitleSave')}
        disabled={!isReady}
        isLoading={isSaving}
        onPress={onSave}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    gap: KitSpacing.m,
    paddingTop: KitSpacing.xl,
  },
});
