/*
 * Puts a border around any content and makes it pressable. The parent decides whether the card is
 * selected; the only state kept here is whether it is being pressed, because the fade over the
 * content changes its end colour with that. The border is a view of its own behind the touchable,
 * which holds the content and the fade.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitColors, KitRadius } from '../tokens';
import { KitTouchable } from '../touch/KitTouchable';

/**
 * The card never looks into `id` or `option`. It only hands them back, so the caller's types reach
 * `onSelect` unchanged.
 */
interface KitSelectableOptionProps<Id, Option> {
  id: Id;
  option: Option;
  /** Makes the card a radio button. Without it the card is a plain button. */
  isSelected?: boolean;
  /**
   * Not called while the card is selected. `pointerEvents` stops touches and clicks then, and the
   * check in `onPress` also stops a press that comes without a pointer, such as one from a
   * keyboard.
   */
  onSelect(id: Id, option: Option): void;
  /** Fades out long content at the right edge. */
  showGradient?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A card with a border that can be selected. The selected card can't be pressed. */
export function KitSelectableOption<Id, Option>(props: KitSelectableOptionProps<Id, Option>) {
  // For `isSelected`, undefined and false differ: both leave the card pressable, but false makes
  // it a radio button that is not checked.
  const { id, option, isSelected, onSelect, showGradient, style, children } = props;
  // Follows the underlay of the touchable, not the press itself.
  const [isPressed, setPressed] = useState(false);
  return (
    <View style={style}>
      <View style={[StyleSheet.absoluteFill, styles.frame, isSelected && styles.selectedFrame]} />
      <View pointerEvents={isSelected ? 'none' : 'auto'}>
        <KitTouchable
          role={isSelected === undefined ? 'button' : 'radio'}
          aria-checked={isSelected}
          onPress={() => !isSelected && onSelect(id, option)}
          onShowUnderlay={() => setPressed(true)}
          onHideUnderlay={() => setPressed(false)}
          borderRadius={KitRadius.l}
          style={styles.touchable}>
          <View>
            {children}
            {showGradient && (
              <LinearGradient
                pointerEvents="none"
                colors={['rgba(255,255,255,0)', isPressed ? KitColors.N100 : 'white']}
                start={{ x: 0, y: 0 }}
                end={{ x: 1, y: 0 }}
                style={styles.gradient}
              />
            )}
          </View>
        </KitTouchable>
      </View>
    </View>
  );
}

/**
 * The frame is laid out absolutely, so its border can grow from 1 to 2 on selection without moving
 * the content.
 */
const styles = StyleSheet.create({
  frame: { borderWidth: 1, borderColor: KitColors.N100, borderRadius: KitRadius.l },
  selectedFrame: { borderWidth: 2, borderColor: KitColors.N900 },
  touchable: { borderRadius: KitRadius.l },
  gradient: { position: 'absolute', top: 7, right: 7, width: 54, height: 62 },
});
