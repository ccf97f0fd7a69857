import { createContext, type ReactNode, useContext, useState } from 'react';
import {
  Pressable,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { OnWhite } from '../OnWhite';
import { KitColors, KitRadius, KitShadow, KitSpacing } from '../tokens';
import { CardScroll } from './CardScroll';
import { KitSnackDuration } from './KitSnackDuration';
import { KitSnackRender } from './KitSnackRender';
import { Sheet, type SheetProps } from './Sheet';
import { withinParent } from './withinParent';

interface KitModalV2Props extends SheetProps {
  /** Shows a sheet at the bottom instead of a card in the middle. */
  anchorBottom?: boolean;
  backdropStyle?: StyleProp<ViewStyle>;
  /** Style of the card. */
  modalStyle?: StyleProp<ViewStyle>;
  enableScroll?: boolean;
  /** Renders the children without a scroll view around them. */
  noScrollView?: boolean;
  scrollViewProps?: ScrollViewProps;
  /** Called when the card is pressed anywhere. */
  onModalPress?(): void;
  children?: ReactNode;
}

/** The standard modal: a card in the middle of the screen, or a sheet at its lower edge. */
export function KitModalV2({
  anchorBottom = false,
  swipeEnabled = true,
  modalStyle,
  enableScroll = false,
  noScrollView = false,
  scrollViewProps,
  onModalPress,
  children,
  ...sheet
}: KitModalV2Props) {
  const [{ count, ...snack }, setSnack] = useState({
    count: 0,
    visible: false,
    message: '',
    duration: KitSnackDuration.SHORT as number,
  });
  const show = (message: string, duration: number = KitSnackDuration.SHORT) =>
    setSnack(last => ({ count: last.count + 1, visible: true, message, duration }));

  const duration = anchorBottom ? 300 : 1;
  const card = [KitShadow.l, styles.card, anchorBottom && styles.bottomCard, modalStyle];
  // on a card with a background colour of its own, the theme stays as it is
  const isWhite = !StyleSheet.flatten(modalStyle)?.backgroundColor;
  const inside = isWhite ? <OnWhite>{children}</OnWhite> : children;
  const content = (
    <SnackContext value={{ ...snack, show }}>
      {noScrollView ? (
        inside
      ) : (
        <CardScroll scrollEnabled={enableScroll} {...scrollViewProps}>
          {inside}
        </CardScroll>
      )}
    </SnackContext>
  );
  return (
    <Sheet
      animationInTiming={duration}
      animationOutTiming={duration}
      {...sheet}
      swipeEnabled={anchorBottom && swipeEnabled}
      style={[styles.screen, anchorBottom && styles.bottom]}>
      {onModalPress ? (
        <Pressable onPress={onModalPress} style={card}>
          {content}
        </Pressable>
      ) : (
        <View style={card}>{content}</View>
      )}
      <KitSnackRender
        key={count} // a new key restarts the timer when the same message is shown again
        {...snack}
        setVisible={visible => setSnack(shown => ({ ...shown, visible }))}
        marginBottom={KitSpacing.xl}
      />
    </Sheet>
  );
}

export default KitModalV2;

interface ModalSnack {
  visible: boolean;
  message: string;
  /** In milliseconds. */
  duration: number;
  show(message: string, duration?: number): void;
}

const SnackContext = createContext<ModalSnack | undefined>(undefined);

/** Shows messages inside a modal, which would cover the messages of the screen. */
export function useKitModalSnack() {
  const snack = useContext(SnackContext);
  if (!snack) throw new Error('useKitModalSnack must be used within a KitModalV2');
  return snack;
}

const styles = StyleSheet.create({
  screen: { alignItems: 'center', justifyContent: 'center' },
  bottom: { justifyContent: 'flex-end' },
  card: {
    justifyContent: 'center',
    maxWidth: withinParent(700),
    maxHeight: '100%',
    padding: 24,
    borderRadius: KitRadius.l,
    backgroundColor: KitColors.N0,
  },
  bottomCard: {
    width: '100%',
    padding: 18,
    paddingBottom: 36,
    borderBottomLeftRadius: 0,
    borderBottomRightRadius: 0,
  },
});
