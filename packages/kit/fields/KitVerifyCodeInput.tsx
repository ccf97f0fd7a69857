import { type ReactNode, useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitText } from '../text/KitText';
import { KitColors, KitFontSize, KitRadius, KitSpacing } from '../tokens';
import { focusRing, noOutline } from './focusRing';
import { TextArea, type TextAreaProps } from './TextArea';
import { addedText } from './textChanges';
import { useFocusMark } from './useFocusMark';

interface KitVerifyCodeInputProps extends Pick<
  TextAreaProps,
  | 'ref'
  | 'aria-label'
  | 'autoCapitalize'
  | 'autoComplete'
  | 'autoFocus'
  | 'returnKeyType'
  | 'blurOnSubmit'
  | 'onSubmitEditing'
> {
  value: string;
  setValue(value: string): void;
  /** The code has only digits. */
  numeric?: boolean;
  /** Called when the last character has been entered. */
  onAutoSubmit?(): void;
  /** Shown below the cells. */
  children?: ReactNode;
}

const cells = [0, 1, 2, 3, 4, 5];

/**
 * Input for a one-time code. One invisible text area covers all cells, so that the phone can
 * suggest the code from a text message and a code can be pasted.
 */
export function KitVerifyCodeInput({
  value,
  setValue,
  numeric,
  onAutoSubmit,
  children,
  ...props
}: KitVerifyCodeInputProps) {
  const { t } = useTranslation('auth');
  const { isFocused, focusHandlers } = useFocusMark({});
  const isCompleted = useRef(false);

  const next = Math.min(value.length, cells.length - 1);

  const clean = (text: string) => text.replace(numeric ? /\D/g : /\s/g, '').slice(0, cells.length);

  const change = (text: string) => {
    const added = clean(addedText(value, text));
    const code = added.length === cells.length ? added : clean(text);
    isCompleted.current = code !== value && code.length === cells.length;
    setValue(code);
  };

  // in an effect, so that the screen already has the whole code in its state
  useEffect(() => {
    if (!isCompleted.current || value.length < cells.length) return;
    isCompleted.current = false;
    onAutoSubmit?.();
  }, [value, onAutoSubmit]);

  return (
    <View>
      <View>
        <View aria-hidden style={styles.cells}>
          {cells.map(cell => (
            <View
              key={cell}
              style={[styles.cell, isFocused && cell === next && [styles.next, focusRing(true)]]}>
              <KitText black bold fontSize={KitFontSize.xxl}>
                {value[cell]}
              </KitText>
            </View>
          ))}
        </View>
        <TextArea
          aria-label={t('verifyCode')}
          autoComplete="one-time-code"
          autoCapitalize="none"
          autoCorrect={false}
          caretHidden
          selectTextOnFocus
          keyboardType={numeric ? 'number-pad' : 'default'}
          {...props}
          {...focusHandlers}
          value={value}
          onChangeText={change}
          style={styles.invisible}
        />
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  cells: { flexDirection: 'row', gap: KitSpacing.s },
  cell: {
    flex: 1,
    maxWidth: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.m,
    borderWidth: 1,
    borderColor: KitColors.N200,
    backgroundColor: KitColors.N0,
  },
  next: { borderWidth: 2, borderColor: KitColors.N900 },
  invisible: {
    ...noOutline,
    ...StyleSheet.absoluteFill,
    opacity: 0.02, // not 0, because iOS ignores touches on a fully transparent view
    color: 'transparent',
    fontSize: 16, // Safari on iPhones zooms in on fields with smaller texts
  },
});
