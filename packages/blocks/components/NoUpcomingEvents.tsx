/*
 * Renders one list row with a translated message and an event icon where other rows have a
 * picture.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitIcon, KitListItem } from '~/kit/KitComponents';
import { KitRadius } from '~/kit/tokens';

import { useSchemeColors } from './useSchemeColors';

/** Stands in a list of events that is empty. */
export function NoUpcomingEvents() {
  const { t } = useTranslation('common');
  const colors = useSchemeColors();
  // The row's own border is turned off because contentStyle draws one in the scheme's neutral
  // colour. The icon is hidden from screen readers, as the title already says everything.
  return (
    <KitListItem
      title={t('textNoUpcomingEvents')}
      titleColor={colors.text}
      minHeight={80}
      bottomBorder={false}
      contentStyle={{ borderBottomWidth: 1, borderColor: colors.neutral }}
      ImageComponent={
        <View aria-hidden style={[styles.icon, { backgroundColor: colors.neutral }]}>
          <KitIcon name="event" size={20} color={colors.text} />
        </View>
      }
    />
  );
}

/**
 * Centres the icon of 20 points, with 8 points left on each side.
 */
const styles = StyleSheet.create({
  icon: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.m,
  },
});
