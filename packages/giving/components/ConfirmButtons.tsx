/*
 * Offers the two answers to a question about deleting, side by side, and leaves both actions to
 * the caller.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitButton } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

interface ConfirmButtonsProps {
  /**
   * Shows the loading state on the delete button only. The cancel button gets no such state, so
   * callers should expect `onCancel` during a running deletion.
   */
  isLoading: boolean;
  onCancel(): void;
  onConfirm(): void;
}

/** "No, cancel" and "Yes, delete". */
export function ConfirmButtons({ isLoading, onCancel, onConfirm }: ConfirmButtonsProps) {
  const { t } = useTranslation('giving');
  return (
    <View style={styles.row}>
      <KitButton
        secondary
        title={t('buttonTitleNoCancel')}
        onPress={onCancel}
        style={styles.half}
      />
      <KitButton
        red
        title={t('buttonTitleYesDelete')}
        isLoading={isLoading}
        onPress={onConfirm}
        style={styles.half}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: KitSpacing.m },
  half: { flex: 1 },
});
