import { StyleSheet } from 'react-native';
import { formatWithMask, type Mask } from 'react-native-mask-input';

import { KitColors } from '../tokens';
import { TextArea, type TextAreaProps } from './TextArea';
import { useFieldText } from './useFieldText';

interface MaskedTextAreaProps extends Omit<TextAreaProps, 'onChangeText'> {
  mask: Mask;
  /** Called with the text as the mask writes it, and with its digits alone. */
  onChangeText?(masked: string, digits: string): void;
  /** Prepares a text for the mask, given what the field showed before. */
  prepare(text: string, before: string): string;
}

/** A text area that writes digits into a pattern. */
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
