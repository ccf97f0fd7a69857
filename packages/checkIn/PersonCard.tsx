/*
 * Draws a selectable card with a photo, details and an optional edit button, and tells a tap from
 * a scroll. The selection belongs to the parent: a press ends in onSelect, and the overlay follows
 * isSelected and isCheckedIn. Pressing in records where the finger is, and the press itself
 * compares its own position with that before it selects. Column count, photo height and outer
 * padding follow from the window, unless the parent fixes the height.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, type GestureResponderEvent, StyleSheet, View } from 'react-native';

import { Picture } from '~/kit/images/Picture';
import { KitIcon, KitTouchable } from '~/kit/KitComponents';
import { SizeClassV2, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitRadius, KitShadow, KitSpacing } from '~/kit/tokens';
import { animatePressIn, animatePressOut } from '~/kit/touch/feedback';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { CardDetails, type CardDetailsProps } from './CardDetails';
import { CardOverlay } from './CardOverlay';
import { getFullName, profileImageUrl } from './households';
import { useIsLowWindow } from './useIsLowWindow';

export interface PersonCardProps extends CardDetailsProps {
  isSelected?: boolean;
  /** Somebody who is checked in can't be selected. */
  isCheckedIn?: boolean;
  /**
   * Called for a press on a selected card as well, so the parent decides whether that deselects
   * it.
   */
  onSelect?(): void;
  /** For the edit button. Without it there is none. */
  onEdit?(): void;
  /** The height of the photo. Default: as the window allows. */
  height?: number;
  /** The position in a grid of two columns, on phones. */
  index?: number;
}

/** Where a finger is. Browsers send key events, too, which have no position. */
const heightOf = ({ nativeEvent }: Partial<GestureResponderEvent>) => nativeEvent?.pageY ?? 0;

/** Whoever moves the finger so far wants to scroll. */
const scrollDistance = 10;

/** A person in a grid of people who can be selected. */
export function PersonCard({
  isSelected = false,
  isCheckedIn = false,
  onSelect,
  onEdit,
  height: givenHeight,
  index,
  ...details
}: PersonCardProps) {
  const { profile, isChild = false, session, showSession } = details;
  const { t } = useTranslation('common');
  const colors = useSchemeColors();
  const { sizeClassV2, windowWidth, windowHeight } = useSizeClass();
  const isSmall = sizeClassV2 < SizeClassV2.M;
  // on a small tablet, a tall photo would push the name off the screen
  const usualHeight = useIsLowWindow() ? 130 : 230;
  const height = givenHeight ?? usualHeight;
  // Phones have 2 columns. Wider classes go by orientation: 1024 by 768 gives 4 columns of 25%,
  // 768 by 1024 gives 3, and a square window counts as upright.
  const columns = isSmall ? 2 : windowWidth > windowHeight ? 4 : 3;
  const [isPressed, setPressed] = useState(false);
  // The initializer keeps one Animated.Value for the life of the card; a new one per render would
  // cut off a running animation.
  const [scale] = useState(() => new Animated.Value(1));
  const pressedAt = useRef(0);

  function pressIn(event: GestureResponderEvent) {
    pressedAt.current = heightOf(event);
    setPressed(true);
    animatePressIn(scale);
  }
  function pressOut() {
    setPressed(false);
    animatePressOut(scale);
  }
  // Only vertical movement counts. Pressed at 300 and released at 307, the distance of 7 selects;
  // at 310 it is 10, which is already a scroll. Key events give 0 for both positions and therefore
  // select.
  function select(event: GestureResponderEvent) {
    if (Math.abs(heightOf(event) - pressedAt.current) < scrollDistance) onSelect?.();
  }

  const name = getFullName(profile);
  const photo = profileImageUrl(profile);
  // A framed card swaps its shadow for a stronger border. Being checked in doesn't frame it.
  const isFramed = isPressed || isSelected;
  // On phones the outer side has no padding: index 0 is in the left column and is padded on the
  // right, index 1 the other way round. Without an index all sides are padded alike.
  const edge = index === undefined ? styles.gap : index % 2 ? styles.right : styles.left;

  // The edit button starts at the lower edge of the photo and lies over the details, fading out a
  // long name beneath it. Its gradient appends 00 to the background colour as alpha, so that
  // colour has to be a six-digit hex value.
  return (
    <View style={[{ width: `${100 / columns}%` }, isSmall ? edge : styles.gap]}>
      <Animated.View
        style={[
          styles.card,
          { backgroundColor: colors.background, transform: [{ scale }] },
          !isFramed && KitShadow.l,
        ]}>
        <KitTouchable
          role="checkbox"
          aria-label={[name, showSession && session].filter(Boolean).join(', ')}
          aria-checked={isSelected || isCheckedIn}
          aria-disabled={isCheckedIn}
          onPress={isCheckedIn ? undefined : select}
          onPressIn={pressIn}
          onPressOut={pressOut}
          underlayColor={colors.background}
          borderRadius={KitRadius.l}
          style={styles.touchable}>
          <View>
            <View style={[styles.photo, { height, backgroundColor: colors.fill }]}>
              {photo ? (
                <Picture source={photo} contentFit="cover" style={StyleSheet.absoluteFill} />
              ) : (
                <KitIcon name={isChild ? 'smile' : 'person'} size={54} color={KitColors.N400} />
              )}
              <CardOverlay
                isSelected={isSelected}
                isCheckedIn={isCheckedIn}
                size={isSmall ? 36 : 48}
              />
            </View>
            <View
              style={[
                styles.details,
                { borderColor: isFramed ? colors.borderStrong : colors.border },
              ]}>
              <CardDetails {...details} isSmall={isSmall} />
            </View>
          </View>
        </KitTouchable>
        {onEdit && (
          <View style={[styles.edit, { top: height, width: isSmall ? '45%' : '30%' }]}>
            <KitTouchable
              role="button"
              aria-label={`${t('edit')}, ${name}`}
              onPress={onEdit}
              underlayColor="transparent"
              noRadius
              touchableStyle={styles.fill}
              style={styles.fill}>
              <LinearGradient
                colors={[`${colors.background}00`, colors.background]}
                locations={[0, 0.6]}
                start={{ x: 0, y: 0 }}
                end={{ x: 1, y: 0 }}
                style={styles.editArea}>
                <KitIcon name="edit" size={20} color={colors.text} />
              </LinearGradient>
            </KitTouchable>
          </View>
        )}
      </Animated.View>
    </View>
  );
}

/**
 * The shadow sits on card and the clipping on touchable, because iOS cuts off the shadow of a view
 * that hides its overflow. The edit area stays 1 away from the right and the bottom, so the border
 * of the details remains visible.
 */
const styles = StyleSheet.create({
  gap: { padding: KitSpacing.s },
  left: { paddingVertical: KitSpacing.s, paddingRight: KitSpacing.s },
  right: { paddingVertical: KitSpacing.s, paddingLeft: KitSpacing.s },
  card: { borderRadius: KitRadius.l },
  touchable: { borderRadius: KitRadius.l, overflow: 'hidden' },
  photo: { alignItems: 'center', justifyContent: 'center' },
  details: {
    gap: KitSpacing.xs,
    padding: KitSpacing.m,
    borderWidth: 1,
    borderTopWidth: 0,
    borderBottomLeftRadius: KitRadius.l,
    borderBottomRightRadius: KitRadius.l,
  },
  /** Beside the card, because a checkbox can't contain a button. */
  edit: { position: 'absolute', right: 1, bottom: 1 },
  fill: { flex: 1, borderBottomRightRadius: KitRadius.l, overflow: 'hidden' },
  editArea: {
    flex: 1,
    alignItems: 'flex-end',
    justifyContent: 'center',
    paddingRight: KitSpacing.m,
  },
});
