/*
 * Two buttons of equal width that share one disabled state. They hold no choices themselves and
 * just report the press to the popup or the sheet around them.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitButton } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

interface FilterButtonsProps {
  /**
   * Follows from the applied and the chosen filters together: with two applied and none chosen the
   * buttons still work, so that people can apply the removal.
   */
  disabled: boolean;
  onReset(): void;
  onApply(): void;
}

/** The buttons that end the choice of filters. */
export function FilterButtons({ disabled, onReset, onApply }: FilterButtonsProps) {
  const { t } = useTranslation(['search', 'common']);
  return (
    <View style={styles.buttons}>
      <View style={styles.button}>
        <KitButton
          secondary
          title={t('search:filtersResetAll')}
          disabled={disabled}
          onPress={onReset}
        />
      </View>
      <View style={styles.button}>
        <KitButton title={t('common:apply')} disabled={disabled} onPress={onApply} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: KitSpacing.m, marginTop: KitSpacing.m },
  button: { flex: 1 },
});
