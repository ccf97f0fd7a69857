/*
 * Shows the question with a countdown and calls `onReset` once the 15 seconds are over. The parent
 * owns the state: it passes in when the question began and must hide the dialog after either
 * callback.
 */
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';

import { useClock } from '~/kit/hooks/useClock';
import { WindowSizeMin } from '~/kit/sizes/SizeClass';

import { KioskModal } from '../dialogs/KioskModal';
import { KioskButton, touchHeight } from '../inputs/KioskButton';

const countdownMs = 15_000;

interface KioskIdleResetModalProps {
  isVisible: boolean;
  /** When the kiosk began to ask, as a timestamp. */
  since: number;
  onStay(): void;
  /** Called when nobody has answered. */
  onReset(): void;
}

export function KioskIdleResetModal({
  isVisible,
  since,
  onStay,
  onReset,
}: KioskIdleResetModalProps) {
  const { t } = useTranslation('check-in');
  // Computed from the timestamp, so a late tick doesn't lengthen the wait: after 3.2 seconds 11.8
  // remain, shown as 12.
  const seconds = useClock(
    () => Math.max(0, Math.ceil((since + countdownMs - Date.now()) / 1000)),
    isVisible,
  );
  // `IdleWatch` starts with a `since` of 0, which gives 0 seconds, so only a visible question may
  // reset.
  const isOver = isVisible && seconds === 0;
  const reset = useEffectEvent(onReset);
  useEffect(() => {
    if (isOver) reset();
  }, [isOver]);

  return (
    <KioskModal
      isResetModal
      isVisible={isVisible}
      onClose={onStay}
      smallContent
      centerTitle
      width={WindowSizeMin.XS}
      title={t('titleStillThere')}
      subtitle={t('textRestarting', { seconds })}
      footer={
        <KioskButton
          height={touchHeight}
          title={t('buttonTitleCloseAndContinue')}
          onPress={onStay}
        />
      }
    />
  );
}
