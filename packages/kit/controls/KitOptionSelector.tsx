/*
 * Shows options as a radio group in which at most one is selected. The parent owns the selection
 * as an index: a press reports the position through `onSelectOption`, and the mark moves only when
 * the parent passes that index back as `selectedOption`. `KitSelectableOption` draws each frame
 * and drops presses on the selected card, while the avatar and texts inside it are put together
 * here.
 */
import { StyleSheet, View } from 'react-native';

import { KitAvatar } from '../avatars/KitAvatar';
import { KitText } from '../text/KitText';
import { KitSpacing } from '../tokens';
import { ArrowKeyGroup } from '../touch/ArrowKeyGroup';
import { createImageUrl } from '../utilities/images';
import { KitSelectableOption } from './KitSelectableOption';

interface Option {
  /**
   * Handed to the card, but the selector neither reports it nor compares it with `selectedOption`.
   */
  id: string | number;
  title: string;
  subtitle?: string;
  /** Id of a photo. An empty one shows the initials. */
  avatar?: string | number | null;
}

interface KitOptionSelectorProps {
  options: Option[];
  /** Index of the selected option; null or -1 for none. */
  selectedOption?: number | null;
  onSelectOption(position: number): void;
  /** Shows the options side by side instead of below each other. */
  row?: boolean;
  /**
   * A minimum, so longer texts can still make an option taller.
   */
  optionHeight?: number;
  fontSize?: number;
  /** Only the selected title is bold. */
  dynamicBoldStyle?: boolean;
  /** Gap between options that are below each other. */
  rowMargin?: number;
}

/** Lets people choose one of a few options. */
export function KitOptionSelector({
  options,
  selectedOption,
  onSelectOption,
  row = false,
  optionHeight,
  fontSize,
  dynamicBoldStyle = false,
  rowMargin = KitSpacing.l,
}: KitOptionSelectorProps) {
  // Goes before each option but the first, so the group has no extra space at its start.
  // `rowMargin` has no effect in a row.
  const gap = row ? { marginLeft: KitSpacing.l } : { marginTop: rowMargin };
  return (
    <ArrowKeyGroup role="radiogroup" style={row && styles.row}>
      {options.map((option, position) => {
        // Positions count from 0 and the comparison is strict, so null, undefined and -1 match no
        // option. The result is a boolean even then, which keeps each card a radio button.
        const isSelected = position === selectedOption;
        // The key is the position, so options with the same `id` don't clash.
        return (
          <KitSelectableOption
            key={position}
            id={option.id}
            option={option}
            isSelected={isSelected}
            onSelect={() => onSelectOption(position)}
            style={[row && styles.share, position > 0 && gap]}>
            <View style={[styles.content, { minHeight: optionHeight }]}>
              {option.avatar != null && (
                <KitAvatar
                  size={44}
                  imageUrl={createImageUrl(option.avatar)}
                  nickname={option.title}
                  style={styles.avatar}
                />
              )}
              <View style={styles.texts}>
                <KitText black fontSize={fontSize} bold={!dynamicBoldStyle || isSelected}>
                  {option.title}
                </KitText>
                {Boolean(option.subtitle) && (
                  <KitText fontSize={fontSize} marginTop={KitSpacing.xs}>
                    {option.subtitle}
                  </KitText>
                )}
              </View>
            </View>
          </KitSelectableOption>
        );
      })}
    </ArrowKeyGroup>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  share: { flex: 1 },
  content: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: KitSpacing.s,
    paddingHorizontal: KitSpacing.l,
  },
  avatar: { marginRight: KitSpacing.m },
  texts: { flexShrink: 1 },
});
