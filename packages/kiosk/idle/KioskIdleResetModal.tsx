import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { KioskModal } from '~/checkIn/dialogs/KioskModal';
import { KioskButton, touchHeight } from '~/checkIn/inputs/KioskButton';
import { useClock } from '~/kit/hooks/useClock';
import { WindowSizeMin } from '~/kit/sizes/SizeClass';

const countdownMs = 15_000;

interface KioskIdleResetModalProps {
  isVisible: boolean;
  onStay(): void;
  /** Called when nobody has answered. */
  onReset(): void;
}

export function KioskIdleResetModal({ isVisible, onStay, onReset }: KioskIdleResetModalProps) {
  const { t } = useTranslation('check-in');
  const seconds = useCountdown(isVisible, onReset);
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

/** The seconds that are left. Begins anew each time it runs. */
function useCountdown(isRunning: boolean, onEnd: () => void) {
  const [endsAt, setEndsAt] = useState(0);
  const [wasRunning, setWasRunning] = useState(false);
  if (isRunning !== wasRunning) {
    setWasRunning(isRunning);
    if (isRunning) setEndsAt(Date.now() + countdownMs);
  }
  const seconds = useClock(() => Math.max(0, Math.ceil((endsAt - Date.now()) / 1000)), isRunning);
  const end = useEffectEvent(onEnd);
  const isOver = isRunning && wasRunning && !seconds;
  useEffect(() => {
    if (isOver) end();
  }, [isOver]);
  return seconds;
}
