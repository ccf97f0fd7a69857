/*
 * Renders one pressable row with a check mark per option. It holds no state: the parent passes the
 * chosen options and changes them when onToggle reports a press.
 */
import { StyleSheet, View } from 'react-native';

import { KitCheckmark, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import type { FilterOption } from './filters';

interface KitMultiSelectProps {
  options: FilterOption[];
  selOptions: FilterOption[];
  /**
   * Gets the option pressed, whether it was chosen or not; the caller works out which way it goes.
   */
  onToggle(option: FilterOption): void;
}

/** Options with check boxes. */
export function KitMultiSelect({ options, selOptions, onToggle }: KitMultiSelectProps) {
  const { text } = useSchemeColors();
  return options.map(option => {
    // Compared by value, not by identity, because chosen options can be other objects than the
    // offered ones, for example when they were built from the address.
    const isChosen = selOptions.some(({ value }) => value === option.value);
    return (
      <KitTouchable
        key={option.value}
        role="checkbox"
        aria-checked={isChosen}
        aria-label={option.label}
        onPress={() => onToggle(option)}
        noRadius>
        <View style={styles.row}>
          <View aria-hidden style={styles.box}>
            <KitCheckmark checked={isChosen} />
          </View>
          <KitText numberOfLines={1} color={text} style={styles.label}>
            {option.label}
          </KitText>
        </View>
      </KitTouchable>
    );
  });
}

/**
 * The row has a fixed height, which fits because labels are cut to one line.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: 40 },
  box: { pointerEvents: 'none', marginLeft: -10 },
  label: { flex: 1, marginLeft: KitSpacing.xxs },
});
