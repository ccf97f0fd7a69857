/*
 * Shows its children in a modal: a sheet at the bottom edge for the small size class, a box of
 * fixed width otherwise. Closing goes in steps: the state hides the modal, `onDismiss` tells the
 * owner, and the shell's hosted modal is dismissed `animationMs` later.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { KitModalV2 } from '~/kit/KitComponents';
import { StartLoaderProvider } from '~/kit/loader/StartStates';
import { dismissHostedModal } from '~/kit/NativeHelpers';
import { MIN_MODAL_WIDTH } from '~/kit/overlays/modalSizes';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { useSchemeColors } from '~/kit/useSchemeColors';

interface PageCardProps {
  onDismiss?(): void;
  children?: ReactNode;
}

/** The shell closes its screen after the closing animation of the card. */
const animationMs = 300;

/** A page in a card, which covers the screen behind it. */
export function PageCard({ onDismiss, children }: PageCardProps) {
  const [isVisible, setVisible] = useState(true);
  const { sizeClass, windowHeight } = useSizeClass();
  const colors = useSchemeColors();
  const { bottom } = useSafeAreaInsets();

  // The timer isn't tied to this component, so the shell's modal is dismissed even if `onDismiss`
  // unmounts the card.
  function close() {
    setVisible(false);
    onDismiss?.();
    setTimeout(dismissHostedModal, animationMs);
  }

  // Only a sheet pads its bottom by the safe area inset. Both shapes are limited to three quarters
  // of the window, such as 600 of 800.
  const isSheet = sizeClass === SizeClass.Small;
  return (
    <KitModalV2
      isVisible={isVisible}
      onClose={close}
      anchorBottom={isSheet}
      coverScreen
      noScrollView
      swipeEnabled={false}
      modalStyle={{
        backgroundColor: colors.background,
        maxHeight: windowHeight * 0.75,
        width: isSheet ? '100%' : MIN_MODAL_WIDTH,
        padding: 0,
        paddingBottom: isSheet ? bottom : 0,
        overflow: 'hidden',
      }}>
      <View style={styles.page}>
        <StartLoaderProvider>{children}</StartLoaderProvider>
      </View>
    </KitModalV2>
  );
}

const styles = StyleSheet.create({
  // a page that is longer than the card scrolls
  page: { flexShrink: 1 },
});
