/*
 * Shows the processing fee as a checkbox whose state belongs to the caller. The box and the text
 * beside it both report the new value through `onChange`: with `checked` true, pressing the text
 * sends false.
 */
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';

import { KitCheckmark, KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

import { formatCurrency } from '../money';

interface CoverFeeCheckboxProps {
  /** In cents. */
  fee: number;
  checked: boolean;
  onChange(checked: boolean): void;
}

/** Lets donors pay the fee of the payment processor on top of their gift. */
export function CoverFeeCheckbox({ fee, checked, onChange }: CoverFeeCheckboxProps) {
  const { t } = useTranslation('giving');
  const calculatedFee = formatCurrency(fee, 'USD', true, true);
  // Used both as the visible text and as the label of the box. The text is hidden from screen
  // readers and the tab order, so that the choice is not met twice.
  const title = t('coverProcessingFeeAmount', { calculatedFee });
  return (
    <View style={styles.row}>
      <KitCheckmark aria-label={title} checked={checked} onToggle={onChange} />
      <Pressable
        accessible={false} // the box is the control
        tabIndex={-1}
        onPress={() => onChange(!checked)}
        style={styles.text}>
        <KitText black aria-hidden testID="fee-text">
          {title}
        </KitText>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.xs, marginLeft: -10 },
  text: { flex: 1, minHeight: 40, justifyContent: 'center' },
});
