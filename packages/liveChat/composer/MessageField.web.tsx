import { type CSSProperties, type KeyboardEvent, useImperativeHandle, useRef } from 'react';

import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

import type { MessageFieldProps } from './MessageField';

/** A text area that grows with its text: an invisible copy of the text gives it its height. */
export function MessageField({
  ref,
  value,
  onChangeText,
  onSubmit,
  placeholder,
}: MessageFieldProps) {
  const { fontFamily } = useThemeContext();
  const area = useRef<HTMLTextAreaElement>(null);

  useImperativeHandle(ref, () => ({
    insert(text) {
      const { selectionStart, selectionEnd } = area.current!;
      area.current!.setRangeText(text, selectionStart, selectionEnd, 'end');
      onChangeText(area.current!.value);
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

  const margin = { marginRight: value ? 90 : 50 };
  const text = { ...styles.text, fontFamily: fontFamily || 'inherit' };
  return (
    <div style={{ ...styles.frame, ...margin }}>
      <div aria-hidden style={{ ...text, ...styles.copy }}>
        {value}{' '}
      </div>
      <textarea
        ref={area}
        rows={1}
        value={value}
        placeholder={placeholder}
        aria-label={placeholder}
        onChange={event => onChangeText(event.target.value)}
        onKeyDown={press}
        style={{ ...text, ...styles.area }}
      />
    </div>
  );
}

const styles: Record<string, CSSProperties> = {
  frame: { display: 'grid', flex: 1, minWidth: 0, minHeight: 44, maxHeight: 130 },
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
  copy: { visibility: 'hidden', maxHeight: 130, overflow: 'hidden' },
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
};
