import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { KitModalV2 } from '~/kit/KitComponents';
import { dismissHostedModal } from '~/kit/NativeHelpers';
import { MIN_MODAL_WIDTH } from '~/kit/overlays/modalSizes';
import { PresentationStyle } from '~/kit/ShellAction';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { useSchemeColors } from '~/kit/useSchemeColors';

export interface PresentationWrapperProps {
  presentationStyle?: PresentationStyle;
  onDismiss?(): void;
  children?: ReactNode;
}

/** The card goes first, and then the shell's screen that held it. */
const closingMs = 300;

/** Draws the card of a page that the shell presents without one. */
export function PresentationWrapper({
  presentationStyle,
  onDismiss,
  children,
}: PresentationWrapperProps) {
  const [isVisible, setVisible] = useState(presentationStyle === PresentationStyle.KitModal);
  const { sizeClass, windowHeight } = useSizeClass();
  const colors = useSchemeColors();
  const { bottom } = useSafeAreaInsets();
  if (presentationStyle !== PresentationStyle.KitModal) return children;

  function close() {
    setVisible(false);
    onDismiss?.();
    setTimeout(dismissHostedModal, closingMs);
  }

  const isSheet = sizeClass === SizeClass.Small;
  const card = {
    backgroundColor: colors.background,
    maxHeight: windowHeight * 0.75,
    width: isSheet ? ('100%' as const) : MIN_MODAL_WIDTH,
  };
  return (
    <KitModalV2
      isVisible={isVisible}
      onClose={close}
      anchorBottom={isSheet}
      coverScreen
      noScrollView
      swipeEnabled={false}
      modalStyle={{ ...card, padding: 0, paddingBottom: isSheet ? bottom : 0, overflow: 'hidden' }}>
      <View style={card}>{children}</View>
    </KitModalV2>
  );
}
