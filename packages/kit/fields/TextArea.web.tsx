import { TextInput } from 'react-native';

import type { TextAreaProps } from './TextArea';

const countCharacters = (text: string) => text.replace(/[^\p{L}\p{N}]/gu, '').length;

/**
 * When the field gets another text than was typed, as from a mask, browsers move the caret to the
 * end. This keeps it between the same letters or digits, whatever separators the field has added.
 */
function keepCaret(input: HTMLInputElement) {
  const { value: typed, selectionEnd } = input;
  if (selectionEnd === null || selectionEnd === typed.length) return; // e-mail fields have no selection
  const after = countCharacters(typed.slice(selectionEnd));
  queueMicrotask(() => {
    const { value } = input;
    if (value === typed) return;
    const isAfterSame = (caret: number) => countCharacters(value.slice(caret)) <= after;
    let caret = value.length;
    while (caret > 0 && isAfterSame(caret - 1)) caret--;
    input.setSelectionRange(caret, caret);
  });
}

/** react-native-web stops key events in a text input, but Escape must reach the modal around it. */
function forwardEscape(event: KeyboardEvent) {
  if (event.key === 'Escape') document.dispatchEvent(new KeyboardEvent('keydown', event));
}

/** The browser's text input, with the props that React Native's has on phones. */
export function TextArea({ isValid = true, editable, onPressIn, ...props }: TextAreaProps) {
  const press = (event: any) => {
    props.onKeyPress?.(event);
    if (event.isDefaultPrevented()) return;
    forwardEscape(event.nativeEvent);
    const opensPicker = onPressIn && props.showSoftInputOnFocus === false;
    if (opensPicker && ['Enter', ' '].includes(event.key)) {
      event.preventDefault();
      onPressIn(event);
    }
  };
  const browserProps = {
    'aria-invalid': !isValid,
    // a button around it may not contain an active text input
    disabled: editable === false,
    onClick: onPressIn,
  };
  return (
    <TextInput
      {...props}
      {...browserProps}
      onKeyPress={press}
      onChange={event => {
        keepCaret(event.target as unknown as HTMLInputElement);
        props.onChange?.(event);
      }}
    />
  );
}
