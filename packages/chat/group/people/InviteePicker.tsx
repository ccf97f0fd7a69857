/*
 * Joins the field with the chips to the list of matches below it. Both the chips and the text
 * belong to the caller; a choice or a removal goes through one function, which reports the new
 * chips, empties the text and returns the focus to the field.
 */
import { type ComponentRef, type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, type TextInput, View } from 'react-native';

import type { InviteChip } from '~/chatCore/store/records';
import { KitSpacing } from '~/kit/tokens';

import { addChip } from './invitees';
import { KitChipInput } from './KitChipInput';
import { UserListRow } from './UserListRow';

interface InviteePickerProps {
  /** The people chosen so far. */
  chips: readonly InviteChip[];
  /**
   * Receives the whole new list, not the difference.
   */
  onChangeChips(chips: InviteChip[]): void;
  text: string;
  onChangeText(text: string): void;
  /** Who matches the text. */
  candidates: readonly InviteChip[];
  placeholder: string;
  /** Shown above the candidates. */
  header?: ReactNode;
  /** Shown until something is typed or chosen. */
  children?: ReactNode;
}

/** A field to choose people, with suggestions below it. */
export function InviteePicker({
  chips,
  onChangeChips,
  text,
  onChangeText,
  candidates,
  placeholder,
  header,
  children,
}: InviteePickerProps) {
  const input = useRef<ComponentRef<typeof TextInput>>(null);
  // Runs once after mounting, so people can type at once.
  useEffect(() => input.current?.focus(), []);

  // The text was only a search for the person just chosen. A press on a row or a chip may have
  // taken the focus, so it is given back.
  function change(next: InviteChip[]) {
    onChangeChips(next);
    onChangeText('');
    input.current?.focus();
  }

  return (
    <View style={styles.picker}>
      <KitChipInput
        inputRef={input}
        chips={chips}
        onChangeText={onChangeText}
        placeholder={placeholder}
        value={text}
        onDeleteChipPress={removed => change(chips.filter(chip => chip !== removed))}
        onBackspace={() => {
          // The key is reported before the text changes. Deleting the last letter of "a" therefore
          // still sees "a" and keeps the chips; the next press sees an empty text and turns [A, B]
          // into [A].
          if (!text && chips.length) change(chips.slice(0, -1));
        }}
      />
      {text || chips.length ? (
        <ScrollView
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
          contentContainerStyle={styles.list}>
          {header}
          {candidates.map((invite, index) => (
            <UserListRow
              key={`${index} ${invite.title}`}
              invite={invite}
              onPress={() => change(addChip(chips, invite))}
            />
          ))}
        </ScrollView>
      ) : (
        children
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  picker: { flex: 1 },
  list: { paddingHorizontal: KitSpacing.l },
});
