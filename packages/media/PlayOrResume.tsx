/*
 * Shows either a round play button or the resume control, depending on how far the item has been
 * played. It keeps no progress of its own: the caller passes it in and starts the playback in the
 * callbacks.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitIcon } from '~/kit/KitComponents';
import { KitColors, KitRadius } from '~/kit/tokens';
import { ButtonTouchable } from '~/kit/touch/ButtonTouchable';
import { ResumePlayControl } from '~/player/controls/ResumePlayControl';

import { canResume } from './canResume';

export interface PlayOrResumeProps {
  /** How far the user has played the item, in milliseconds. */
  progress?: number;
  /**
   * Also in milliseconds. Without it canResume counts with 0, so only the play button appears.
   */
  duration?: number;
  onPlay(): void;
  onResume(): void;
}

/** A play button. After a part has been played, there are buttons to resume and to start again. */
export function PlayOrResume({
  progress = 0,
  duration,
  onPlay,
  onResume,
  isDark = false,
}: PlayOrResumeProps & { isDark?: boolean }) {
  const { t } = useTranslation('common');
  // With 60000 ms in all, a progress of 6000 offers to resume and is passed on as 6 seconds. Both
  // 5000 and 59500 give the plain button.
  if (canResume(progress, duration))
    return <ResumePlayControl progress={progress / 1000} onPlay={onPlay} onResume={onResume} />;
  return (
    <ButtonTouchable onPress={onPlay} aria-label={t('play')} style={styles.touchable}>
      <View style={[styles.disc, isDark && styles.dark]}>
        <KitIcon name="play" size={32} color={isDark ? KitColors.N0 : KitColors.N1000} />
      </View>
    </ButtonTouchable>
  );
}

const styles = StyleSheet.create({
  touchable: { borderRadius: KitRadius.full },
  disc: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.N0,
  },
  dark: { backgroundColor: KitColors.N900 },
});
