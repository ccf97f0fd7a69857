/*
 * Wraps the kit's input for searches. The caller owns the text: typing goes out through the setter
 * and comes back as the value. Props that aren't named in the component pass straight to the
 * input, and those set after the spread win over them.
 */
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitIcon, KitInput, KitTouchableIcon } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

interface SearchInputProps {
  value: string;
  setValue(text: string): void;
  /**
   * Also serves as the field's label for screen readers.
   */
  placeholder: string;
  /** Called instead of `setValue` by the button that empties the field. */
  onRemove?(): void;
  /**
   * Passed on unchanged, like the two flags and the style below.
   */
  onFocus?(): void;
  /** Shows the text in the brand colour. */
  isHighlighted?: boolean;
  icon?: 'search' | 'map-pin';
  autoFocus?: boolean;
  editable?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A text field for a search, with a button that empties it. */
export function SearchInput({
  value,
  setValue,
  onRemove = () => setValue(''),
  icon = 'search',
  isHighlighted,
  ...field
}: SearchInputProps) {
  // The button to empty the field exists only while there is text, so an empty value leaves the
  // right side free.
  const { t } = useTranslation('common');
  return (
    <KitInput
      {...field}
      value={value}
      onChangeText={setValue}
      aria-label={field.placeholder}
      returnKeyType="search"
      inputStyle={isHighlighted && { color: KitColors.brand }}
      autoCorrect={false}
      leftIcon={
        <View aria-hidden>
          <KitIcon name={icon} size={20} color={KitColors.N300} />
        </View>
      }
      rightIconStyle={styles.remove}
      rightIcon={
        value ? (
          <KitTouchableIcon
            name="remove"
            size={12}
            buttonSize={44}
            color={KitColors.N500}
            onPress={onRemove}
            aria-label={t('clear')}
          />
        ) : null
      }
    />
  );
}

const styles = StyleSheet.create({ remove: { right: 0 } });
