import { StyleSheet, View } from 'react-native';

import type { Weekday } from '~/groups/groupRecords';
import { getFullDayName, weekdays } from '~/groups/groupSchedule';
import { KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

/** The week begins on Sunday. */
const days = [weekdays[6], ...weekdays.slice(0, 6)];

interface DayPickerProps {
  selectedDay?: Weekday | null;
  /** Gets null when the selected day is pressed again. */
  onDaySelect(day: Weekday | null): void;
}

/** A round button for each day of the week. At most one is selected. */
export const DayPicker = ({ selectedDay, onDaySelect }: DayPickerProps) => (
  <View style={styles.days}>
    {days.map(day => {
      const isSelected = day === selectedDay;
      const name = getFullDayName(day) ?? day;
      return (
        <KitTouchable
          key={day}
          role="checkbox"
          aria-checked={isSelected}
          aria-label={name}
          style={styles.touchable}
          onPress={() => onDaySelect(isSelected ? null : day)}>
          <View style={[styles.circle, isSelected && styles.selected]}>
            <KitText semiBold fontSize={14} color={isSelected ? KitColors.N0 : KitColors.N900}>
              {name.slice(0, 2)}
            </KitText>
          </View>
        </KitTouchable>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  days: { flexDirection: 'row', flexWrap: 'wrap', gap: KitSpacing.s },
  touchable: { borderRadius: KitRadius.full },
  circle: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.N100,
  },
  selected: { backgroundColor: KitColors.N900 },
});
