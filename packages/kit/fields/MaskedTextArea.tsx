import { StyleSheet } from 'react-native';

import { KitColors } from '../tokens';
import { TextArea, type TextAreaProps } from './TextArea';
import { useFieldText } from './useFieldText';

interface MaskedTextAreaProps extends Omit<TextAreaProps, 'onChangeText'> {
  /** Returns what the field shows after a change. `before` is what it showed. */
  format(text: string, before: string): string;
  onChangeText?(text: string): void;
}

/** A text area that writes the separators between digits itself. */
export function MaskedTextArea({
  format,
  value = '',
  onChangeText,
  style,
  ...props
}: MaskedTextAreaProps) {
  const font = useFieldText(17);
  const shown = format(value, value);
  return (
    <TextArea
      placeholderTextColor={KitColors.N500}
      {...props}
      value={shown}
      onChangeText={text => onChangeText?.(format(text, shown))}
      style={[font, styles.text, style]}
    />
  );
}

const styles = StyleSheet.create({
  text: { width: '100%', height: 44, padding: 0, lineHeight: 20 },
});
