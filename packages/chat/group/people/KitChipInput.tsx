/*
 * Lays out the chips and a text field in one wrapping area that scrolls when it gets too high. The
 * text is controlled by the caller, and Backspace is only reported, since the owner of the chips
 * decides whether one goes.
 */
import { type ComponentRef, useRef } from 'react';
import {
  Platform,
  ScrollView,
  StyleSheet,
  type TextInput,
  type TextInputProps,
} from 'react-native';

import type { InviteChip } from '~/chatCore/store/records';
import { noOutline } from '~/kit/fields/focusRing';
import { TextArea } from '~/kit/fields/TextArea';
import { useFieldText } from '~/kit/fields/useFieldText';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { KitChip } from './KitChip';

interface KitChipInputProps extends Pick<TextInputProps, 'value' | 'onChangeText' | 'placeholder'> {
  chips: readonly InviteChip[];
  onDeleteChipPress(invite: InviteChip): void;
  /** Called for every press of Backspace, whatever the text is. */
  onBackspace(): void;
  /**
   * Lets the owner put the focus into the text field.
   */
  inputRef?: React.Ref<ComponentRef<typeof TextInput>>;
}

/** A text field with the people who were chosen before the text. */
export function KitChipInput({
  chips,
  onDeleteChipPress,
  onBackspace,
  placeholder,
  inputRef,
  ...input
}: KitChipInputProps) {
  // The text field comes after the chips. Scrolling to the end whenever the content changes its
  // size keeps it in view.
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const text = useFieldText(16);
  // The placeholder is hidden once there are chips, but remains as the accessible name. The index
  // in the key allows equal titles. It also means that removing A from A, B, C mounts B and C
  // anew, which hides their remove buttons.
  return (
    <ScrollView
      ref={scroll}
      keyboardShouldPersistTaps="handled"
      onContentSizeChange={() => scroll.current?.scrollToEnd()}
      style={styles.field}
      contentContainerStyle={styles.content}>
      {chips.map((invite, index) => (
        <KitChip
          key={`${index} ${invite.title}`}
          invite={invite}
          onDeletePress={onDeleteChipPress}
        />
      ))}
      <TextArea
        {...input}
        ref={inputRef}
        aria-label={placeholder}
        placeholder={chips.length ? undefined : placeholder}
        placeholderTextColor={KitColors.N500}
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        onKeyPress={({ nativeEvent }) => nativeEvent.key === 'Backspace' && onBackspace()}
        style={[text, styles.input, Platform.OS === 'web' && noOutline]}
      />
    </ScrollView>
  );
}

/**
 * The field is as high as its lines, up to 330. The input fills the rest of a line and wraps to
 * the next when less than 120 is left.
 */
const styles = StyleSheet.create({
  field: {
    flexGrow: 0,
    flexShrink: 0,
    maxHeight: 330,
    borderBottomWidth: 1,
    borderColor: KitColors.N100,
  },
  content: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: KitSpacing.s,
    paddingHorizontal: KitSpacing.l,
    paddingVertical: KitSpacing.s,
  },
  input: { flexGrow: 1, flexBasis: 120, width: 0, minWidth: 40, height: 40, padding: 0 },
});
