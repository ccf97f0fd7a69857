/*
 * Renders one list of items in two kinds of menu, which differ in when the chosen action runs. The
 * web popup closes and runs it within the same press. The phone sheet stores the item, closes, and
 * runs it from the callback that follows the closing animation.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitTouchableIcon } from '../controls/KitTouchableIcon';
import { hostPlatform } from '../host';
import { KitIcon } from '../icons/KitIcon';
import type { IconName } from '../icons/KitIconTable';
import { ActionSheetItem } from '../rows/ActionSheetItem';
import { KitColors } from '../tokens';
import { KitModal } from './KitModal';
import { KitPopup } from './KitPopup';

interface MenuItem {
  icon: IconName;
  /**
   * Also the React key of the row, so it must be unique within the menu.
   */
  label: string;
  isRed?: boolean;
  /** Called after the menu has closed, because phones open nothing below a sheet. */
  onPress(): void;
}

interface KitMoreMenuProps {
  items: MenuItem[];
  'aria-label': string;
}

/** A button with three dots. Its menu is a popup on websites, and a sheet on phones. */
export function KitMoreMenu({ items, 'aria-label': label }: KitMoreMenuProps) {
  const [isOpen, setOpen] = useState(false);
  // Holds the item from the press until the sheet has closed; undefined when nothing was chosen.
  const [chosen, setChosen] = useState<MenuItem>();

  const renderItems = (choose: (item: MenuItem) => void) =>
    items.map(item => (
      <ActionSheetItem
        key={item.label}
        icon={item.icon}
        label={item.label}
        iconColor={item.isRed ? KitColors.R500 : KitColors.N900}
        onPress={() => choose(item)}
      />
    ));

  if (hostPlatform === 'web') {
    const content = (close: () => void) =>
      renderItems(item => {
        close();
        item.onPress();
      });
    // The trigger is a plain view and not a touchable, because `KitPopup` already wraps it in an
    // element with the role of a button.
    return (
      <KitPopup
        triggerType="click"
        position="bottom right"
        aria-label={label}
        content={content}
        contentStyle={styles.menu}
        zIndex={99_999}>
        <View style={styles.icon}>
          <KitIcon name="action-h" size={20} color={KitColors.N900} />
        </View>
      </KitPopup>
    );
  }

  // Also runs when the sheet is dismissed without a choice, and then calls nothing. The reset
  // matters for that case: after choosing one item, reopening the menu and swiping it away would
  // otherwise run that item again.
  function onClosed() {
    chosen?.onPress();
    setChosen(undefined);
  }
  return (
    <>
      <KitTouchableIcon
        name="action-h"
        aria-label={label}
        color={KitColors.N900}
        buttonSize={40}
        onPress={() => setOpen(true)}
      />
      <KitModal visible={isOpen} setVisible={setOpen} onClose={onClosed}>
        {renderItems(item => {
          setChosen(item);
          setOpen(false);
        })}
      </KitModal>
    </>
  );
}

const styles = StyleSheet.create({
  icon: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  menu: { width: 240, padding: 8 },
});
