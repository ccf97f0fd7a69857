import type { ReactNode } from 'react';
import { Modal, type ModalProps, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { KeyboardAvoidingView } from 'react-native-keyboard-controller';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { useBackButton } from '../hooks/useBackButton';
import { RootMessages } from './RootMessages';

export interface SheetSurfaceProps {
  /** False during the closing animation. */
  isOpen: boolean;
  /** Takes the focus and blocks the screen below. */
  isModal: boolean;
  /** Called by the back button or Escape. */
  onClose(): void;
  coverScreen?: boolean;
  avoidKeyboard?: boolean;
  'aria-label'?: string;
  testID?: string;
  children: ReactNode;
}

/** The container of a sheet: a native modal for the whole screen, or the view that renders it. */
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
    // a double press must not reach a button while the sheet closes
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
        {/* it covers the clock, also when its root begins below that, as in the shell's modals */}
        <SafeAreaProvider>
          <View {...surface} style={styles.window}>
            {content}
          </View>
          <RootMessages isOnSheet />
        </SafeAreaProvider>
      </GestureHandlerRootView>
    </Modal>
  );
}

/** Without this list, iOS would rotate the screen to portrait. */
const orientations: ModalProps['supportedOrientations'] = [
  'portrait',
  'portrait-upside-down',
  'landscape',
];

const styles = StyleSheet.create({ window: { flex: 1 } });
