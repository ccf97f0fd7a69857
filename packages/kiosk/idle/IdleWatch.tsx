import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useOnChange } from '~/kit/hooks/useOnChange';

import { useCheckInContext } from '../CheckInContext';
import { DialogLayer } from '../dialogs/DialogLayer';
import { useKioskContext } from '../KioskContext';
import { KioskIdleResetModal } from './KioskIdleResetModal';
import { useActivity } from './useActivity';

const idleMs = 45_000;
/** In an open dialog people read, or look for something in their bags. */
const idleInDialogMs = 300_000;
const idleInRollCallMs = 10_000_000;

interface IdleWatchProps {
  /** Whether the current page resets when it is left alone. */
  isActive: boolean;
  /** Counts as a touch when it changes, as a screen reader opens pages without one. */
  page: string;
  onReset(): void;
  children: ReactNode;
}

/** Asks "Still there?" when nobody touches the kiosk, and resets it when nobody answers. */
export function IdleWatch({ isActive, page, onReset, children }: IdleWatchProps) {
  const { isTyping, modalInteraction } = useKioskContext();
  const { isRollCall } = useCheckInContext();
  const [lastUse, setLastUse] = useState(Date.now);
  const [idleSince, setIdleSince] = useState(0);
  const noteUse = () => setLastUse(Date.now());
  const touches = useActivity(noteUse);
  useOnChange(`${page} ${isTyping}`, noteUse);

  const usualWait = modalInteraction ? idleInDialogMs : idleMs;
  const dueAt = lastUse + (isRollCall ? idleInRollCallMs : usualWait);
  const isWatching = isActive && !isTyping;
  useEffect(() => {
    if (!isWatching) return;
    const timer = setTimeout(() => setIdleSince(Date.now()), dueAt - Date.now());
    return () => clearTimeout(timer);
  }, [isWatching, dueAt]);

  return (
    <View {...touches} style={styles.fill}>
      <DialogLayer>
        {children}
        <KioskIdleResetModal
          isVisible={isActive && idleSince > lastUse}
          since={idleSince}
          onStay={noteUse}
          onReset={() => {
            noteUse();
            onReset();
          }}
        />
      </DialogLayer>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
