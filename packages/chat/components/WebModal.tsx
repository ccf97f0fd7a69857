/*
 * Puts its children into the kit's modal, styled as a card; the caller keeps the open state.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { KitModalV2 } from '~/kit/KitComponents';

interface WebModalProps {
  open: boolean;
  onClose(): void;
  /**
   * Applied after the card's own style, so it can override the size.
   */
  contentStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Shows in a card what has its own screen on phones. For wide websites. */
export const WebModal = ({ open, onClose, contentStyle, children }: WebModalProps) => (
  <KitModalV2
    coverScreen
    noScrollView
    isVisible={open}
    onClose={onClose}
    modalStyle={[styles.card, contentStyle]}>
    {children}
  </KitModalV2>
);

/**
 * In a parent 600 wide the card takes 540; from about 722 on it stays at 650.
 */
const styles = StyleSheet.create({
  card: {
    width: '90%',
    maxWidth: 650,
    height: '100%',
    maxHeight: 600,
    padding: 0,
    overflow: 'hidden',
  },
});
