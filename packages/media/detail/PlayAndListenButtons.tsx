import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { FadeIn } from '~/kit/animation/FadeIn';
import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitColors, KitFontSize, KitRadius, KitSpacing } from '~/kit/tokens';
import { ButtonTouchable } from '~/kit/touch/ButtonTouchable';
import { formatDuration } from '~/kit/utilities/formatDuration';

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
  const { t } = useTranslation(['media', 'common']);
  return (
    <FadeIn duration={250} style={styles.layer}>
      {canResume(progress, duration) ? (
        <>
          <PillButton
            icon="play-circle"
            text={t('resumeFrom', { duration: formatDuration(progress / 1000) })}
            onPress={onResume}
          />
          <PillButton icon="resume" text={t('playFromBeginning')} onPress={onPlay} />
        </>
      ) : (
        <ButtonTouchable onPress={onPlay} aria-label={t('common:play')} style={styles.round}>
          <View style={[styles.round, styles.play]}>
            <KitIcon name="play" size={32} color={KitColors.N1000} />
          </View>
        </ButtonTouchable>
      )}
    </FadeIn>
  );
}

const PillButton = (props: { icon: IconName; text: string; onPress(): void }) => (
  <ButtonTouchable onPress={props.onPress} style={styles.round}>
    <View style={[styles.round, styles.pill]}>
      <View aria-hidden>
        <KitIcon name={props.icon} size={14} color={KitColors.N0} />
      </View>
      <KitText white semiBold fontSize={KitFontSize.m} lineHeight={20}>
        {props.text}
      </KitText>
    </View>
  </ButtonTouchable>
);

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.m,
  },
  round: { alignItems: 'center', justifyContent: 'center', borderRadius: KitRadius.full },
  play: { width: 64, height: 64, backgroundColor: KitColors.N0 },
  pill: {
    flexDirection: 'row',
    gap: 10,
    minWidth: 229,
    paddingHorizontal: KitSpacing.xl,
    paddingVertical: KitSpacing.m,
    backgroundColor: '#000000dd',
  },
});
