/*
 * Draws a dashed button of fixed width with an icon above its title, and passes presses on to its
 * parent.
 */
import { StyleSheet, View } from 'react-native';

import { useIsLowWindow } from '~/checkIn/useIsLowWindow';
import { KitIcon, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

/** Stands where the cards of a household's children will be. */
export function AddProfileCard({ title, onPress }: { title: string; onPress(): void }) {
  // Set here and not in the style sheet, because it depends on the window: 160 in a low one,
  // otherwise 380.
  const height = useIsLowWindow() ? 160 : 380;
  return (
    <KitTouchable
      role="button"
      aria-label={title}
      onPress={onPress}
      borderRadius={KitRadius.l}
      style={[styles.card, { height }]}>
      <View style={styles.content}>
        <KitIcon name="add" size={36} color={KitColors.N900} />
        <KitText bold black fontSize={20}>
          {title}
        </KitText>
      </View>
    </KitTouchable>
  );
}

/**
 * `content` fills the card, so the icon and title stay centred at either height.
 */
const styles = StyleSheet.create({
  card: {
    width: 222,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: KitColors.N300,
    borderRadius: KitRadius.l,
  },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: KitSpacing.m },
});
