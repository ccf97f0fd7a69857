/*
 * Collects digits in pin and checks them against the kiosk's passcode or, if the kiosk has a
 * station, by asking that station. A passcode is checked as soon as it is complete, a PIN when it
 * is confirmed. Both go through check, where a right entry returns to the page in returnTo or
 * unlocks the kiosk, a wrong one shakes the dots and clears them, and no answer changes nothing
 * more. While a check runs, digits and backspace are ignored.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { useIsOpen } from '~/kit/hooks/useIsOpen';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { KitContainer, KitText } from '~/kit/KitComponents';
import { LoadError } from '~/kit/loading/bodyOf';
import { useRouter } from '~/kit/navigation/useRouter';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { useSizeClass } from '~/kit/sizes/SizeClass';
import { within } from '~/kit/utilities/within';

import { headerHeight } from '../header/CheckInNav';
import { KioskTouchable } from '../inputs/KioskTouchable';
import { Keypad } from '../Keypad';
import { useKioskContext } from '../KioskContext';
import { Routes } from '../navigation/Routes';
import { isPasscodeUnknown, needsPin } from '../settings';
import { checkStationPin } from './checkStationPin';
import { PasscodeHelp } from './PasscodeHelp';
import { PinDots } from './PinDots';
import { useShake } from './useShake';

/**
 * Holds for the kiosk's passcode only. A station's PIN may have another length, which is why it
 * needs the confirm button.
 */
const passcodeLength = 4;
/** After this time a station that has not answered can be asked again. */
const timeoutMs = 15_000;

/**
 * The most the keypad takes. In a window lower than this and otherHeight together, it shrinks to
 * what is left.
 */
const keypadHeight = 400;
/** The height of all else on the page. */
const otherHeight = headerHeight + 200;

interface PinScreenProps {
  /** True in place of a locked page, which is there again after the right passcode. */
  isInPlace?: boolean;
}

/**
 * Asks for the passcode of the kiosk, or for the PIN of its station. Each visit begins anew: when an
 * answer arrives after the page was left, it opens nothing.
 */
export const PinScreen = (props: PinScreenProps) => (
  <PinEntry key={String(useIsFocused())} {...props} />
);

/**
 * The key in PinScreen changes with the focus, which mounts this component anew, so typed digits
 * and an open help dialog don't outlast a visit.
 */
function PinEntry({ isInPlace = false }: PinScreenProps) {
  const { t } = useTranslation('check-in');
  const kiosk = useKioskContext();
  const { selectedKiosk, unlockCode, loadUnlockCode, setIsLocked } = kiosk;
  const { params, push, back } = useRouter<{ returnTo: string }>();
  const { showSnackbar } = useSnackbarContext();
  const { windowHeight } = useSizeClass();
  const { shakeStyle, shake } = useShake();
  const [pin, setPin] = useState('');
  const [isHelpOpen, setHelpOpen] = useState(false);
  const station = selectedKiosk?.checkin_station;
  const isFocused = useIsFocused();
  const isOpen = useIsOpen();
  const { running, run } = useOneAtATime<'checking'>();

  const isUnknown = isPasscodeUnknown(kiosk);
  // A failure stays silent here, because isRight loads the passcode again when it is needed and
  // reports the error then. As an effect event, it can use the latest loadUnlockCode without
  // making the effect run again.
  const loadPasscode = useEffectEvent(() => void loadUnlockCode().catch(() => {}));
  useEffect(() => {
    if (isFocused && isUnknown) loadPasscode();
  }, [isFocused, isUnknown]);

  // the page was opened while the passcode was unknown, and there is none
  const isNeedless = !isInPlace && isFocused && !kiosk.loading && !needsPin(kiosk);
  // Going back leaves out verified=true, since no passcode was entered.
  const leave = useEffectEvent(() => (params.returnTo ? back() : void openSettings()));
  useEffect(() => {
    if (isNeedless) leave();
  }, [isNeedless]);

  // In place of a locked page, lifting the lock is enough; otherwise the settings have to be
  // opened as well.
  async function openSettings() {
    await setIsLocked(false);
    if (!isInPlace) push(Routes.kioskManager);
  }

  /** Undefined without an answer. */
  async function isRight(entered: string) {
    if (station) return within(timeoutMs, checkStationPin(station, entered));
    try {
      // The passcode may still be loading, or its load may have failed, when the last digit is
      // typed.
      const code = unlockCode ?? (await loadUnlockCode());
      // Without a passcode to compare with, the result is undefined and not false, so nobody is
      // told that the entry was wrong.
      return code ? entered === code : undefined;
    } catch (error) {
      // Errors other than a LoadError have no status and are shown with code 0.
      const code = error instanceof LoadError ? error.failure.status : 0;
      if (isOpen()) showSnackbar(t('textErrorOccurredFetchingUnlockCodes', { code }));
      // A check starts only when the fourth digit is added, so the old digits must go before the
      // next attempt.
      setPin('');
      return undefined;
    }
  }

  const check = (entered: string) =>
    run('checking', async () => {
      // Three results are possible: true, false, and undefined for no answer. In the last case a
      // PIN stays in place and can be confirmed again.
      const result = await isRight(entered);
      if (result === undefined || !isOpen()) return;
      if (!result) {
        showSnackbar(t('textValidationInvalidPasscode'));
        // The digits stay visible during the shake, four steps of 50 ms, and the 200 ms of rest
        // after it.
        return shake(() => setPin(''));
      }
      // this lets staff do one thing, and the settings stay closed
      if (params.returnTo) return push(`${params.returnTo}?verified=true`);
      await openSettings();
    });

  function add(digit: string) {
    if (running) return;
    // With "123" in pin, the digit 4 makes "1234", which is checked at once. It is passed on as an
    // argument because pin itself changes only with the next render.
    const entered = pin + digit;
    setPin(entered);
    if (!station && entered.length === passcodeLength) void check(entered);
  }

  return (
    <KitContainer size="s" style={styles.page}>
      <KitText role="heading" extraBold black center fontSize={24}>
        {t(station ? 'modalTitleLockScreen' : 'modalTitleKioskPassCode')}
      </KitText>
      <PinDots count={pin.length} isChecking={Boolean(running)} style={shakeStyle} />
      <Keypad
        onKeyInput={add}
        onBackspace={() => !running && setPin(pin.slice(0, -1))}
        onConfirm={() => void check(pin)}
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
