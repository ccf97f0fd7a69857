import { type ReactNode, useEffect, useState } from 'react';
import {
  Animated,
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  type ViewStyle,
} from 'react-native';

import { KitColors } from '../tokens';
import { createAnimation } from '../touch/feedback';
import { type SheetAnimation, whereFrom } from './sheetAnimations';
import { SheetSurface } from './SheetSurface';
import { SwipeDown } from './SwipeDown';
import { usePresence } from './usePresence';

export interface SheetProps {
  isVisible?: boolean;
  /** The user wants it gone: by the back button, Escape, a press beside it, or a swipe. */
  onClose?(): void;
  closeOnBackdropPress?: boolean;
  swipeEnabled?: boolean;
  /** Called once it has come, and once it has gone. */
  onModalShow?(): void;
  onModalHide?(): void;
  /** Without one it takes no focus, and touches beside its content go to what lies below. */
  hasBackdrop?: boolean;
  backdropOpacity?: number;
  /** true lays it above the whole screen, false above the view in which it stands */
  coverScreen?: boolean;
  avoidKeyboard?: boolean;
  animationIn?: SheetAnimation;
  animationOut?: SheetAnimation;
  /** in milliseconds */
  animationInTiming?: number;
  animationOutTiming?: number;
  /** How a screen reader names it. Otherwise its first words do. */
  'aria-label'?: string;
  testID?: string;
}

interface Contents {
  /** where the content stands in the screen */
  style?: StyleProp<ViewStyle>;
  backdropStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Lays its content over a screen. The content is there from opening until it has gone again. */
export function Sheet({
  isVisible = false,
  onClose,
  closeOnBackdropPress = true,
  swipeEnabled = false,
  onModalShow,
  onModalHide,
  hasBackdrop = true,
  backdropOpacity = 0.6,
  backdropStyle,
  animationIn = 'slideInUp',
  animationOut = 'slideOutDown',
  animationInTiming = 300,
  animationOutTiming = 300,
  style,
  children,
  ...surface
}: SheetProps & Contents) {
  const { isDrawn, progress } = usePresence({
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

  if (!isDrawn) return null;

  const between = (away: number, there: number) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [away, there] });
  const close = () => onClose?.();
  const { opacity = 1, x = 0, y = 0 } = whereFrom(isVisible ? animationIn : animationOut, window);

  const letGo = (isSwipe: boolean) => {
    if (isSwipe) close();
    // whoever shows it may keep it open: then it goes back up
    const delay = isSwipe ? animationOutTiming : 0;
    Animated.sequence([Animated.delay(delay), createAnimation(pulled, 0, 200)]).start();
  };

  return (
    <SheetSurface {...surface} isOpen={isVisible} isModal={hasBackdrop} onClose={close}>
      {hasBackdrop && (
        <Animated.View style={[StyleSheet.absoluteFill, { opacity: between(0, backdropOpacity) }]}>
          <Pressable
            tabIndex={-1}
            accessible={false}
            onPress={closeOnBackdropPress ? close : undefined}
            style={[styles.backdrop, Platform.OS === 'web' && backdropStyle]}
          />
        </Animated.View>
      )}
      <SwipeDown isEnabled={swipeEnabled} pulled={pulled} onLetGo={letGo}>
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
          {children}
        </Animated.View>
      </SwipeDown>
    </SheetSurface>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, backgroundColor: KitColors.N1000, cursor: 'auto' },
  content: { flex: 1 },
});
