/*
 * Renders a row of icon buttons from a constant table and tells the parent which screen was
 * pressed. It doesn't navigate itself: `ConversationButtons` in `mainHeaders` opens that screen
 * and adds the id of the channel.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitIcon, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitRadius } from '~/kit/tokens';

import { chatConstants } from '../chatConstants';

const { THREADS_TAB, PRAYER_LIST_SCREEN } = chatConstants;

/**
 * The type of `onTabPress` is derived from this table, so a new row also widens what the parent
 * must accept. `screen` serves as the React key and must be unique, and `label` is a key in the
 * `messaging` translations.
 */
const buttons = [
  { screen: THREADS_TAB, label: 'threads', icon: 'thread', size: 22 },
  { screen: PRAYER_LIST_SCREEN, label: 'prayersText', icon: 'prayer', size: 20 },
] as const;

interface HeaderRightButtonsProps {
  onTabPress(screen: (typeof buttons)[number]['screen']): void;
}

/** The buttons in the header of a conversation. They open its threads and its prayers. */
export function HeaderRightButtons({ onTabPress }: HeaderRightButtonsProps) {
  const { t } = useTranslation('messaging');
  return (
    <View style={styles.row}>
      {buttons.map(({ screen, label, icon, size }) => (
        <KitTouchable
          key={screen}
          aria-label={t(label)}
          onPress={() => onTabPress(screen)}
          underlayColor={KitColors.N100}
          style={styles.button}>
          <KitIcon name={icon} size={size} color={KitColors.N900} />
        </KitTouchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  button: { padding: 10, borderRadius: KitRadius.xl },
});
