import { StyleSheet } from 'react-native';
import { formatWithMask, type Mask } from 'react-native-mask-input';

import { KitColors } from '../tokens';
import { TextArea, type TextAreaProps } from './TextArea';
import { useFieldText } from './useFieldText';

interface MaskedTextAreaProps extends Omit<TextAreaProps, 'onChangeText'> {
  mask: Mask;
  /** Called with the masked text, and with its digits alone. */
  onChangeText?(masked: string, digits: string): void;
  /** Corrects the new text before it is masked. `before` is what the field showed. */
  prepare(text: string, before: string): string;
}

/** A text area that formats digits by a mask. */
export function MaskedTextArea({
  mask,
  value = '',
  onChangeText,
  prepare,
  style,
  ...props
}: MaskedTextAreaProps) {
  const font = useFieldText(17);
  const { masked: shown } = formatWithMask({ text: value, mask });
  return (
    <TextArea
      placeholderTextColor={KitColors.N500}
      {...props}
      value={shown}
      onChangeText={text => {
        const { masked, unmasked } = formatWithMask({ text: prepare(text, shown), mask });
        onChangeText?.(masked, unmasked);
      }}
      style={[font, styles.text, style]}
    />
  );
}

const styles = StyleSheet.create({
  text: { width: '100%', height: 44, padding: 0, lineHeight: 20 },
});
