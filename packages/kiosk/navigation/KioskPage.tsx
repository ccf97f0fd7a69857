import { useIsFocused, useRoute } from '@react-navigation/native';
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useCheckInContext } from '~/checkIn/CheckInContext';
import { useKioskContext } from '~/checkIn/KioskContext';
import { useBackButton } from '~/kit/hooks/useBackButton';
import { KitNotFound } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';

import { CheckInNav, type CheckInNavProps } from '../header/CheckInNav';
import { PinScreen } from '../pin/PinScreen';
import { getStartPage } from '../settings';
import { getPage, isPageLocked, type PageRow, pages } from './pages';

/** With this parameter, the shell opens a staff page that is locked. An address can't contain it. */
export const openedByShell = { isOpenedByShell: true };

/** One page of the kiosk, by the row of its route. */
export function KioskPage() {
  const { name, params } = useRoute();
  const { Screen = KitNotFound, ...page } = getPage(name);
  const isFocused = useIsFocused();
  const isBuilt = Screen !== KitNotFound;

  const isByShell = (params as Partial<typeof openedByShell>)?.isOpenedByShell === true;
  const kiosk = useKioskContext();
  const { open } = useRouter();
  const isLocked = isPageLocked(name, kiosk) && !isByShell;
  const isOpen = useIsOpen(!isLocked, isFocused);

  useStartPage(Boolean(page.isStart) && isFocused);
  const openStart = () => open(getStartPage(kiosk));
  useMissingRecord(isFocused ? page.needs : undefined, openStart);
  const isFixed = page.isStart || name === 'PinScreenWithoutHeader';
  useBackButton(Boolean(isFixed) && isFocused, () => true);

  if (!isOpen) {
    return (
      <WithHeader {...pages.PinScreen.header} onClose={openStart}>
        <PinScreen />
      </WithHeader>
    );
  }
  const header = page.header ?? (isBuilt ? undefined : { back: true });
  const content = <Screen />;
  return header ? <WithHeader {...header}>{content}</WithHeader> : content;
}

const WithHeader = ({ children, ...buttons }: CheckInNavProps & { children: ReactNode }) => (
  <View style={styles.page}>
    <CheckInNav {...buttons} />
    <View style={styles.content}>{children}</View>
  </View>
);

/** A page that is locked while another one covers it closes when people return to it. */
function useIsOpen(isUnlocked: boolean, isFocused: boolean) {
  const [isOpen, setOpen] = useState(isUnlocked);
  if (isUnlocked !== isOpen && (isUnlocked || isFocused)) setOpen(isUnlocked);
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
