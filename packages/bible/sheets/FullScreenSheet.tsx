/*
 * Wraps the kit's modal so that its content fills the screen, and offers a close button to put
 * inside. The caller owns the visibility: it passes `isVisible` and reacts to `onClose`. The safe
 * area covers the top and the sides but not the bottom, so the content has to keep its own
 * distance from the lower edge.
 */
import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitModalV2, KitTouchableIcon } from '~/kit/KitComponents';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

/**
 * Callers can set just these properties. The ones that make the modal cover the screen are left
 * out, so a caller can't undo them.
 */
type FullScreenSheetProps = Pick<
  ComponentProps<typeof KitModalV2>,
  | 'isVisible'
  | 'onClose'
  | 'onModalShow'
  | 'onModalHide'
  | 'swipeEnabled'
  | 'aria-label'
  | 'children'
>;

/** A sheet that slides up and covers the whole screen. */
export function FullScreenSheet({
  swipeEnabled = false,
  children,
  ...sheet
}: FullScreenSheetProps) {
  const { background: backgroundColor } = useSchemeColors();
  return (
    <KitModalV2
      {...sheet}
      anchorBottom
      coverScreen
      noScrollView
      swipeEnabled={swipeEnabled}
      modalStyle={[styles.card, { backgroundColor }]}>
      <KitSafeAreaView edges={['top', 'left', 'right']} style={styles.fill}>
        {children}
      </KitSafeAreaView>
    </KitModalV2>
  );
}

export function CloseButton({ onPress }: { onPress(): void }) {
  const { t } = useTranslation('common');
  return (
    <View style={styles.closeButton}>
      <KitTouchableIcon name="close" aria-label={t('buttonTitleClose')} onPress={onPress} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    height: '100%',
    maxWidth: '100%',
    padding: 0,
    paddingBottom: 0,
    borderRadius: 0,
  },
  fill: { flex: 1 },
  closeButton: { alignSelf: 'flex-start', marginLeft: KitSpacing.m },
});
