import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitButton } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

interface ModalButtonsProps {
  onCancel(): void;
  onConfirm(): void;
  /** Default: "Update". */
  title?: string;
  disabled?: boolean;
  isLoading?: boolean;
  testID?: string;
}

/** "Cancel" and another button, side by side at the end of a modal. */
export function ModalButtons({ onCancel, onConfirm, title, ...button }: ModalButtonsProps) {
  const { t } = useTranslation('common');
  return (
    <View style={styles.row}>
      <KitButton
        secondary
        title={t('buttonTitleCancel')}
        onPress={onCancel}
        testID="cancel-button"
        style={styles.button}
      />
      <KitButton
        title={title ?? t('buttonTitleUpdate')}
        onPress={onConfirm}
        style={styles.button}
        {...button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: KitSpacing.m },
  // a longer title gets more space
  button: { flexGrow: 1, flexShrink: 1 },
});
