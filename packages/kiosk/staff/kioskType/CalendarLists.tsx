/*
 * Describes in one clipped line which calendars a configuration covers and whether labels are
 * printed. With no calendar list it shows a fixed text; otherwise an inner component loads the
 * calendars by id and draws a coloured dot and a title for each.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { type EventCalendar, EventsService } from '~/service/EventsService';

import { useKioskLoad } from '../../useKioskLoad';

interface CalendarListsProps {
  /** Absent for all calendars. */
  calendarsIds?: { id: string }[];
  labelPrinting?: boolean;
}

/** The calendars of a configuration in one line, and whether it prints labels. */
export function CalendarLists({ calendarsIds, labelPrinting = false }: CalendarListsProps) {
  const { t } = useTranslation('check-in');
  // Absent and empty differ: undefined shows the text for all calendars, while an empty list goes
  // on to an empty row.
  if (!calendarsIds) {
    return (
      <KitText fontSize={18} numberOfLines={1}>
        {t('textAllLabels')}
        {labelPrinting && t('textLabelPrintingOn')}
      </KitText>
    );
  }
  return <Calendars ids={calendarsIds.map(({ id }) => id)} labelPrinting={labelPrinting} />;
}

/**
 * A component of its own, because its loading hook could not follow the early return in
 * CalendarLists.
 */
function Calendars({ ids, labelPrinting }: { ids: string[]; labelPrinting: boolean }) {
  const { t } = useTranslation('check-in');
  // The ids are part of the key, so another set loads anew. An empty set gives false instead of a
  // key. Until the data arrives the list is empty, and the row's minimum height keeps its place.
  const { data = [] } = useKioskLoad(
    ids.length > 0 && ['calendars', ...ids],
    async (read, ...ids) => {
      const responses = await Promise.all(
        ids.map(id => EventsService.GetCalendar({ ...read, id })),
      );
      // A calendar with an unsuccessful response is left out and the others keep their order. A
      // rejected request still fails the whole load.
      return responses.flatMap(({ ok, body }) => (ok && body ? [body] : []));
    },
  );

  // The note about labels goes on the last title only: of three calendars, the one with index 2.
  const describe = ({ title }: EventCalendar, index: number) =>
    labelPrinting && index === data.length - 1
      ? t('calendarItemTitle', { calendar: title })
      : title;
  return (
    <View style={styles.row}>
      {data.map((calendar, index) => (
        <View key={calendar.id} style={styles.calendar}>
          <View style={[styles.dot, { backgroundColor: calendar.color }]} />
          <KitText fontSize={18} numberOfLines={1}>
            {describe(calendar, index)}
          </KitText>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: KitSpacing.s, minHeight: 24, overflow: 'hidden' },
  calendar: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.s },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: KitColors.N200 },
});
