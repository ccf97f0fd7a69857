import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { BackHandler, Modal, type ModalProps, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { KeyboardAvoidingView } from 'react-native-keyboard-controller';

import { RootMessages } from './RootMessages';

export interface SheetSurfaceProps {
  /** false while it goes */
  isOpen: boolean;
  /** Takes focus and keeps people from what lies below. */
  isModal: boolean;
  /** called by the back button or Escape */
  onClose(): void;
  coverScreen?: boolean;
  avoidKeyboard?: boolean;
  'aria-label'?: string;
  testID?: string;
  children: ReactNode;
}

/** What a sheet lies on: a window of its own above the whole screen, or the view in which it stands. */
export function SheetSurface({
  coverScreen,
  avoidKeyboard,
  children,
  ...props
}: SheetSurfaceProps) {
  const { isOpen, isModal, onClose } = props;
  useBackButton(isOpen && isModal && !coverScreen, onClose);

  const content = (
    <KeyboardAvoidingView
      behavior="padding"
      enabled={Boolean(avoidKeyboard)}
      pointerEvents="box-none"
      style={StyleSheet.absoluteFill}>
      {children}
    </KeyboardAvoidingView>
  );
  const surface = {
    'aria-label': props['aria-label'],
    testID: props.testID,
    'aria-modal': isOpen && isModal,
    onAccessibilityEscape: onClose,
    // who presses twice presses nothing that is already on its way out
    pointerEvents: isOpen ? ('box-none' as const) : ('none' as const),
  };
  if (!coverScreen) {
    return (
      <View {...surface} style={StyleSheet.absoluteFill}>
        {content}
      </View>
    );
  }
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      supportedOrientations={orientations}
      onRequestClose={onClose}>
      <GestureHandlerRootView style={styles.window}>
        <View {...surface} style={styles.window}>
          {content}
        </View>
        <RootMessages isOnSheet />
      </GestureHandlerRootView>
    </Modal>
  );
}

/** Without this list iOS would turn the screen upright. */
const orientations: ModalProps['supportedOrientations'] = [
  'portrait',
  'portrait-upside-down',
  'landscape',
];

function useBackButton(isHeld: boolean, onBack: () => void) {
  const back = useEffectEvent(onBack);
  useEffect(() => {
    if (!isHeld) return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      back();
      return true;
    });
    return () => subscription.remove();
  }, [isHeld]);
}

const styles = StyleSheet.create({ window: { flex: 1 } });
