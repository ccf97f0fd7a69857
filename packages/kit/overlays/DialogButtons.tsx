import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitButton } from '../buttons/KitButton';
import { KitSpacing } from '../tokens';

interface DialogButtonsProps {
  onCancel(): void;
  onConfirm(): void;
  /** Default: "Cancel". */
  cancelTitle?: string;
  /** Default: "Update". */
  confirmTitle?: string;
  /** For what can't be undone. */
  red?: boolean;
  /** Of the button that confirms. */
  color?: string;
  disabled?: boolean;
  isLoading?: boolean;
  testID?: string;
}

/** "Cancel" and another button, side by side at the end of a `KitDialog`. */
export function DialogButtons({
  onCancel,
  onConfirm,
  cancelTitle,
  confirmTitle,
  ...button
}: DialogButtonsProps) {
  const { t } = useTranslation('common');
  return (
    <View style={styles.row}>
      <KitButton
        secondary
        title={cancelTitle ?? t('buttonTitleCancel')}
        onPress={onCancel}
        {...padding}
        testID="cancel-button"
        style={styles.button}
      />
      <KitButton
        title={confirmTitle ?? t('buttonTitleUpdate')}
        onPress={onConfirm}
        {...padding}
        style={styles.button}
        {...button}
      />
    </View>
  );
}

const padding = { paddingLeft: KitSpacing.m, paddingRight: KitSpacing.m };

const styles = StyleSheet.create({
  // on small phones, a long title goes above "Cancel" rather than being cut off
  row: { flexDirection: 'row', flexWrap: 'wrap-reverse', gap: KitSpacing.m },
  // a longer title gets more space
  button: { flexGrow: 1, flexShrink: 1 },
});
