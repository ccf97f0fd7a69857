import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitIcon } from '~/kit/KitComponents';
import { KitColors, KitRadius } from '~/kit/tokens';
import { ButtonTouchable } from '~/kit/touch/ButtonTouchable';
import { canResume } from '~/media/canResume';
import { ResumePlayControl } from '~/player/controls/ResumePlayControl';

import { PosterLayer } from './PosterLayer';

interface BannerPlayButtonsProps {
  onPlay(): void;
  onResume(): void;
  /** In milliseconds, like the duration. */
  progress?: number;
  duration?: number;
}

/** A play button. After a part has been played, there are buttons to resume and to start again. */
export function BannerPlayButtons({
  onPlay,
  onResume,
  progress = 0,
  duration,
}: BannerPlayButtonsProps) {
  const { t } = useTranslation('common');
  return (
    <PosterLayer>
      {canResume(progress, duration) ? (
        <ResumePlayControl progress={progress / 1000} onPlay={onPlay} onResume={onResume} />
      ) : (
        <ButtonTouchable onPress={onPlay} aria-label={t('play')} style={styles.round}>
          <View style={styles.play}>
            <KitIcon name="play" size={32} color={KitColors.N0} />
          </View>
        </ButtonTouchable>
      )}
    </PosterLayer>
  );
}

const styles = StyleSheet.create({
  round: { borderRadius: KitRadius.full },
  play: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.N900,
  },
});
