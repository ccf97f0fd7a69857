/*
 * Shows a running check-in or reprint, then its result, and closes itself after a while. The
 * parent keeps it mounted and flips isLoading; the countdown starts only when that turns false.
 */
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import checkmark from '~/checkIn/checkmark.json';
import { Animation } from '~/kit/animation/Animation';
import { KitText } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

import { KioskModal } from '../dialogs/KioskModal';

interface CheckedInSuccessModalProps {
  /** While the check-in is running, the dialog can't be closed. */
  isLoading: boolean;
  /**
   * With reprint this count makes the headline; otherwise it is a second line, left out at 0.
   */
  numLabelsPrinting: number;
  /** Only labels have been printed. */
  reprint?: boolean;
  /** The dialog closes itself after this time, in milliseconds. */
  timeToClose?: number;
  onClose(): void;
}

/** Says how a check-in has ended. */
export function CheckedInSuccessModal({
  isLoading,
  numLabelsPrinting: count,
  reprint = false,
  timeToClose = 5000,
  onClose,
}: CheckedInSuccessModalProps) {
  const { t } = useTranslation('check-in');
  // The effect event calls the latest onClose without being a dependency. As a dependency, a
  // callback created anew on each render would restart the countdown each time.
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (isLoading) return;
    const timer = setTimeout(() => close(), timeToClose);
    // Clears the timer if the dialog unmounts first or a dependency changes, so that onClose isn't
    // called late.
    return () => clearTimeout(timer);
  }, [isLoading, timeToClose]);

  return (
    <KioskModal
      isVisible
      width={600}
      isLoading={isLoading}
      onClose={() => {
        // The same guard as in the effect: neither the timer nor the user can close the dialog
        // before the result is there.
        if (!isLoading) onClose();
      }}>
      <View role="alert" style={styles.content}>
        <View aria-hidden style={styles.circle}>
          <Animation autoPlay source={checkmark} loop={false} style={styles.checkmark} />
        </View>
        <KitText extraBold black center fontSize={36} lineHeight={44}>
          {reprint ? t('textLabelsPrinting', { count }) : t('titleYoureCheckedIn')}
        </KitText>
        {!reprint && count > 0 && (
          <KitText center fontSize={18} lineHeight={24} color={KitColors.N500}>
            {t('textLabelsPrinting', { count })}
          </KitText>
        )}
      </View>
    </KioskModal>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: KitSpacing.l, paddingVertical: KitSpacing.l },
  circle: {
    width: 96,
    height: 96,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.N900,
  },
  checkmark: { width: 72, height: 72 },
});
