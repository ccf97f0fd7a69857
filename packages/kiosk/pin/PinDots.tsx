import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import {
  AccessibilityInfo,
  Animated,
  Platform,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { KitLoader, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

interface PinDotsProps {
  count: number;
  /** Shows a loader in place of the dots. */
  isChecking: boolean;
  style: Animated.WithAnimatedValue<ViewStyle>;
}

/** So many fit into the row. */
const maxDots = 12;

/** A dot for each digit. Screen readers say how many there are, never which. */
export function PinDots({ count, isChecking, style }: PinDotsProps) {
  const { t } = useTranslation('check-in');
  const label = t('textDigitsEntered', { count });
  // only for phones: browsers read the text below
  useEffect(() => {
    if (count) AccessibilityInfo.announceForAccessibility(label);
  }, [count, label]);

  return (
    <Animated.View style={[styles.row, style]}>
      <KitText aria-live={Platform.select({ web: 'polite' })} style={styles.forScreenReaders}>
        {label}
      </KitText>
      {isChecking ? (
        <KitLoader />
      ) : (
        Array.from({ length: Math.min(count, maxDots) }, (_, index) => <PinDot key={index} />)
      )}
    </Animated.View>
  );
}

const PinDot = () => <View style={styles.dot} />;

const styles = StyleSheet.create({
  row: {
    height: 88,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.l,
  },
  forScreenReaders: { position: 'absolute', opacity: 0 },
  dot: { width: 22, height: 22, borderRadius: 11, backgroundColor: KitColors.N900 },
});
