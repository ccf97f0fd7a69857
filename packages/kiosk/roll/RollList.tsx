/*
 * Lists the people of a room with their notes and security codes. Whether onOpen is given decides
 * the kind of list: with it, rows can be pressed and show notes, and without it they show a
 * check-out time instead. Records and profiles have to belong together, because each row looks its
 * own record up in the profiles.
 */
import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { dateFormatRange } from '~/kit/dates/range';
import { KitText } from '~/kit/KitComponents';
import { KitList } from '~/kit/lists/KitList';
import { KitColors, KitSpacing } from '~/kit/tokens';

import type { Attendee } from '../attendance/attendees';
import { PersonRow } from '../children/PersonRow';
import type { SnapshotProfiles } from '../people/useSnapshotProfiles';
import { LabelCodes } from './LabelCodes';
import { NotesLine } from './NotesLine';

interface RollListProps extends Pick<ComponentProps<typeof KitList>, 'refreshControl'> {
  records: Attendee[];
  profiles: SnapshotProfiles;
  /** Shown when there is nobody. */
  emptyText: string;
  /** Absent for those who have left. */
  onOpen?(checkIn: Attendee): void;
}

/** The people of a room. */
export function RollList({ records, profiles, emptyText, onOpen, ...list }: RollListProps) {
  const { t } = useTranslation('check-in');
  // What is left in the props holds the refresh control, handed on as it came, so the owner
  // decides what a pull loads again.
  return (
    <KitList
      {...list}
      data={records}
      keyExtractor={({ id }) => id}
      ListEmptyComponent={
        <KitText center fontSize={18} marginTop={96}>
          {emptyText}
        </KitText>
      }
      contentContainerStyle={styles.content}
      renderItem={({ item }) => {
        // Can be missing, and then the row goes without notes. The person shown in the row comes
        // from getPerson instead.
        const profile = profiles.getProfile(item);
        const time = dateFormatRange({ startDate: item.created_at, timeOnly: true });
        // Without onOpen, the handler stays undefined instead of becoming a function that does
        // nothing, so the row isn't given a press at all.
        return (
          <PersonRow
            profile={profiles.getPerson(item)}
            topBorder={false}
            minHeight={78}
            subtitle={onOpen ? undefined : t('textCheckedOutAt', { time })}
            subtitleFontSize={18}
            sectionUnderTitle={onOpen && profile && <NotesLine {...profile} />}
            rightElement={<LabelCodes checkIns={item.checkIns} />}
            iconColor={KitColors.N500}
            onPress={onOpen && (() => onOpen(item))}
          />
        );
      }}
    />
  );
}

const styles = StyleSheet.create({ content: { paddingBottom: KitSpacing.xxl } });
