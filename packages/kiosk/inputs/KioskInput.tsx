import { type ComponentProps, useEffect, useEffectEvent, useRef } from 'react';

import { KitInput } from '~/kit/KitComponents';
import { useThemeContext } from '~/kit/ThemeContext';

import { useKioskContext } from '../KioskContext';

const pauseMs = 1000;

/**
 * The text field of the kiosk. While somebody types, the kiosk doesn't count as left alone. It never
 * offers what somebody else has typed.
 */
export function KioskInput({
  autoCorrect = false,
  inputStyle,
  onChangeText,
  ...props
}: ComponentProps<typeof KitInput>) {
  const { fontFamily } = useThemeContext();
  const { setIsTyping } = useKioskContext();
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);

  const stopTyping = useEffectEvent(() => {
    clearTimeout(pause.current);
    void setIsTyping(false);
  });
  useEffect(() => () => stopTyping(), []);

  function change(text: string) {
    onChangeText?.(text);
    void setIsTyping(true);
    clearTimeout(pause.current);
    pause.current = setTimeout(setIsTyping, pauseMs, false);
  }

  return (
    <KitInput
      {...props}
      autoComplete="off"
      autoCorrect={autoCorrect}
      onChangeText={onChangeText && change}
      inputStyle={[inputStyle, { fontFamily }]}
    />
  );
}
