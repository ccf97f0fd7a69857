/*
 * Shows a question with two buttons and reports the answer through callbacks. It keeps no state:
 * the owner controls `isVisible` and has to change it after either answer, or the modal stays
 * open.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitButton, KitModalV2, KitText } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

interface ConfirmationModalProps {
  isVisible: boolean;
  /** A sheet with the buttons one below the other. */
  isSmall: boolean;
  title: string;
  text?: string;
  cancelTitle: string;
  confirmTitle: string;
  /**
   * Called by the cancel button, and also handed to the modal itself, so it must not assume that
   * the button was pressed.
   */
  onClose(): void;
  /**
   * `onClose` isn't called as well, so the owner also hides the modal here.
   */
  onConfirm(): void;
  /**
   * Placed between the text and the buttons.
   */
  children?: ReactNode;
}

/** Asks before something is deleted. */
export function ConfirmationModal({ isSmall, title, text, ...props }: ConfirmationModalProps) {
  const cancel = <KitButton secondary title={props.cancelTitle} onPress={props.onClose} />;
  // Both layouts share these two elements but order them differently: confirm is on top in the
  // column, and last in the row, at its right end.
  const confirm = <KitButton red title={props.confirmTitle} onPress={props.onConfirm} />;
  return (
    <KitModalV2
      isVisible={props.isVisible}
      onClose={props.onClose}
      anchorBottom={isSmall}
      coverScreen
      modalStyle={[styles.card, !isSmall && styles.dialog]}>
      <View style={styles.content}>
        <KitText bold fontSize={20} color={KitColors.N900} role="heading">
          {title}
        </KitText>
        <KitText fontSize={isSmall ? 16 : 14}>{text}</KitText>
        {props.children}
        {isSmall ? (
          <View style={styles.column}>
            {confirm}
            {cancel}
          </View>
        ) : (
          <View style={styles.row}>
            {cancel}
            {confirm}
          </View>
        )}
      </View>
    </KitModalV2>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: KitRadius.xl },
  dialog: { width: 620 },
  content: { gap: KitSpacing.l },
  column: { gap: KitSpacing.s },
  row: { flexDirection: 'row', justifyContent: 'flex-end', gap: KitSpacing.s },
});
