/*
 * Draws segments in a track and lists their labels below it. `Bar` reads the props of its child
 * elements itself: `value` sets the width that `AnimatedBarSegment` animates around the child,
 * while label and colour go to the legend. The child only paints the area that it gets.
 */
import { Children, type ReactElement, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

interface BarSegmentProps {
  /** 1 fills the whole bar. */
  value: number;
  color?: string;
  label: string;
  labelValue: string;
}

interface BarProps {
  /**
   * These must be elements that carry the segment props themselves. `Bar` doesn't render a wrapper
   * component before it reads `value` and `label`, so it would find only the wrapper's own props.
   */
  children: ReactElement<BarSegmentProps> | ReactElement<BarSegmentProps>[];
  size?: keyof typeof heights;
  /** "layered" segments all begin at the left edge, the smaller ones on top. */
  type?: 'stacked' | 'layered';
  disableMotion?: boolean;
}

const heights = { sm: 4, md: 8, lg: 16 };

/** A progress bar of one or more segments, with a legend. */
export function Bar({ children, size = 'md', type = 'stacked', disableMotion = false }: BarProps) {
  // `toArray` accepts a single child as well as a list, drops empty children and gives each
  // element a key. Both the track and the legend use these keys.
  const segments = Children.toArray(children) as ReactElement<BarSegmentProps>[];
  const colors = useSchemeColors();
  const isLayered = type === 'layered';
  // Later siblings are painted on top, so the largest must come first: with 0.3 and 0.8, the 0.8
  // is drawn first and the 0.3 stays visible over it. The copy keeps the legend in the order
  // given.
  const drawn = isLayered ? [...segments].sort((a, b) => b.props.value - a.props.value) : segments;
  return (
    <View>
      <View aria-hidden style={[styles.track, { height: heights[size] }]}>
        {drawn.map(segment => (
          <AnimatedBarSegment
            key={segment.key}
            value={segment.props.value}
            isLayered={isLayered}
            disableMotion={disableMotion}>
            {segment}
          </AnimatedBarSegment>
        ))}
      </View>
      <View style={styles.legend}>
        {segments.map(({ key, props: { color = KitColors.A5, label, labelValue } }) => (
          <View key={key} style={styles.entry}>
            <Dot color={color} />
            <KitText color={colors.text} fontSize={14}>
              <KitText color={colors.text} semiBold fontSize={14}>
                {label}
              </KitText>
              {` • ${labelValue}`}
            </KitText>
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * Uses only the colour. Its default must match the one in the legend, or the dot would differ from
 * the segment.
 */
export const BarSegment = ({ color = KitColors.A5 }: BarSegmentProps) => (
  <View style={[styles.segment, { backgroundColor: color }]} />
);

const Dot = ({ color }: { color: string }) => (
  <View aria-hidden style={[styles.dot, { backgroundColor: color }]} />
);

interface AnimatedBarSegmentProps {
  value: number;
  isLayered: boolean;
  disableMotion: boolean;
  children: ReactElement;
}

function AnimatedBarSegment({
  value,
  isLayered,
  disableMotion,
  children,
}: AnimatedBarSegmentProps) {
  // Created once, so a later change of `value` animates from the current width instead of from 0.
  // Without motion it begins at its final width.
  const [width] = useState(() => new Animated.Value(disableMotion ? value : 0));

  useEffect(() => {
    const animation = Animated.timing(width, {
      toValue: value,
      duration: disableMotion ? 0 : 1700,
      easing: Easing.bezier(0.26, 0.01, 0.26, 1.005),
      useNativeDriver: false, // it can't animate the width
    });
    animation.start();
    // Stops a running animation before the next one starts, and when the segment is removed.
    return () => animation.stop();
  }, [value, disableMotion, width]);

  // 0.25 becomes "25%" of the track. Above 1 the width goes on growing past 100%, and the track's
  // hidden overflow cuts it off.
  const percentage = width.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'] });
  return (
    <Animated.View style={[isLayered && styles.layered, styles.segment, { width: percentage }]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  track: {
    flexDirection: 'row',
    borderRadius: KitRadius.full,
    overflow: 'hidden',
    backgroundColor: KitColors.N75,
  },
  segment: { height: '100%' },
  layered: {
    position: 'absolute',
    left: 0,
    overflow: 'hidden',
    borderTopRightRadius: KitRadius.full,
    borderBottomRightRadius: KitRadius.full,
  },
  legend: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: KitSpacing.l,
    rowGap: KitSpacing.s,
    marginTop: KitSpacing.m,
  },
  entry: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.s },
  dot: { width: KitSpacing.s, height: KitSpacing.s, borderRadius: KitRadius.full },
});
