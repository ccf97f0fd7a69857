import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { Weekday } from '~/groups/groupRecords';
import { KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { getFullDayName, weekdays } from '~/listItems/groupSchedule';

/** The week begins on Sunday. */
const days = [weekdays[6], ...weekdays.slice(0, 6)];

interface DayPickerProps {
  selectedDay?: Weekday | null;
  /** Gets null when the selected day is pressed again. */
  onDaySelect(day: Weekday | null): void;
}

/** A round button for each day of the week. At most one is selected. */
export function DayPicker({ selectedDay, onDaySelect }: DayPickerProps) {
  const { t } = useTranslation('messaging');
  return (
    <View role="group" aria-label={t('dayOfWeekLabel')} style={styles.picker}>
      <KitText semiBold fontSize={15} color={KitColors.N500}>
        {t('dayOfWeekLabel')}
      </KitText>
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
                <KitText fontSize={16} color={isSelected ? KitColors.N0 : KitColors.N500}>
                  {name.slice(0, 2)}
                </KitText>
              </View>
            </KitTouchable>
          );
        })}
      </View>
    </View>
  );
}

const size = 44;

const styles = StyleSheet.create({
  picker: { gap: KitSpacing.s },
  // on narrow phones the circles shrink, so that the week stays in one row
  days: { flexDirection: 'row', justifyContent: 'space-between', maxWidth: 7 * size + 6 * 8 },
  touchable: { flexShrink: 1, width: size, borderRadius: KitRadius.full },
  circle: {
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.N100,
  },
  selected: { backgroundColor: KitColors.N1000 },
});
