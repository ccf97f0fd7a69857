/*
 * Fills the place of an empty event list with one menu row, whose text comes from the `common`
 * translations, not the `events` ones.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { IconBox, MenuRow } from '~/kit/KitComponents';

/** Shown instead of an empty list of events. */
export function NoUpcomingEvents() {
  const { t } = useTranslation('common');
  return (
    <MenuRow
      picture={<IconBox name="event" />}
      title={t('textNoUpcomingEvents')}
      style={styles.row}
    />
  );
}

const styles = StyleSheet.create({ row: { minHeight: 80 } });
