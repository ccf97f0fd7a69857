import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';

import { WindowSizeMin } from '../sizes/SizeClass';
import KitModalV2 from './KitModalV2';

interface KitModalProps {
  visible: boolean;
  /** Called with false when the user closes it. It stays open until `visible` changes. */
  setVisible(visible: boolean): void;
  /** Called after the closing animation. */
  onClose?(): void;
  anchorBottom?: boolean;
  testID?: string;
  children?: ReactNode;
}

/** A sheet at the bottom of the screen, or a card in the middle when the window is wide enough. */
export function KitModal({ visible, setVisible, onClose, anchorBottom, ...props }: KitModalProps) {
  const { width } = useWindowDimensions();
  return (
    <KitModalV2
      {...props}
      isVisible={visible}
      onClose={() => setVisible(false)}
      onModalHide={onClose}
      anchorBottom={anchorBottom || width < WindowSizeMin.S}
      coverScreen
      enableScroll
      scrollViewProps={{ alwaysBounceVertical: false, keyboardShouldPersistTaps: 'handled' }}
      modalStyle={styles.card}
    />
  );
}

const styles = StyleSheet.create({ card: { minWidth: 320 } });
