/*
 * Shows passages in a modal whose form depends on the window: a sheet at the bottom if it is
 * narrow, a card otherwise. The caller controls visibility through isVisible and onClose, while
 * isOpen follows the animations: it turns true once the modal has appeared and false once it has
 * gone. KitScripture receives the passages only between those two moments, so the text stays in
 * place while the modal closes.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitModalV2, KitTouchableIcon } from '~/kit/KitComponents';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { HEADER_FOOTER_HEIGHT, MIN_MODAL_WIDTH } from '~/kit/overlays/modalSizes';
import { useSizeClass, WindowSizeMin } from '~/kit/sizes/SizeClass';
import { KitRadius, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { KitScripture } from '../KitScripture/KitScripture';

interface ScriptureModalProps {
  isVisible: boolean;
  onClose(): void;
  osis: string;
  /** The code of the translation: "KJV". */
  bibleVersion: string;
}

/** Shows passages of the Bible in a modal. */
export function ScriptureModal(props: ScriptureModalProps) {
  const { isVisible, onClose, osis, bibleVersion } = props;
  const { t } = useTranslation('common');
  const colors = useSchemeColors();
  const { smallestWindowWidth, windowHeight } = useSizeClass();
  // Governs the anchor, the height, the bottom safe area and the close button, so that these
  // change together at the width M.
  const isSheet = smallestWindowWidth < WindowSizeMin.M;

  // loads the passages after the opening animation, which would stutter otherwise
  const [isOpen, setOpen] = useState(false);

  // A window 800 high gives a sheet of 760 or a card of 640. The modal's own scroll view is off
  // and the children fill the card with flex: 1, so this height is what bounds the scrolling text.
  const height = windowHeight * (isSheet ? 0.95 : 0.8);
  return (
    <KitModalV2
      isVisible={isVisible}
      onClose={onClose}
      anchorBottom={isSheet}
      coverScreen
      noScrollView
      swipeEnabled={false}
      onModalShow={() => setOpen(true)}
      onModalHide={() => setOpen(false)}
      modalStyle={[styles.card, { height, backgroundColor: colors.background }]}>
      <KitSafeAreaView edges={isSheet ? ['bottom'] : []} style={styles.fill}>
        <View style={[styles.fill, !isSheet && styles.centred]}>
          <KitTouchableIcon
            name={isSheet ? 'chevron-down' : 'remove'}
            aria-label={t('buttonTitleClose')}
            buttonSize={HEADER_FOOTER_HEIGHT}
            color={colors.text}
            onPress={onClose}
            style={[!isSheet && styles.closeAtEnd]}
          />
          <KitScripture
            osis={isOpen ? osis : ''}
            version={bibleVersion}
            showBorder
            showReferenceForOnePassage
            style={styles.fill}
            scrollViewStyle={styles.text}
          />
        </View>
      </KitSafeAreaView>
    </KitModalV2>
  );
}

const styles = StyleSheet.create({
  card: { padding: 0, paddingBottom: 0, overflow: 'hidden' },
  fill: { flex: 1 },
  centred: { width: MIN_MODAL_WIDTH, borderRadius: KitRadius.l },
  closeAtEnd: { alignSelf: 'flex-end' },
  text: { paddingHorizontal: KitSpacing.xl },
});
