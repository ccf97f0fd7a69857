/*
 * The message input for browsers. The text area and a hidden copy of its text lie in the same grid
 * cell, so the copy's height stretches the area, from 44 up to 128 pixels. The parent owns the
 * text, and the browser keeps the selection. `press` turns Enter and the up arrow into calls of
 * the parent.
 */
import { type CSSProperties, type KeyboardEvent, useImperativeHandle, useRef } from 'react';

import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

import type { MessageFieldProps } from './MessageFieldProps';

/** A text area that grows with its text: an invisible copy of the text gives it its height. */
export function MessageField({
  ref,
  value,
  onChangeText,
  onSubmit,
  onArrowUp,
  placeholder,
  autoFocus,
  marginRight,
}: MessageFieldProps) {
  const { fontFamily } = useThemeContext();
  const area = useRef<HTMLTextAreaElement>(null);

  useImperativeHandle(ref, () => ({
    insert(text) {
      const { selectionStart, selectionEnd } = area.current!;
      // `setRangeText` fires no input event, so `onChange` doesn't run and the next line has to
      // report the text. "end" puts the caret after the inserted text.
      area.current!.setRangeText(text, selectionStart, selectionEnd, 'end');
      onChangeText(area.current!.value);
    },
    focus: () => area.current!.focus(),
    blur: () => area.current!.blur(),
  }));

  function press(event: KeyboardEvent) {
    // in Japanese and Korean, Enter also ends a word
    const isComposing = event.nativeEvent.isComposing || event.keyCode === 229;
    // Leaves the key to the input method. Without this, choosing a word would send the unfinished
    // message.
    if (isComposing) return;
    // Shift+Enter has no action and makes a new line as usual. Without `onArrowUp` the arrow just
    // moves the caret.
    const act = { Enter: event.shiftKey ? undefined : onSubmit, ArrowUp: onArrowUp }[event.key];
    if (!act) return;
    // Otherwise Enter would also add a line break to the text.
    event.preventDefault();
    act();
  }

  // Shared by the copy and the area. With another font, padding or line height the two would wrap
  // at different places, and the area would get a wrong height.
  const text = { ...styles.text, fontFamily: fontFamily || 'inherit' };
  // The space after the copied text gives a last empty line its height: "a" and a line break take
  // two lines, and an empty text takes one.
  return (
    <div style={{ ...styles.frame, marginRight }}>
      <div aria-hidden style={{ ...text, ...styles.copy }}>
        {value}{' '}
      </div>
      <textarea
        ref={area}
        id="web-message-input"
        rows={1}
        value={value}
        placeholder={placeholder}
        aria-label={placeholder}
        autoFocus={autoFocus}
        onChange={event => onChangeText(event.target.value)}
        onKeyDown={press}
        style={{ ...text, ...styles.area, ...(!value && styles.empty) }}
      />
    </div>
  );
}

/**
 * For both the frame and the copy. A longer text scrolls in the area.
 */
const maxHeight = 128;

const styles: Record<string, CSSProperties> = {
  frame: { display: 'grid', flex: 1, minWidth: 0, minHeight: 44, maxHeight },
  text: {
    gridArea: '1 / 1',
    boxSizing: 'border-box',
    minWidth: 0,
    padding: `${KitSpacing.m}px 0 ${KitSpacing.m}px ${KitSpacing.l}px`,
    fontSize: 16,
    lineHeight: '1.2rem',
    whiteSpace: 'pre-wrap',
    overflowWrap: 'anywhere',
  },
  copy: { visibility: 'hidden', maxHeight, overflow: 'hidden' },
  area: {
    width: '100%',
    margin: 0,
    border: 'none',
    outline: 'none',
    resize: 'none',
    color: KitColors.N900,
    backgroundColor: 'transparent',
    borderRadius: `${KitRadius.xl}px 0 0 ${KitRadius.xl}px`,
  },
  // half of the placeholder's second line would be cut off
  empty: { whiteSpace: 'nowrap', overflow: 'hidden' },
};
