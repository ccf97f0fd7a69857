import type { ComponentRef, Ref } from 'react';
import { TextInput, type TextInputProps } from 'react-native';

export interface TextAreaProps extends TextInputProps {
  ref?: Ref<ComponentRef<typeof TextInput>>;
  isValid?: boolean;
}

/** The platform's text input, inside every field of the kit. It ignores the system's font size. */
export const TextArea = ({ isValid: _, ...props }: TextAreaProps) => (
  <TextInput allowFontScaling={false} {...props} />
);
