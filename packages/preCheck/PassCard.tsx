import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import QRCode from 'react-native-qrcode-svg';

import type { PreCheckPass } from '~/checkIn/preCheckPass';
import { useIsInForeground } from '~/kit/hooks/useIsInForeground';
import { useScreenVisibility } from '~/kit/ScreenVisibility';
import { useShellContext } from '~/kit/ShellContext';
import { useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitRadius } from '~/kit/tokens';
import type { CheckInEvent } from '~/service/EventsService';

import { describeTime } from './describeTime';
import { PreCheckSummary } from './PreCheckSummary';
import type { PreCheck } from './usePreCheck';

interface PassCardProps {
  preCheck: PreCheck;
  event: CheckInEvent;
  color: string;
  onEdit(): void;
}

/** The QR code that checks people in at a kiosk. It holds exactly those who are named below it. */
export function PassCard({ preCheck, event, color, onEdit }: PassCardProps) {
  const { t } = useTranslation('check-in');
  const { user } = useShellContext();
  // a kiosk must see all of it, also if the phone is held sideways
  const side = useSizeClass().smallestWindowWidth - 108;
  useReload(preCheck.reloadCheckIns);

  const pass: PreCheckPass = {
    'event.id': event.id,
    'by-end-user.id': user?.id,
    'household.id': preCheck.household.id,
    selections: preCheck.chosen.map(({ selection }) => selection),
  };
  return (
    <>
      <View
        role="img"
        aria-label={t('titleCheckInQrCode')}
        style={[styles.box, { width: side, height: side }]}>
        <QRCode value={JSON.stringify(pass)} size={side - 36} ecl="L" />
      </View>
      <PreCheckSummary
        title={`${event.title} • ${describeTime(event.start_at, event)}`}
        profiles={preCheck.chosen.map(({ profile }) => profile)}
        color={color}
        icon="edit"
        onPress={onEdit}
      />
    </>
  );
}

const everyMs = 10_000;

/** Finds out when the kiosk has read the pass. */
function useReload(reload: () => void) {
  const isVisible = useScreenVisibility();
  const isInForeground = useIsInForeground();
  const isSeen = isVisible && isInForeground;
  const check = useEffectEvent(reload);
  useEffect(() => {
    if (!isSeen) return;
    const timer = setInterval(() => check(), everyMs);
    return () => clearInterval(timer);
  }, [isSeen]);
}

const styles = StyleSheet.create({
  /** White in the dark scheme, too, or scanners can't read the code. */
  box: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.l,
    backgroundColor: KitColors.N0,
  },
});
