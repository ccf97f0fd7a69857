/*
 * Draws one invitee as a pill that switches between two states when pressed: with a picture, or
 * with a button to remove it. Removing is left to the owner of the list, which gets the invitee
 * back.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { InviteChip } from '~/chatCore/store/records';
import { KitAvatar, KitIconCircle, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

/**
 * The picture and the remove button share this size, so the pill keeps its width when one replaces
 * the other.
 */
const size = 22;

interface KitChipProps {
  invite: InviteChip;
  /**
   * Gets the same object that was passed in. InviteePicker finds the chip by identity, so a copy
   * would remove nothing.
   */
  onDeletePress(invite: InviteChip): void;
}

/** A chosen person. A press shows the button that removes the chip. */
export function KitChip({ invite, onDeletePress }: KitChipProps) {
  const { t } = useTranslation('common');
  // Each chip has its own state, so several can show their button at once.
  const [showDelete, setShowDelete] = useState(false);
  const { data, title } = invite;
  // The data of an invitee is either a string, such as a typed address, or a user with a picture.
  // This decides the colours, the picture and the text.
  const isUser = typeof data !== 'string';
  const color = isUser ? KitColors.N0 : KitColors.N900;
  const picture = isUser ? (
    <KitAvatar size={size} nickname={title} imageUrl={data.profileUrl} />
  ) : (
    <KitIconCircle
      name="add-s"
      circleSize={size}
      color={KitColors.N0}
      backgroundColor={KitColors.N400}
    />
  );
  return (
    <View style={[styles.chip, isUser && styles.user]}>
      <KitTouchable
        testID="kit-chip"
        aria-expanded={showDelete}
        onPress={() => setShowDelete(!showDelete)}
        underlayColor="transparent">
        <View style={styles.content}>
          {!showDelete && picture}
          <KitText fontSize={14} color={color} numberOfLines={1} style={styles.name}>
            {isUser ? title : data}
          </KitText>
        </View>
      </KitTouchable>
      {showDelete && (
        <KitTouchable
          testID="delete-chip-button"
          aria-label={`${t('remove')} ${title}`}
          onPress={() => onDeletePress(invite)}>
          <KitIconCircle
            name="remove-s"
            circleSize={size}
            color={KitColors.N0}
            backgroundColor={KitColors.N900}
          />
        </KitTouchable>
      )}
    </View>
  );
}

/**
 * With a height of 32 and a circle of 22, 5 remain above and below, the same as the horizontal
 * padding. Change the three together.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: '100%',
    minHeight: 32,
    paddingHorizontal: 5,
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.N100,
  },
  user: { backgroundColor: KitColors.brand },
  content: { flexDirection: 'row', alignItems: 'center', minHeight: 32 },
  name: { flexShrink: 1, marginHorizontal: KitSpacing.s },
});
