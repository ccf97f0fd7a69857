/*
 * Puts the intro page into a modal that fills the screen. The parent owns the visibility: closing
 * the modal and `goBack` in the page both end in `setVisible(false)`. While `visible` is false,
 * the page isn't rendered at all.
 */
import { Suspense } from 'react';
import { StyleSheet } from 'react-native';

import { KitModalV2 } from '~/kit/KitComponents';
import { loadOnUse } from '~/kit/loadOnUse';

const IntroScreen = loadOnUse(() => import('./IntroScreen'));

interface IntroModalProps {
  visible?: boolean;
  setVisible(visible: boolean): void;
}

/** Shows what is new in the chat, once after an update of the app. */
export function IntroModal({ visible = false, setVisible }: IntroModalProps) {
  // Also stands in for `goBack`, so the page needs no navigator around it.
  const close = () => setVisible(false);
  return (
    <KitModalV2
      isVisible={visible}
      onClose={close}
      coverScreen
      noScrollView
      anchorBottom
      swipeEnabled={false}
      modalStyle={styles.page}>
      {visible && (
        <Suspense>
          <IntroScreen navigation={{ goBack: close }} />
        </Suspense>
      )}
    </KitModalV2>
  );
}

const styles = StyleSheet.create({
  page: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: '100%',
    height: '100%',
    margin: 0,
    padding: 0,
    borderRadius: 0,
  },
});
