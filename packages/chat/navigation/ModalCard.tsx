import { NavigationContainerRefContext } from '@react-navigation/native';
import {
  type ComponentRef,
  type ReactNode,
  useContext,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from 'react';
import { Animated, StyleSheet, View, type ViewStyle } from 'react-native';

import { focusFirst, focusLast, makeModal } from '~/kit/overlays/makeModal';
import { KitColors } from '~/kit/tokens';
import { createAnimation } from '~/kit/touch/feedback';

interface ModalCardProps {
  /** False on narrow pages, where the screen fills the page. */
  isCard: boolean;
  children: ReactNode;
}

/**
 * A card in the middle of the dimmed page, for the modal screens of wide web pages. It keeps the
 * keyboard focus, and Escape goes back as its back button does. When the window changes its width, the
 * screen stays, with all that was typed.
 */
export function ModalCard({ isCard, children }: ModalCardProps) {
  const container = useContext(NavigationContainerRefContext);
  const card = useRef<ComponentRef<typeof View> & HTMLElement>(null);
  // read at the first render, before a field in the card takes the focus
  const [opener] = useState(() => document.activeElement as HTMLElement | null);
  const onEscape = useEffectEvent(() => {
    // the first Escape only leaves a field with a text, because closing the card could lose it
    if ((document.activeElement as HTMLInputElement).value) card.current!.focus();
    else if (container?.canGoBack()) container.goBack();
  });
  useEffect(
    () => (isCard ? makeModal(card.current!, opener, () => onEscape()) : undefined),
    [isCard, opener],
  );

  const [progress] = useState(() => new Animated.Value(isCard ? 0 : 1));
  useEffect(() => {
    // the page first renders below, or its rows would jump while the card grows
    const timer = setTimeout(() => createAnimation(progress, 1, 300).start(), 500);
    return () => clearTimeout(timer);
  }, [progress]);
  const scale = progress.interpolate({ inputRange: [0, 1], outputRange: [0.97, 1] });
  return (
    <Animated.View style={isCard ? [styles.backdrop, { opacity: progress }] : styles.content}>
      {isCard && <View tabIndex={0} onFocus={() => focusLast(card.current!)} />}
      <Animated.View
        ref={card}
        {...(isCard && { role: 'dialog', 'aria-modal': true, tabIndex: -1 })}
        style={isCard ? [styles.card, { transform: [{ scale }] }] : styles.content}>
        <View style={styles.content}>{children}</View>
      </Animated.View>
      {isCard && <View tabIndex={0} onFocus={() => focusFirst(card.current!)} />}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#00000066',
  },
  card: {
    width: '100%',
    maxWidth: 650,
    height: '100%',
    maxHeight: 600,
    padding: 10,
    borderRadius: 10,
    backgroundColor: KitColors.N0,
    boxShadow: '0px 10px 25px rgba(0, 0, 0, 0.12)',
    ...({ outlineStyle: 'none' } as unknown as ViewStyle),
  },
  content: { flex: 1 },
});
