import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';

import { WindowSizeMin } from '../sizes/SizeClass';
import KitModalV2 from './KitModalV2';

interface KitModalProps {
  visible: boolean;
  /** Called with false when the user wants it gone. It stays until `visible` says so. */
  setVisible(visible: boolean): void;
  /** Called once it has gone. */
  onClose?(): void;
  anchorBottom?: boolean;
  testID?: string;
  children?: ReactNode;
}

/** A sheet over the screen: at its lower edge, or a card in the middle where there is room. */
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
