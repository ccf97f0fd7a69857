import type { ReactNode } from 'react';
import { Pressable, type StyleProp, type ViewStyle } from 'react-native';

import { hostPlatform } from '~/kit/host';
import { withAccessibility } from '~/kit/touch/access';

import { useChatContext } from '../ChatContext';

interface BubblePressableProps {
  onPress?(): void;
  disabled?: boolean;
  role?: 'button' | 'link';
  /** It contains other controls, one of which does the same for the keyboard. */
  holdsControls?: boolean;
  'aria-label'?: string;
  /** A long press also opens the message's menu on websites. */
  hasMenuOnWeb?: boolean;
  /** Opacity while it is pressed. */
  pressedOpacity?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * The part of a message that opens something. It takes the presses from the row around it, so a long
 * press opens the message's menu here as well. Websites open the menu beside it, or with Enter.
 */
export function BubblePressable({
  disabled,
  role = 'button',
  holdsControls,
  hasMenuOnWeb,
  pressedOpacity = 0.5,
  style,
  children,
  ...props
}: BubblePressableProps) {
  const { handleSelectingMessage } = useChatContext();
  const isWeb = hostPlatform === 'web';
  return (
    <Pressable
      {...withAccessibility({ ...props, holdsControls, role: holdsControls ? undefined : role })}
      tabIndex={holdsControls ? -1 : undefined}
      disabled={disabled}
      delayLongPress={isWeb ? undefined : 200} // shorter than a slow click of a mouse
      onLongPress={isWeb && !hasMenuOnWeb ? undefined : handleSelectingMessage}
      style={({ pressed }) => [style, pressed && { opacity: pressedOpacity }]}>
      {children}
    </Pressable>
  );
}
