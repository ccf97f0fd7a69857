import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { FadeIn } from '~/kit/animation/FadeIn';
import { KitIcon } from '~/kit/KitComponents';
import { KitColors, KitRadius } from '~/kit/tokens';
import { ButtonTouchable } from '~/kit/touch/ButtonTouchable';
import { ResumePlayControl } from '~/player/controls/ResumePlayControl';

import { canResume } from '../canResume';

interface PlayAndListenButtonsProps {
  /** How far the user has played the item, in milliseconds. */
  progress?: number;
  duration?: number;
  onPlay(): void;
  onResume(): void;
}

/** A play button. After a part has been played, there are buttons to resume and to start again. */
export function PlayAndListenButtons({
  progress = 0,
  duration,
  onPlay,
  onResume,
}: PlayAndListenButtonsProps) {
  const { t } = useTranslation('common');
  return (
    <FadeIn duration={250} style={styles.layer}>
      {canResume(progress, duration) ? (
        <ResumePlayControl progress={progress / 1000} onPlay={onPlay} onResume={onResume} />
      ) : (
        <ButtonTouchable onPress={onPlay} aria-label={t('play')} style={styles.round}>
          <View style={[styles.round, styles.play]}>
            <KitIcon name="play" size={32} color={KitColors.N1000} />
          </View>
        </ButtonTouchable>
      )}
    </FadeIn>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
  },
  round: { alignItems: 'center', justifyContent: 'center', borderRadius: KitRadius.full },
  play: { width: 64, height: 64, backgroundColor: KitColors.N0 },
});
