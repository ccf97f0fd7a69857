/*
 * Offers two stacked buttons: the upper one continues where playback stopped and names that time,
 * the lower one starts over. The component keeps no state and does no seeking. It only reports the
 * choice through onResume or onPlay, and progress is used for nothing but the text of the upper
 * button.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { ButtonTouchable } from '~/kit/touch/ButtonTouchable';
import { formatDuration } from '~/kit/utilities/formatDuration';

interface ResumePlayControlProps {
  onPlay(): void;
  /**
   * Gets no position, so the caller has to resume at the same time that it passes as progress.
   * Otherwise the button names one place and playback starts at another.
   */
  onResume(): void;
  /** In seconds. */
  progress: number;
}

/** Asks whether to play on where the user stopped, or from the beginning. */
export function ResumePlayControl({ onPlay, onResume, progress }: ResumePlayControlProps) {
  const { t } = useTranslation('media');
  return (
    <View style={styles.pills}>
      <Pill
        icon="play-circle"
        text={t('resumeFrom', { duration: formatDuration(progress) })}
        onPress={onResume}
      />
      <Pill icon="resume" text={t('playFromBeginning')} onPress={onPlay} />
    </View>
  );
}

/**
 * The text alone names the button to a screen reader, because the icon is hidden from it. Both
 * uses share one minimum width, so short texts still give pills of equal width.
 */
const Pill = (props: { icon: IconName; text: string; onPress(): void }) => (
  <ButtonTouchable onPress={props.onPress} style={styles.round}>
    <View style={styles.pill}>
      <View aria-hidden>
        <KitIcon name={props.icon} size={14} color={KitColors.N0} />
      </View>
      <KitText white semiBold fontSize={14}>
        {props.text}
      </KitText>
    </View>
  </ButtonTouchable>
);

const styles = StyleSheet.create({
  // on small posters, the margin keeps the buttons away from the duration below
  pills: { gap: KitSpacing.m, marginBottom: KitSpacing.l },
  round: { borderRadius: 27 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    minWidth: 229,
    paddingHorizontal: KitSpacing.xl,
    paddingVertical: KitSpacing.m,
    borderRadius: 27,
    backgroundColor: '#000000dd',
  },
});
