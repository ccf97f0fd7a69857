/*
 * Draws the rows of the schedule preview and the button below them. It neither loads nor filters:
 * the caller picks the assignments and supplies the action. With an empty list only the button is
 * left, which is what a user sees after a failed load.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { EventImage } from '~/events/EventImage';
import { dateFormatRange } from '~/kit/dates/range';
import { KitText, KitTouchable, MenuRow } from '~/kit/KitComponents';
import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import type { Assignment } from '~/service/AssignmentsService';

interface ScheduleListItemsProps {
  accessToken: string;
  /** Each must include its event. */
  assignments: readonly Assignment[];
  /**
   * Called by the button only; the rows get no press handler.
   */
  onMore(): void;
}

/** A row for each assignment, and a button that opens the whole schedule. */
export function ScheduleListItems({ accessToken, assignments, onMore }: ScheduleListItemsProps) {
  const { t } = useTranslation('schedule');
  const { colorForScheme } = useThemeContext();
  const colors = useSchemeColors();
  return (
    <>
      {assignments.map(({ _embedded }, index) => {
        // The assertions rely on the caller, as the type allows an assignment without its event.
        // Such a record would throw here, so it has to be dropped before.
        const event = _embedded!['zedoz-event']!;
        // Two assignments can belong to the same event, so the event's id alone could give
        // duplicate keys; the index makes them unique.
        return (
          <MenuRow
            key={`${event.id}-${index}`}
            title={event.title}
            subtitle={dateFormatRange({ startDate: event.start_at, endDate: event.end_at })}
            picture={
              <EventImage
                url={event._links?.image?.href}
                date={event.start_at}
                accessToken={accessToken}
              />
            }
          />
        );
      })}
      <KitTouchable
        noRadius
        underlayColor={colorForScheme({ light: KitColors.N50, dark: KitColors.N900 })}
        style={styles.more}
        onPress={onMore}>
        <KitText semiBold center color={colors.text}>
          {t('viewSchedule')}
        </KitText>
      </KitTouchable>
    </>
  );
}

const styles = StyleSheet.create({ more: { paddingVertical: KitSpacing.l } });
