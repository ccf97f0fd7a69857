/*
 * Shows a grid of attachment types in a modal and starts what is pressed. Photos and files are
 * sent while the sheet is still open. The other types, and planning an event, are stored as the
 * next step first, then the sheet closes, and onHidden runs that step.
 */
import { type ReactNode, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitModal, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { type AttachmentName, attachmentList } from './attachmentTypes';
import { NewBadge } from './GroupEventHints';
import { isFileType, useAttach } from './useAttach';

interface MessageTypeActionSheetProps {
  isVisible: boolean;
  /** Called with false when the sheet should close. */
  setVisible(isVisible: boolean): void;
  /** Plans an event. Only for the managers of a group. */
  onPlanEvent?(): void;
}

/** What people can send besides texts, on phones. */
export function MessageTypeActionSheet({
  isVisible,
  setVisible,
  onPlanEvent,
}: MessageTypeActionSheetProps) {
  const { t } = useTranslation(['common', 'messaging']);
  const attach = useAttach();
  // A ref fits because the step is never drawn, and onHidden must find it after the renders that
  // closing causes.
  const next = useRef<() => void>(undefined);

  async function choose(name: AttachmentName) {
    if (isFileType(name)) {
      // The sheet stays open if attach.send resolves to something falsy, so people can choose
      // again.
      if (await attach.send(name)) close();
    } else {
      close(() => attach.open(name));
    }
  }

  /** Phones open no screen below a sheet, so `openNext` runs when it has closed. */
  function close(openNext?: () => void) {
    // Set before the sheet is told to close, so the step is in place whenever onHidden comes.
    // Closing without openNext also clears an older step.
    next.current = openNext;
    setVisible(false);
  }

  // If the modal closes without a choice there is no step, and nothing opens. Clearing it
  // afterwards keeps a later closing from running the same step again.
  function onHidden() {
    next.current?.();
    next.current = undefined;
  }

  return (
    <KitModal visible={isVisible} setVisible={setVisible} onClose={onHidden}>
      <View style={styles.grid}>
        {attachmentList.map(({ name, icon, label }) => (
          <Cell
            key={name}
            icon={icon}
            label={t(`common:${label}`)}
            onPress={() => void choose(name)}
          />
        ))}
        {onPlanEvent && (
          <Cell
            icon="icons-event"
            label={t('messaging:groupEventTitle')}
            onPress={() => close(onPlanEvent)}>
            <NewBadge />
          </Cell>
        )}
      </View>
    </KitModal>
  );
}

interface CellProps {
  icon: IconName;
  label: string;
  onPress(): void;
  /**
   * Drawn below the label and inside the touchable, so a press on the badge counts as a press on
   * the cell.
   */
  children?: ReactNode;
}

const Cell = ({ icon, label, onPress, children }: CellProps) => (
  <View style={styles.cell}>
    <KitTouchable role="button" aria-label={label} onPress={onPress}>
      <View style={styles.button}>
        <View style={styles.tile}>
          <KitIcon name={icon} size={24} color={KitColors.N900} />
        </View>
        <KitText center fontSize={14} color={KitColors.N900}>
          {label}
        </KitText>
        {children}
      </View>
    </KitTouchable>
  </View>
);

const tileSize = 54;

/**
 * The grid is 303 wide and a cell 101, so three fit in a row. The seven types and the event make
 * rows of 3, 3 and 2. A radius of half the tile, 27 of 54, makes it a circle.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', alignSelf: 'center', width: 303 },
  cell: { width: 101, alignItems: 'center' },
  button: { alignItems: 'center', gap: KitSpacing.xs, padding: KitSpacing.s },
  tile: {
    width: tileSize,
    height: tileSize,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: tileSize / 2,
    backgroundColor: KitColors.N100,
  },
});
