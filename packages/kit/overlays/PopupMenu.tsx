import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { AnimatedShow } from '../animation/AnimatedShow';
import { OnWhite } from '../OnWhite';
import { KitColors, KitRadius, KitShadow } from '../tokens';

interface PopupMenuProps {
  show: boolean;
  /** Called when the menu has closed. */
  onClose?(): void;
  /** Places the menu, relative to the parent. */
  menuContainerStyle?: StyleProp<ViewStyle>;
  /** Size and padding of the list. */
  menuItemsContainerStyle?: StyleProp<ViewStyle>;
  /** The items, and a header if there is one. */
  children: ReactNode;
}

/** The list of a menu, on a white card. The component that opens it also closes it. */
export const PopupMenu = ({
  show,
  onClose,
  menuContainerStyle,
  menuItemsContainerStyle,
  children,
}: PopupMenuProps) => (
  <AnimatedShow
    show={show}
    onHidden={onClose}
    role="menu"
    style={[styles.card, KitShadow.l, menuContainerStyle]}>
    <ScrollView showsVerticalScrollIndicator={false} style={[styles.list, menuItemsContainerStyle]}>
      <OnWhite>{children}</OnWhite>
    </ScrollView>
  </AnimatedShow>
);

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    zIndex: 10,
    borderRadius: KitRadius.l,
    backgroundColor: KitColors.N0,
  },
  list: { borderRadius: KitRadius.l },
});
