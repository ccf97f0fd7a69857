/*
 * Shows a participant's name and a button that removes them, in a modal with two layouts. On small
 * screens and outside browsers it is a sheet at the bottom, and the coordinates have no effect.
 * Otherwise it is a card of fixed size, placed from the coordinates of the pressed button.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { hostPlatform } from '~/kit/host';
import { KitIcon, KitModalV2, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitShadow, KitSpacing } from '~/kit/tokens';

import type { LiveChatParticipant } from './LiveChatParticipant';
import type { MenuPosition } from './ParticipantsListModal';

/**
 * The position is calculated from this size, and the styles give the menu the same size. If the
 * content gets taller, `menuHeight` has to grow with it.
 */
const menuWidth = 248;
const menuHeight = 118;
const distance = 20;

interface ParticipantActionMenuProps {
  coordinates: MenuPosition;
  isOpen?: boolean;
  isSmallScreenSize?: boolean;
  onClose(): void;
  /** Called after the closing animation. */
  onHidden?(): void;
  onRemoveParticipant(): void;
  /**
   * Can be undefined, and the name is then empty.
   */
  participant?: LiveChatParticipant;
}

/** What an operator can do with a participant: a menu next to the button, or a sheet. */
export function ParticipantActionMenu({
  coordinates,
  isOpen = false,
  isSmallScreenSize = false,
  onClose,
  onHidden,
  onRemoveParticipant,
  participant,
}: ParticipantActionMenuProps) {
  const { t } = useTranslation('liveChat');
  const removeTitle = t('removeParticipantActionTitle');
  // only browsers can tell where the button is
  const isSheet = isSmallScreenSize || hostPlatform !== 'web';
  // Without coordinates the menu ends up in the top left corner, at left 0 and top `KitSpacing.s`.
  const { left = 0, top = 0 } = coordinates;
  // For a button at left 800 and top 500, the menu gets left 800 - 248 + 20 = 572 and top 500 -
  // 118 - 20 = 362. It ends 20 above the button, and reaches 20 past the button's left edge. At
  // left 100 the result would be -128, so it becomes 0.
  const position = {
    left: Math.max(0, left - menuWidth + distance),
    // above the button, but not above the window
    top: Math.max(KitSpacing.s, top - menuHeight - distance),
  };
  return (
    <KitModalV2
      isVisible={isOpen}
      onClose={onClose}
      onModalHide={onHidden}
      anchorBottom={isSheet}
      backdropOpacity={isSheet ? 0.7 : 0}
      coverScreen
      noScrollView
      modalStyle={[KitShadow.l, styles.card, !isSheet && [styles.menu, position]]}>
      <KitText bold fontSize={22} color={KitColors.N1000} numberOfLines={1} style={styles.name}>
        {participant?.nickname ?? ''}
      </KitText>
      <KitTouchable role="button" aria-label={removeTitle} noRadius onPress={onRemoveParticipant}>
        <View style={styles.action}>
          <KitIcon name="minus-circle" size={20} color={KitColors.R500} />
          <KitText fontSize={16} color={KitColors.N900}>
            {removeTitle}
          </KitText>
        </View>
      </KitTouchable>
    </KitModalV2>
  );
}

const styles = StyleSheet.create({
  card: {
    paddingHorizontal: 0,
    paddingTop: KitSpacing.l,
    borderTopLeftRadius: KitRadius.l,
    borderTopRightRadius: KitRadius.l,
  },
  menu: {
    position: 'absolute',
    width: menuWidth,
    height: menuHeight,
    paddingBottom: KitSpacing.s,
    borderRadius: KitRadius.l,
  },
  name: { paddingHorizontal: KitSpacing.l },
  action: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.m,
    minHeight: 48,
    paddingHorizontal: KitSpacing.l,
  },
});
