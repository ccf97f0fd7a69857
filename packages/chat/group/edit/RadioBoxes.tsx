/*
 * Draws one box for each choice and reports the value of the box that is pressed. The selection
 * isn't kept here: the mark moves only when the caller passes the new value back in.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { ArrowKeyGroup } from '~/kit/touch/ArrowKeyGroup';

/**
 * The template covers the five keys from "publicDescription" to "requestToJoinDescription". Titles
 * spell the last choice request_to_join, so its two keys can't be derived from each other by
 * adding the ending.
 */
type TextKey =
  | `${'public' | 'private' | 'open' | 'closed' | 'requestToJoin'}Description`
  | 'public'
  | 'private'
  | 'open'
  | 'closed'
  | 'request_to_join';

interface RadioBoxesProps<Value> {
  label: string;
  /**
   * The title is also the React key, so it has to be unique among the choices.
   */
  choices: readonly { value: Value; icon: IconName; title: TextKey; subtitle: TextKey }[];
  value: Value;
  /**
   * A press on the selected box calls this too, with the value it already has.
   */
  onChange(value: Value): void;
}

/** Boxes of which one is selected, each with an explanation. */
export function RadioBoxes<Value>({ label, choices, value, onChange }: RadioBoxesProps<Value>) {
  const { t } = useTranslation('messaging');
  return (
    <ArrowKeyGroup role="radiogroup" aria-label={label} style={styles.group}>
      <KitText semiBold fontSize={14} color={KitColors.N500}>
        {label}
      </KitText>
      {choices.map(choice => {
        // The comparison is by identity, so objects as values must be the same instances in
        // choices and value.
        const isSelected = choice.value === value;
        return (
          <KitTouchable
            key={choice.title}
            role="radio"
            aria-checked={isSelected}
            borderRadius={KitRadius.l}
            style={styles.touchable}
            onPress={() => onChange(choice.value)}>
            <View style={[styles.box, isSelected && styles.selected]}>
              <KitIcon
                name={choice.icon}
                size={20}
                color={isSelected ? KitColors.N900 : KitColors.N400}
              />
              <KitText style={styles.text}>
                <KitText semiBold color={KitColors.N900}>
                  {t(choice.title)}
                </KitText>
                {` - ${t(choice.subtitle)}`}
              </KitText>
            </View>
          </KitTouchable>
        );
      })}
    </ArrowKeyGroup>
  );
}

/**
 * Margin and border add up to 2 in both states, 1 + 1 and 0 + 2, so change them together.
 */
const styles = StyleSheet.create({
  group: { gap: KitSpacing.m },
  touchable: { borderRadius: KitRadius.l },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.m,
    minHeight: 64,
    // the thicker border of the selected box doesn't move its content
    margin: 1,
    padding: KitSpacing.m,
    borderWidth: 1,
    borderColor: KitColors.N150,
    borderRadius: KitRadius.l,
  },
  selected: { margin: 0, borderWidth: 2, borderColor: KitColors.N900 },
  text: { flex: 1 },
});
