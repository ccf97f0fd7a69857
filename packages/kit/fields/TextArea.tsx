import type { ComponentRef, Ref } from 'react';
import { TextInput, type TextInputProps } from 'react-native';

export interface TextAreaProps extends TextInputProps {
  ref?: Ref<ComponentRef<typeof TextInput>>;
  isValid?: boolean;
}

/** The platform's text input, as every field of the kit has it inside. The font size stays, as in all texts. */
export const TextArea = ({ isValid: _, ...props }: TextAreaProps) => (
  <TextInput allowFontScaling={false} {...props} />
);
