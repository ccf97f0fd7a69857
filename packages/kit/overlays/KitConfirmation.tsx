/*
 * Puts a question with a cancelling and a confirming button into a `KitModalV2`, as a sheet on
 * small screens and a dialog on others. It keeps no open state of its own: the parent owns
 * `isVisible`, and the buttons only call back. Both layouts use the same two button elements and
 * differ in their order and direction.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitButton } from '../buttons/KitButton';
import { SizeClass, useSizeClass } from '../sizes/SizeClass';
import { KitText } from '../text/KitText';
import { KitColors, KitRadius, KitSpacing } from '../tokens';
import { KitModalV2 } from './KitModalV2';

interface KitConfirmationProps {
  isVisible: boolean;
  /** A sheet with the buttons one below the other. Default: on small screens. */
  isSmall?: boolean;
  title: string;
  titleTestID?: string;
  /** Label for screen readers. Default: the title. */
  'aria-label'?: string;
  text?: string;
  cancelTitle: string;
  confirmTitle: string;
  /** Default: red, for what can't be undone. */
  confirmColor?: string;
  /**
   * Blocks just the confirming button; cancelling still works.
   */
  isConfirmDisabled?: boolean;
  /**
   * Shared by the cancel button and the modal's own ways to close, so the parent can't tell them
   * apart.
   */
  onClose(): void;
  /**
   * Closes nothing by itself: the question stays until the parent sets `isVisible` to false.
   */
  onConfirm(): void;
  /** Called after the closing animation. */
  onHidden?(): void;
  children?: ReactNode;
}

/** Asks whether to do something that can't be undone, or that concerns another person. */
export function KitConfirmation({ title, text, ...props }: KitConfirmationProps) {
  const { sizeClass } = useSizeClass();
  // An explicit false wins over the screen size, because `??` falls back only on null or
  // undefined.
  const isSmall = props.isSmall ?? sizeClass === SizeClass.Small;
  const cancel = <KitButton secondary title={props.cancelTitle} onPress={props.onClose} />;
  const confirm = (
    <KitButton
      red
      color={props.confirmColor}
      disabled={props.isConfirmDisabled}
      title={props.confirmTitle}
      onPress={props.onConfirm}
    />
  );
  return (
    <KitModalV2
      isVisible={props.isVisible}
      aria-label={props['aria-label']}
      onClose={props.onClose}
      onModalHide={props.onHidden}
      anchorBottom={isSmall}
      coverScreen
      enableScroll
      modalStyle={[styles.card, !isSmall && styles.dialog]}>
      <View style={styles.content}>
        <KitText
          bold
          fontSize={20}
          color={KitColors.N900}
          role="heading"
          testID={props.titleTestID}>
          {title}
        </KitText>
        {text ? <KitText fontSize={isSmall ? 16 : 14}>{text}</KitText> : null}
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

/**
 * `dialog` must stay off the sheet: `modalStyle` comes last in the card's styles, so 620 would
 * replace the sheet's width of 100%.
 */
const styles = StyleSheet.create({
  card: { borderRadius: KitRadius.xl },
  dialog: { width: 620 },
  content: { gap: KitSpacing.l },
  column: { gap: KitSpacing.s },
  row: { flexDirection: 'row', justifyContent: 'flex-end', gap: KitSpacing.s },
});
