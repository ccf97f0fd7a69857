import { useIsFocused, useNavigationState, useRoute } from '@react-navigation/native';
import { createContext, type ReactNode, use, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useBackButton } from '~/kit/hooks/useBackButton';
import { useRouter } from '~/kit/navigation/useRouter';
import { RootErrorBoundary } from '~/kit/RootErrorBoundary';

import { useCheckInContext } from '../CheckInContext';
import { CheckInNav, type CheckInNavProps } from '../header/CheckInNav';
import { useKioskContext } from '../KioskContext';
import { PinScreen } from '../pin/PinScreen';
import { getStartPage } from '../settings';
import { getPage, isPageLocked, isUsedByStaff, type PageRow, pages } from './pages';

/** The page that the shell has opened. It is open although visitors use the kiosk. */
export const PageOfShell = createContext<string | undefined>(undefined);

/** One page of the kiosk, by the row of its route. */
export function KioskPage() {
  const { name } = useRoute();
  const { Screen, header, ...page } = getPage(name);
  const isFocused = useIsFocused();

  const kiosk = useKioskContext();
  const checkIn = useCheckInContext();
  const { open } = useRouter();
  const isByShell = use(PageOfShell) === name;
  const isLocked = isPageLocked(name, kiosk, checkIn) && !isByShell;
  const front = useNavigationState(({ routes }) => routes.at(-1)?.name);
  const isBelowPin = front === 'PinScreenWithoutHeader' && !isFocused;
  const isOpen = useIsPageOpen(!isLocked, isFocused || isBelowPin);

  useStartPage(Boolean(page.isStart) && isFocused);
  const openStart = () => open(getStartPage(kiosk));
  useMissingRecord(isFocused ? page.needs : undefined, openStart);
  const isFixed = page.isStart || name === 'PinScreenWithoutHeader';
  useBackButton(Boolean(isFixed) && isFocused, () => true);

  if (!isOpen) {
    if (isBelowPin) return null;
    return (
      <WithHeader {...pages.PinScreen.header} onClose={openStart}>
        <PinScreen isInPlace />
      </WithHeader>
    );
  }
  const isStaff = isUsedByStaff(name, checkIn);
  const content = (
    <RootErrorBoundary
      hasMessages
      onRetry={() => {
        checkIn.resetCheckInState();
        open(isStaff ? 'KioskManager' : getStartPage(kiosk));
      }}>
      <Screen />
    </RootErrorBoundary>
  );
  return header ? <WithHeader {...header}>{content}</WithHeader> : content;
}

const WithHeader = ({ children, ...buttons }: CheckInNavProps & { children: ReactNode }) => (
  <View style={styles.page}>
    <CheckInNav {...buttons} />
    <View style={styles.content}>{children}</View>
  </View>
);

/**
 * A page that is locked while another one covers it closes when people return to it. It closes at once
 * below the page for the passcode, which its dialogs would cover.
 */
function useIsPageOpen(isUnlocked: boolean, mayClose: boolean) {
  const [isOpen, setOpen] = useState(isUnlocked);
  if (isUnlocked !== isOpen && (isUnlocked || mayClose)) setOpen(isUnlocked);
  return isOpen;
}

/** When the first page for visitors comes to the front, the kiosk is theirs. */
function useStartPage(isInFront: boolean) {
  const { setIsLocked } = useKioskContext();
  const { setIsRollCall, resetCheckInState } = useCheckInContext();
  const begin = useEffectEvent(() => {
    void setIsLocked(true);
    setIsRollCall(false);
    resetCheckInState();
  });
  useEffect(() => {
    if (isInFront) begin();
  }, [isInFront]);
}

/** In browsers, a reload or an address opens a page whose check-in is not there. */
function useMissingRecord(needed: PageRow['needs'], onMissing: () => void) {
  const checkIn = useCheckInContext();
  const isMissing = needed !== undefined && !checkIn[needed] && !checkIn.isRollCall;
  const leave = useEffectEvent(onMissing);
  useEffect(() => {
    if (!isMissing) return;
    // the page can open a moment before its record is set
    const timer = setTimeout(() => leave());
    return () => clearTimeout(timer);
  }, [isMissing]);
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flex: 1, minHeight: 0 },
});
