/*
 * Lays a picture over a dark backdrop and closes it through a single onClose, whether the press
 * lands on the page, on the button or is handled by the sheet. It reads neither the message nor
 * the size from the shared viewer props, because the picture fits itself into the space inside the
 * page's padding. The page is left out of the tab order, so the keyboard reaches the labelled
 * button instead.
 */
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet } from 'react-native';

import { Picture } from '~/kit/images/Picture';
import { KitTouchableIcon } from '~/kit/KitComponents';
import { Sheet } from '~/kit/overlays/Sheet';
import { KitColors, KitSpacing } from '~/kit/tokens';

import type { PictureViewerProps } from './PictureViewerProps';

/** Shows a picture above the whole page. A press anywhere closes it. */
export function PictureOverlay({ isVisible, onClose, address }: PictureViewerProps) {
  const { t } = useTranslation('common');
  return (
    <Sheet
      coverScreen
      isVisible={isVisible}
      onClose={onClose}
      animationIn="fadeIn"
      animationOut="fadeOut"
      animationInTiming={150}
      animationOutTiming={150}
      backdropOpacity={0.8}
      aria-label={t('buttonTitleClose')}>
      <Pressable tabIndex={-1} onPress={onClose} style={styles.page}>
        <Picture
          accessibilityLabel=""
          source={{ uri: address }}
          contentFit="contain"
          style={styles.picture}
        />
      </Pressable>
      <KitTouchableIcon
        name="remove"
        color={KitColors.N0}
        underlayColor={KitColors.N700}
        aria-label={t('buttonTitleClose')}
        onPress={onClose}
        style={styles.close}
      />
    </Sheet>
  );
}

/**
 * The page fills the sheet, so presses beside the picture count too. The button lies above it
 * because it is rendered later and positioned absolutely.
 */
const styles = StyleSheet.create({
  page: { flex: 1, padding: KitSpacing.xl },
  picture: { flex: 1 },
  close: { position: 'absolute', top: 0, right: 0 },
});
