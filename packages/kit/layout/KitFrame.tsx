import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitIcon } from '../icons/KitIcon';
import { OnWhite } from '../OnWhite';
import { defaultStyles, type SpacingType, useScreenContext } from '../sizes/ScreenContext';
import { KitText } from '../text/KitText';
import { KitSpacing } from '../tokens';
import { KitTouchable } from '../touch/KitTouchable';

interface KitFrameProps {
  title?: string;
  /** Shows that the title can be pressed. */
  enableChevron?: boolean;
  onPress?(): void;
  /** Fixes the margins at the sides, which otherwise follow the screen's width. */
  horizontalSpacing?: SpacingType;
  containerStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A card on a page, with a title that may lead to more. */
export function KitFrame({
  horizontalSpacing,
  containerStyle,
  children,
  ...heading
}: KitFrameProps) {
  const { edgeSpacing } = useScreenContext({ fixedSpacingType: horizontalSpacing });
  return (
    <View style={[defaultStyles.container, containerStyle, { marginHorizontal: edgeSpacing }]}>
      {heading.title || heading.enableChevron ? <Heading {...heading} /> : null}
      <OnWhite>{children}</OnWhite>
    </View>
  );
}

function Heading({ title, enableChevron, onPress }: KitFrameProps) {
  const text = (
    <KitText role="heading" aria-level={2} black bold fontSize={14} style={styles.text}>
      {title}
    </KitText>
  );
  if (!onPress) return <View style={styles.heading}>{text}</View>;
  return (
    <KitTouchable onPress={onPress} noRadius>
      <View style={[styles.heading, styles.row]}>
        {text}
        {enableChevron ? (
          <View aria-hidden>
            <KitIcon name="arrow-right" size={16} />
          </View>
        ) : null}
      </View>
    </KitTouchable>
  );
}

const styles = StyleSheet.create({
  heading: {
    paddingHorizontal: KitSpacing.l,
    paddingTop: KitSpacing.l,
    paddingBottom: KitSpacing.xs,
  },
  // browsers let a long word push the arrow off the card otherwise
  text: { flexShrink: 1, minWidth: 0 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
