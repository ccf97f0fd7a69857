import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { ButtonTouchable } from '~/kit/touch/ButtonTouchable';
import { formatDuration } from '~/kit/utilities/formatDuration';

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
  duration = 0,
}: BannerPlayButtonsProps) {
  const { t } = useTranslation(['media', 'common']);
  const canResume = progress > 5000 && progress <= duration - 1000;
  return (
    <PosterLayer>
      {canResume ? (
        <View style={styles.pills}>
          <Pill
            icon="play-circle"
            text={t('resumeFrom', { duration: formatDuration(progress / 1000) })}
            onPress={onResume}
          />
          <Pill icon="resume" text={t('playFromBeginning')} onPress={onPlay} />
        </View>
      ) : (
        <ButtonTouchable onPress={onPlay} aria-label={t('common:play')} style={styles.round}>
          <View style={[styles.dark, styles.play]}>
            <KitIcon name="play" size={32} color={KitColors.N0} />
          </View>
        </ButtonTouchable>
      )}
    </PosterLayer>
  );
}

const Pill = (props: { icon: IconName; text: string; onPress(): void }) => (
  <ButtonTouchable onPress={props.onPress} style={styles.round}>
    <View style={[styles.dark, styles.pill]}>
      <View aria-hidden>
        <KitIcon name={props.icon} size={20} color={KitColors.N0} />
      </View>
      <KitText white semiBold>
        {props.text}
      </KitText>
    </View>
  </ButtonTouchable>
);

const styles = StyleSheet.create({
  // on small posters, keeps the buttons away from the duration below
  pills: { gap: KitSpacing.s, marginBottom: KitSpacing.l },
  round: { borderRadius: KitRadius.full },
  dark: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.N900,
  },
  pill: {
    flexDirection: 'row',
    gap: KitSpacing.s,
    minWidth: 229,
    paddingHorizontal: KitSpacing.xl,
    paddingVertical: KitSpacing.m,
  },
  play: { width: 64, height: 64 },
});
