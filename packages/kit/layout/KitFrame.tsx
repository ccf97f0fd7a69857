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
  /** Shows an arrow beside a title that can be pressed. */
  enableChevron?: boolean;
  onPress?(): void;
  /** Margin on both sides. By default it depends on the width of the screen. */
  horizontalSpacing?: SpacingType;
  containerStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A card with a title. The title can be pressed when there is an `onPress`. */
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
  // or a long word would push the arrow out of the card in browsers
  text: { flexShrink: 1, minWidth: 0 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
