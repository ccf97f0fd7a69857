/*
 * Puts the allergy and care notes of a profile on one line, each behind its own icon, and renders
 * nothing when neither has text.
 */
import { StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';
import type { PeopleProfile } from '~/service/PeopleService';

/** What everybody who looks after a child must know, on one line. */
export function NotesLine({ allergy_notes, care_notes }: PeopleProfile) {
  const notes: [IconName, string | null | undefined][] = [
    ['allergies', allergy_notes],
    ['heart', care_notes],
  ];
  // Null, undefined and empty notes drop out before the index decides on the bullet. Care notes
  // alone are thus at index 0 and have no bullet in front, while after allergy notes they are at
  // index 1 and get one.
  const given = notes.filter(([, text]) => text);
  return (
    given.length > 0 && (
      <View style={styles.line}>
        {given.map(([icon, text], index) => (
          <View key={icon} style={styles.note}>
            {index > 0 && <KitText fontSize={18}>•</KitText>}
            <KitIcon name={icon} size={16} color={KitColors.N700} />
            <KitText numberOfLines={1} fontSize={18} lineHeight={24} style={styles.text}>
              {text}
            </KitText>
          </View>
        ))}
      </View>
    )
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: KitSpacing.s },
  note: { flexDirection: 'row', flexShrink: 1, alignItems: 'center', gap: KitSpacing.s },
  text: { flexShrink: 1 },
});
