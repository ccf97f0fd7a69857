import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { getFullName } from '~/checkIn/households';
import { KitAvatar, KitCheckmark, KitListItem } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { createImageUrl } from '~/kit/utilities/images';
import type { CheckIn } from '~/service/CheckInService';

import { useSnapshotProfiles } from '../people/useSnapshotProfiles';
import { LabelCode } from './LabelCode';

interface PeopleChoiceProps {
  checkIns: CheckIn[];
  /** Of the chosen check-ins. */
  ids: string[];
  onChange(ids: string[]): void;
}

/** The name of the only session of an event. */
const nameless = 'Default Session';

const pictureSize = 44;

/** People who are at an event, each with a check box. */
export function PeopleChoice({ checkIns, ids, onChange }: PeopleChoiceProps) {
  const { getPerson } = useSnapshotProfiles(checkIns);
  return checkIns.map(checkIn => {
    const { id, label_code, _embedded } = checkIn;
    const person = getPerson(checkIn);
    const name = getFullName(person);
    const session = _embedded?.['session-snapshot']?.title;
    const isChosen = ids.includes(id);
    return (
      <CheckRow
        key={id}
        title={name}
        subtitle={session === nameless ? undefined : session}
        image={
          <KitAvatar
            size={pictureSize}
            nickname={name}
            imageUrl={createImageUrl(person._embedded?.photo?.id)}
          />
        }
        code={label_code}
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
  /** The security code. */
  code?: string;
  isChosen: boolean;
  onToggle(): void;
}

/** A row with a check box, which is the control for keyboards and screen readers. */
export const CheckRow = ({ title, subtitle, image, code, isChosen, onToggle }: CheckRowProps) => (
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
        rightElement={<LabelCode code={code} />}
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
