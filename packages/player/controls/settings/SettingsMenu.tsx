/*
 * Shows one list at a time: either all items, or the submenu of the pressed item under a header
 * that leads back. The only state is the text of the open item; everything else is worked out from
 * items on each render. Pressing an item with a submenu changes the list, and pressing any other
 * item runs its action and closes the menu.
 */
import { type ComponentRef, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitBadge, KitIcon, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

import { useMenuKeys } from './useMenuKeys';

export interface SettingsMenuItem {
  text: string;
  icon?: IconName;
  /** Shows the current choice. */
  badge?: string;
  selected?: boolean;
  /**
   * Takes precedence over onSelect. Only items of the top list can have one, because the open item
   * is looked up there.
   */
  submenu?: SettingsMenuItem[];
  onSelect?(): void;
}

interface SettingsMenuProps {
  items: SettingsMenuItem[];
  /** Called after a choice. */
  onClose(): void;
}

/** The list of settings, and the choices of the one that was pressed. */
export function SettingsMenu({ items, onClose }: SettingsMenuProps) {
  // Holds the text and not the item, since the parent passes new item objects on each render. The
  // texts of the top list must therefore differ. If the open item disappears, the whole list
  // returns.
  const [openText, setOpenText] = useState<string>();
  const menu = useRef<ComponentRef<typeof View>>(null);
  // The changing text tells the hook that another list is showing, so that it can focus the first
  // row.
  useMenuKeys(menu, openText);
  const parent = items.find(({ text }) => text === openText);

  const choose = (item: SettingsMenuItem) => () => {
    if (item.submenu) return setOpenText(item.text);
    item.onSelect?.();
    onClose();
  };
  return (
    <View ref={menu}>
      {parent && (
        <Row icon="chevron-left" item={parent} isHeader onPress={() => setOpenText(undefined)} />
      )}
      {(parent?.submenu ?? items).map((item, index) => (
        // two subtitles or qualities can have the same name
        <Row key={index} icon={item.icon} item={item} onPress={choose(item)} />
      ))}
    </View>
  );
}

interface RowProps {
  item: SettingsMenuItem;
  icon?: IconName;
  isHeader?: boolean;
  onPress(): void;
}

/**
 * As a header, the row leaves out its badge on screen and in its label. Otherwise a badge of 1.5x
 * is read out after the text, as in "Speed: 1.5x".
 */
const Row = ({ item, icon, isHeader = false, onPress }: RowProps) => (
  <KitTouchable
    role="menuitem"
    aria-label={item.badge && !isHeader ? `${item.text}: ${item.badge}` : item.text}
    aria-selected={item.selected}
    onPress={onPress}
    underlayColor={KitColors.N75}
    ripple={false}
    style={styles.touchable}>
    <View style={styles.row}>
      {icon && <KitIcon name={icon} size={20} color={KitColors.N900} />}
      <KitText black bold={isHeader} semiBold={item.selected} numberOfLines={1} style={styles.text}>
        {item.text}
      </KitText>
      {item.badge && !isHeader ? (
        <KitBadge text={item.badge} textStyle={{ fontWeight: '600' }} />
      ) : null}
      {item.selected && <KitIcon name="check" size={20} color={KitColors.N900} />}
    </View>
  </KitTouchable>
);

const styles = StyleSheet.create({
  touchable: { borderRadius: KitRadius.m },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.m,
    minHeight: 40,
    paddingHorizontal: KitSpacing.m,
  },
  text: { flex: 1 },
});
