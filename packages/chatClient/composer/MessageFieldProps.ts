import type { Ref } from 'react';

import type { TextRule } from '../messageLinks';

export interface MessageFieldHandle {
  /** Replaces the selected text, and leaves the caret after the new one. */
  insert(text: string): void;
  focus(): void;
  blur(): void;
}

export interface MessageFieldProps {
  ref: Ref<MessageFieldHandle>;
  value: string;
  onChangeText(text: string): void;
  /** Called when Enter is pressed, in browsers only. */
  onSubmit(): void;
  /** Called when the user wants to leave the field upwards with the keyboard, in browsers only. */
  onArrowUp?(): void;
  placeholder: string;
  autoFocus?: boolean;
  /** What phones emphasize in the text. Browsers show plain text. */
  rules?: readonly TextRule[];
  /** Space for buttons over the field, in points. */
  marginRight?: number;
}
