/*
 * Shows a header that folds the text field of a note in and out. The parent holds the text and
 * receives each change; only the folding is kept here, so hiding the field leaves the note
 * untouched.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitIcon, KitInput, KitText, KitTouchable } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitRadius, KitSpacing } from '~/kit/tokens';

import { Box } from './Box';

/**
 * Counted as `slice` counts, in UTF-16 units: a pasted text of 300 reaches `onChange` as its first
 * 255.
 */
const maxLength = 255;

interface GiftNoteProps {
  note: string;
  onChange(note: string): void;
}

/** A note to the church. A collapsed note is still sent. */
export function GiftNote({ note, onChange }: GiftNoteProps) {
  const { t } = useTranslation('giving');
  const { app } = useShellContext();
  // Read only on mount, so a note that was written earlier starts out open. Clearing the text
  // later doesn't fold the field away under the donor's hands.
  const [isExpanded, setExpanded] = useState(note !== '');
  return (
    <Box style={styles.box}>
      <KitTouchable
        aria-expanded={isExpanded}
        onPress={() => setExpanded(!isExpanded)}
        testID={isExpanded ? 'toggle-not-collapsed' : 'toggle-collapsed'}
        style={styles.header}>
        <View style={styles.row}>
          <View aria-hidden>
            <KitIcon name="notes" size={20} />
          </View>
          <KitText black semiBold style={styles.title}>
            {t('addANote')}
          </KitText>
          <View aria-hidden style={isExpanded && styles.upsideDown}>
            <KitIcon name="chevron-down" size={20} />
          </View>
        </View>
      </KitTouchable>
      {isExpanded && (
        <KitInput
          aria-label={t('addANote')}
          multiline
          placeholder={t('writeANote', { appTitle: app.title })}
          value={note}
          onChangeText={text => onChange(text.slice(0, maxLength))}
          style={styles.field}
          inputStyle={styles.text}
        />
      )}
    </Box>
  );
}

/**
 * The padding is on the header instead of the box, so that presses near the edge count too.
 */
const styles = StyleSheet.create({
  box: { padding: 0, overflow: 'hidden' },
  header: { padding: KitSpacing.l, borderRadius: KitRadius.xl },
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.m },
  title: { flex: 1 },
  upsideDown: { transform: [{ rotate: '180deg' }] },
  field: { marginHorizontal: KitSpacing.l, marginBottom: KitSpacing.l },
  text: { minHeight: 88, maxHeight: 130 },
});
