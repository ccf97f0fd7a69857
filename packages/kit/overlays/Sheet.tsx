import { createContext, type ReactNode, useEffect, useState } from 'react';
import {
  Animated,
  type GestureResponderEvent,
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  type ViewStyle,
} from 'react-native';

import { KitColors } from '../tokens';
import { createAnimation } from '../touch/feedback';
import { type SheetAnimation, getOffset } from './sheetAnimations';
import { SheetSurface } from './SheetSurface';
import { SwipeDown } from './SwipeDown';
import { usePresence } from './usePresence';

export interface SheetProps {
  isVisible?: boolean;
  /** Called when the user closes it: by the back button, Escape, a press beside it, or a swipe. */
  onClose?(): void;
  closeOnBackdropPress?: boolean;
  swipeEnabled?: boolean;
  /** Called after the opening animation. */
  onModalShow?(): void;
  /** Called after the closing animation. */
  onModalHide?(): void;
  /** Without a backdrop it takes no focus, and touches beside it reach the screen below. */
  hasBackdrop?: boolean;
  backdropOpacity?: number;
  /** False shows and hides the backdrop at once. */
  fadesBackdrop?: boolean;
  /** Covers the whole screen. By default it covers only the view that renders it. */
  coverScreen?: boolean;
  avoidKeyboard?: boolean;
  animationIn?: SheetAnimation;
  animationOut?: SheetAnimation;
  /** In milliseconds. */
  animationInTiming?: number;
  animationOutTiming?: number;
  /** Label for screen readers. Default: the first words in it. */
  'aria-label'?: string;
  testID?: string;
}

interface Contents {
  /** Positions the content in the screen. */
  style?: StyleProp<ViewStyle>;
  backdropStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** False in a sheet during its closing animation: the user has left what it contains. */
export const IsSheetOpen = createContext(true);

/** Whether it is the second press of a double press. In browsers `detail` counts them. */
const isRepeated = ({ nativeEvent }: GestureResponderEvent) =>
  ((nativeEvent as { detail?: number }).detail ?? 1) > 1;

/** Shows its children over a screen. They are mounted until the closing animation has ended. */
export function Sheet({
  isVisible = false,
  onClose,
  closeOnBackdropPress = true,
  swipeEnabled = false,
  onModalShow,
  onModalHide,
  hasBackdrop = true,
  backdropOpacity = 0.6,
  fadesBackdrop = true,
  backdropStyle,
  animationIn = 'slideInUp',
  animationOut = 'slideOutDown',
  animationInTiming = 300,
  animationOutTiming = 300,
  style,
  children,
  ...surface
}: SheetProps & Contents) {
  const { isMounted, progress } = usePresence({
    isVisible,
    enterMs: animationInTiming,
    leaveMs: animationOutTiming,
    onShown: onModalShow,
    onHidden: onModalHide,
  });
  const window = useWindowDimensions();
  const [pulled] = useState(() => new Animated.Value(0));

  useEffect(() => {
    if (isVisible) pulled.setValue(0);
  }, [isVisible, pulled]);

  if (!isMounted) return null;

  const between = (hidden: number, shown: number) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [hidden, shown] });
  const close = () => onClose?.();
  const closeByBackdrop = (event: GestureResponderEvent) => {
    // a double press on the button that opened the sheet also hits the backdrop
    if (closeOnBackdropPress && !isRepeated(event)) close();
  };
  const { opacity = 1, x = 0, y = 0 } = getOffset(isVisible ? animationIn : animationOut, window);

  const release = (isSwipe: boolean) => {
    if (isSwipe) close();
    // moves back up, in case the screen keeps the sheet open
    const delay = isSwipe ? animationOutTiming : 0;
    Animated.sequence([Animated.delay(delay), createAnimation(pulled, 0, 200)]).start();
  };

  return (
    <SheetSurface {...surface} isOpen={isVisible} isModal={hasBackdrop} onClose={close}>
      {hasBackdrop && (
        <Animated.View
          style={[
            StyleSheet.absoluteFill,
            {
              opacity: fadesBackdrop
                ? between(0, backdropOpacity)
                : Number(isVisible) * backdropOpacity,
            },
          ]}>
          <Pressable
            tabIndex={-1}
            accessible={false}
            onPress={closeByBackdrop}
            style={[styles.backdrop, Platform.OS === 'web' && backdropStyle]}
          />
        </Animated.View>
      )}
      <SwipeDown isEnabled={swipeEnabled} pulled={pulled} onRelease={release}>
        <Animated.View
          pointerEvents="box-none"
          style={[
            styles.content,
            style,
            backdropStyle,
            {
              opacity: between(opacity, 1),
              transform: [
                { translateX: between(x, 0) },
                { translateY: Animated.add(between(y, 0), pulled) },
              ],
            },
          ]}>
          <IsSheetOpen value={isVisible}>{children}</IsSheetOpen>
        </Animated.View>
      </SwipeDown>
    </SheetSurface>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, backgroundColor: KitColors.N1000, cursor: 'auto' },
  content: { flex: 1 },
});
