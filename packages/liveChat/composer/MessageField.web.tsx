import { type CSSProperties, type KeyboardEvent, useImperativeHandle, useRef } from 'react';

import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

import type { MessageFieldProps } from './MessageField';

/**
 * A text area that grows with its text: an invisible copy of the text gives it its height. React isn't
 * involved while people type, so that letters appear at once, also in a busy chat.
 */
export function MessageField({ ref, onChangeText, onSubmit, placeholder }: MessageFieldProps) {
  const { fontFamily } = useThemeContext();
  const area = useRef<HTMLTextAreaElement>(null);
  const copy = useRef<HTMLDivElement>(null);

  function change() {
    const { value } = area.current!;
    copy.current!.textContent = `${value} `;
    copy.current!.parentElement!.style.marginRight = value ? '90px' : '50px';
    onChangeText(value);
  }

  useImperativeHandle(ref, () => ({
    getText: () => area.current!.value,
    setText(text) {
      area.current!.value = text;
      change();
    },
    insert(text) {
      const { selectionStart, selectionEnd } = area.current!;
      area.current!.setRangeText(text, selectionStart, selectionEnd, 'end');
      change();
    },
    focus: () => area.current!.focus(),
  }));

  function press(event: KeyboardEvent) {
    // in Japanese and Korean, Enter also ends a word
    const isComposing = event.nativeEvent.isComposing || event.keyCode === 229;
    if (event.key !== 'Enter' || event.shiftKey || isComposing) return;
    event.preventDefault();
    onSubmit();
  }

  const text = { ...styles.text, fontFamily: fontFamily || 'inherit' };
  return (
    <div style={styles.frame}>
      <div ref={copy} aria-hidden style={{ ...text, ...styles.copy }} />
      <textarea
        ref={area}
        rows={1}
        placeholder={placeholder}
        aria-label={placeholder}
        onChange={change}
        onKeyDown={press}
        style={{ ...text, ...styles.area }}
      />
    </div>
  );
}

const styles: Record<string, CSSProperties> = {
  frame: { position: 'relative', flex: 1, minWidth: 0, marginRight: 50 },
  text: {
    boxSizing: 'border-box',
    minWidth: 0,
    padding: `${KitSpacing.m}px 0 ${KitSpacing.m}px ${KitSpacing.l}px`,
    fontSize: 16,
    lineHeight: '1.2rem',
    whiteSpace: 'pre-wrap',
    overflowWrap: 'anywhere',
  },
  copy: { visibility: 'hidden', minHeight: 44, maxHeight: 130, overflow: 'hidden' },
  area: {
    position: 'absolute',
    inset: 0,
    width: '100%',
    height: '100%',
    contain: 'strict', // a letter doesn't cause a new layout of the page
    margin: 0,
    border: 'none',
    outline: 'none',
    resize: 'none',
    color: KitColors.N900,
    backgroundColor: 'transparent',
    borderRadius: `${KitRadius.xl}px 0 0 ${KitRadius.xl}px`,
  },
};
