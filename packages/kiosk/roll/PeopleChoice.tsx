import { Pressable, StyleSheet, View } from 'react-native';

import { PersonRow } from '~/checkIn/children/PersonRow';
import { getFullName } from '~/checkIn/households';
import { useSnapshotProfiles } from '~/checkIn/useSnapshotProfiles';
import { KitCheckmark } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import type { CheckIn } from '~/service/CheckInService';

import { LabelCode } from './LabelCode';

interface PeopleChoiceProps {
  checkIns: CheckIn[];
  /** Of the chosen check-ins. */
  ids: string[];
  onChange(ids: string[]): void;
}

/** The name of the only session of an event. */
const nameless = 'Default Session';

/** People who are at an event, each with a check box. */
export function PeopleChoice({ checkIns, ids, onChange }: PeopleChoiceProps) {
  const { getPerson } = useSnapshotProfiles(checkIns);
  return checkIns.map((checkIn, index) => {
    const person = getPerson(checkIn);
    const title = checkIn._embedded?.['session-snapshot']?.title;
    const isChosen = ids.includes(checkIn.id);
    const toggle = () =>
      onChange(isChosen ? ids.filter(id => id !== checkIn.id) : [...ids, checkIn.id]);
    return (
      // the check box is the control for keyboards and screen readers
      <Pressable
        key={checkIn.id}
        accessible={false}
        tabIndex={-1}
        onPress={toggle}
        style={styles.row}>
        <KitCheckmark aria-label={getFullName(person)} checked={isChosen} onToggle={toggle} />
        <View style={styles.person}>
          <PersonRow
            profile={person}
            subtitle={title === nameless ? undefined : title}
            subtitleFontSize={16}
            topBorder={index === 0}
            rightElement={<LabelCode code={checkIn.label_code} />}
          />
        </View>
      </Pressable>
    );
  });
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.s },
  person: { flex: 1 },
});
