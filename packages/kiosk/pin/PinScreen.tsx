import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { KioskTouchable } from '~/checkIn/inputs/KioskTouchable';
import { useKioskContext } from '~/checkIn/KioskContext';
import { useOnChange } from '~/kit/hooks/useOnChange';
import { KitContainer, KitText } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { useSizeClass } from '~/kit/sizes/SizeClass';

import { headerHeight } from '../header/CheckInNav';
import { Keypad } from '../Keypad';
import { Routes } from '../navigation/Routes';
import { checkStationPin } from './checkStationPin';
import { PasscodeHelp } from './PasscodeHelp';
import { PinDots } from './PinDots';
import { useShake } from './useShake';

const passcodeLength = 4;

const keypadHeight = 400;
/** The height of all else on the page. */
const otherHeight = headerHeight + 200;

/** Asks for the passcode of the kiosk, or for the PIN of its station. */
export function PinScreen() {
  const { t } = useTranslation('check-in');
  const { selectedKiosk, unlockCode, setIsLocked } = useKioskContext();
  const { params, push } = useRouter<{ returnTo: string }>();
  const { showSnackbar } = useSnackbarContext();
  const { windowHeight } = useSizeClass();
  const { shakeStyle, shake } = useShake();
  const [pin, setPin] = useState('');
  const [isHelpOpen, setHelpOpen] = useState(false);
  const station = selectedKiosk?.checkin_station;

  const isFocused = useIsFocused();
  useOnChange(isFocused, () => setPin(''));

  async function finish(isRight: boolean) {
    if (!isRight) {
      showSnackbar(t('textValidationInvalidPasscode'));
      return shake(() => setPin(''));
    }
    // this lets staff do one thing, and the settings stay closed
    if (params.returnTo) return push(`${params.returnTo}?verified=true`);
    await setIsLocked(false);
    push(Routes.kioskManager);
  }

  function add(digit: string) {
    const entered = pin + digit;
    setPin(entered);
    if (!station && entered.length === passcodeLength) void finish(entered === unlockCode);
  }

  async function confirm() {
    if (!station) return;
    const isRight = await checkStationPin(station, pin);
    if (isRight !== undefined) await finish(isRight);
  }

  return (
    <KitContainer size="s" style={styles.page}>
      <KitText role="heading" extraBold black center fontSize={24}>
        {t(station ? 'modalTitleLockScreen' : 'modalTitleKioskPassCode')}
      </KitText>
      <PinDots count={pin.length} style={shakeStyle} />
      <Keypad
        onKeyInput={add}
        onBackspace={() => setPin(pin.slice(0, -1))}
        onConfirm={confirm}
        showConfirmButton={Boolean(station)}
        style={{ height: Math.min(keypadHeight, windowHeight - otherHeight) }}
      />
      {!station && (
        <>
          <KioskTouchable onPress={() => setHelpOpen(true)}>
            <KitText black style={styles.link}>
              {t('textPassCodeHelpLink')}
            </KitText>
          </KioskTouchable>
          <PasscodeHelp isVisible={isHelpOpen} onClose={() => setHelpOpen(false)} />
        </>
      )}
    </KitContainer>
  );
}

const styles = StyleSheet.create({
  page: { justifyContent: 'center' },
  link: { textDecorationLine: 'underline' },
});
