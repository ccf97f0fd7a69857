import { TextInput } from 'react-native';

import type { TextAreaProps } from './TextArea';

/**
 * The browser puts the caret at the end when it gets another text than was typed, as from a mask.
 * It belongs where it was, counted from the end, which is what phones do.
 */
function keepCaret(input: HTMLInputElement) {
  const { value, selectionEnd } = input;
  if (selectionEnd === null) return; // an e-mail field doesn't tell
  const fromEnd = value.length - selectionEnd;
  queueMicrotask(() => {
    const caret = Math.max(0, input.value.length - fromEnd);
    if (input.selectionEnd !== caret) input.setSelectionRange(caret, caret);
  });
}

/** react-native-web lets no key out of a text input, but Escape has to reach the modal around it. */
function letEscapeOut(event: KeyboardEvent) {
  if (event.key === 'Escape') document.dispatchEvent(new KeyboardEvent('keydown', event));
}

/** The browser's text input, with what the one of phones can do besides. */
export function TextArea({ isValid = true, editable, onPressIn, ...props }: TextAreaProps) {
  const press = (event: any) => {
    props.onKeyPress?.(event);
    if (event.isDefaultPrevented()) return;
    letEscapeOut(event.nativeEvent);
    const opensPicker = onPressIn && props.showSoftInputOnFocus === false;
    if (opensPicker && ['Enter', ' '].includes(event.key)) {
      event.preventDefault();
      onPressIn(event);
    }
  };
  const ofBrowsers = {
    'aria-invalid': !isValid,
    // out of the way of the button around it, which a text input may not stand in
    disabled: editable === false,
    onClick: onPressIn,
  };
  return (
    <TextInput
      {...props}
      {...ofBrowsers}
      onKeyPress={press}
      onChange={event => {
        keepCaret(event.target as unknown as HTMLInputElement);
        props.onChange?.(event);
      }}
    />
  );
}
