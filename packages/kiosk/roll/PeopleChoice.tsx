/*
 * Lists people with check boxes whose state belongs to the parent component: a press hands it a
 * new list of ids, and nothing is kept here. Each person becomes a CheckRow, which can also be
 * used alone for a choice that isn't a person. The row and its check box call the same toggle.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { getFullName } from '~/checkIn/households';
import { KitAvatar, KitCheckmark, KitListItem } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { createImageUrl } from '~/kit/utilities/images';
import type { CheckIn } from '~/service/CheckInService';

import type { Attendee } from '../attendance/attendees';
import { useSnapshotProfiles } from '../people/useSnapshotProfiles';
import { LabelCodes } from './LabelCodes';

interface PeopleChoiceProps {
  people: Attendee[];
  /** Of those who are chosen. */
  ids: string[];
  onChange(ids: string[]): void;
}

/** The name of the only session of an event. */
const nameless = 'Default Session';

/**
 * Also the width of the image column in CheckRow, so that a smaller icon is centred where other
 * rows have their avatar.
 */
const pictureSize = 44;

/** People who are at an event, each with a check box. */
export function PeopleChoice({ people, ids, onChange }: PeopleChoiceProps) {
  // Takes the whole list at once, because a hook can't be called inside the map below.
  const { getPerson } = useSnapshotProfiles(people);
  return people.map(attendee => {
    const { id, checkIns } = attendee;
    const person = getPerson(attendee);
    const name = getFullName(person);
    // One title per check-in, so there can be repeats and gaps. The subtitle drops both and the
    // default title too: "Room A", "Room A" and "Default Session" leave "Room A".
    const sessions = checkIns.map(({ _embedded }) => _embedded?.['session-snapshot']?.title);
    // A toggle builds a new array and leaves the old one alone. With a and b chosen, pressing a
    // gives [b], and pressing it again gives [b, a].
    const isChosen = ids.includes(id);
    return (
      <CheckRow
        key={id}
        title={name}
        subtitle={[...new Set(sessions)].filter(title => title && title !== nameless).join(' • ')}
        image={
          <KitAvatar
            size={pictureSize}
            nickname={name}
            imageUrl={createImageUrl(person._embedded?.photo?.id)}
          />
        }
        checkIns={checkIns}
        isChosen={isChosen}
        onToggle={() => onChange(isChosen ? ids.filter(other => other !== id) : [...ids, id])}
      />
    );
  });
}

interface CheckRowProps {
  title: string;
  subtitle?: string;
  image: ReactNode;
  /** Their security codes are shown. */
  checkIns: CheckIn[];
  isChosen: boolean;
  /**
   * Doesn't pass the new state, so the owner derives it from isChosen.
   */
  onToggle(): void;
}

/** A row with a check box, which is the control for keyboards and screen readers. */
export const CheckRow = ({
  title,
  subtitle,
  image,
  checkIns,
  isChosen,
  onToggle,
}: CheckRowProps) => (
  <Pressable accessible={false} tabIndex={-1} onPress={onToggle} style={styles.row}>
    <KitCheckmark aria-label={title} checked={isChosen} onToggle={onToggle} />
    <View style={styles.content}>
      <KitListItem
        title={title}
        capitalizeTitles={false}
        titleFontSize={18}
        subtitle={subtitle}
        subtitleFontSize={16}
        ImageComponent={<View style={styles.image}>{image}</View>}
        rightElement={<LabelCodes checkIns={checkIns} />}
        minHeight={76}
      />
    </View>
  </Pressable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.s },
  content: { flex: 1 },
  image: { width: pictureSize, alignItems: 'center' },
});
