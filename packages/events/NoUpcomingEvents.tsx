import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { IconBox, MenuRow } from '~/kit/KitComponents';

/** Stands in a list of events that is empty. */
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
