import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet } from 'react-native';

import { Animation } from '~/kit/animation/Animation';
import { useOnChange } from '~/kit/hooks/useOnChange';
import { KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { createAnimation } from '~/kit/touch/feedback';

import checkmark from './checkmark.json';

interface CardOverlayProps {
  isSelected: boolean;
  isCheckedIn: boolean;
  /** Of the checkmark. */
  size: number;
}

/** The part of the animation after which the checkmark is complete. */
const complete = 20 / checkmark.op;

/** Covers the photo of somebody who is selected or checked in. */
export function CardOverlay({ isSelected, isCheckedIn, size }: CardOverlayProps) {
  const { t } = useTranslation('check-in');
  const isShown = isSelected || isCheckedIn;
  const [opacity] = useState(() => new Animated.Value(Number(isShown)));
  /** How often the animation has been played. On the first display the checkmark stands still. */
  const [plays, setPlays] = useState(0);

  useOnChange(`${isSelected} ${isCheckedIn}`, () => {
    createAnimation(opacity, Number(isShown), 100).start();
    if (isShown) setPlays(plays + 1);
  });

  if (!isShown && !plays) return null;
  return (
    <Animated.View style={[styles.veil, { opacity }]}>
      <Animation
        key={plays}
        source={checkmark}
        {...(plays ? { autoPlay: true, speed: 2 } : { progress: complete })}
        loop={false}
        style={{ width: size, height: size }}
      />
      {isCheckedIn && (
        <KitText bold white fontSize={20}>
          {t('textCheckedIn')}
        </KitText>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.m,
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
    pointerEvents: 'none',
  },
});
