/*
 * Lets people type an e-mail address and search for it with the button or the keyboard's search
 * key. The text is measured in a hidden copy, and its width against that of the field sets the
 * size of the letters. A row above the keyboard completes the address with a common domain. The
 * dialog covers the wait and the empty result, and once it has hidden, the field is made ready for
 * the next try.
 */
import { useIsFocused } from '@react-navigation/native';
import { type ComponentRef, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, type TextInput, View } from 'react-native';

import { KeyboardAwareScrollView } from '~/kit/forms/KeyboardAwareScrollView';
import { KitKeyboardAccessoryView, KitText } from '~/kit/KitComponents';
import { useSizeClass } from '~/kit/sizes/SizeClass';
import { KitSpacing } from '~/kit/tokens';

import { KioskButton } from '../inputs/KioskButton';
import { KioskInput } from '../inputs/KioskInput';
import { useOnFocus } from '../useOnFocus';
import { byEmail, canSearchFor } from './findFamily';
import { NoResultsModal } from './NoResultsModal';
import { useSearchProfile } from './useSearchProfile';
import { useSignUp } from './useSignUp';

const domains = [
  '@gmail.com',
  '@yahoo.com',
  '@icloud.com',
  '@outlook.com',
  '@hotmail.com',
  '@aol.com',
];

/** A long address gets smaller letters, and scrolls in the end. */
const largestFont = 88;
const smallestFont = 24;

/** The row above the keyboard. */
const domainsHeight = 78;

export function SearchByEmail() {
  const { t } = useTranslation(['check-in', 'profile']);
  const { searchProfile, dialog } = useSearchProfile();
  const signUp = useSignUp();
  const { windowWidth, windowHeight } = useSizeClass();
  const isLandscape = windowWidth > windowHeight;
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  const [email, setEmail] = useState('');
  // The width left for text, after the field's inner spacing. It is 0 until the first layout,
  // which gives the smallest letters for that moment.
  const [fieldWidth, setFieldWidth] = useState(0);
  // The width of the hidden copy, which is set at the largest size whatever the field shows.
  // Measuring the field's own text instead would make the size depend on itself. It starts at 1 so
  // that nothing is divided by zero.
  const [textWidth, setTextWidth] = useState(1);
  const isReady = canSearchFor(email);
  const placeholder = t('profile:textEmailAddressPlaceholder');
  // A field of 600 and a text of 1200 give 88 * 600 / 1200 = 44. A text of 3000 would give 17.6
  // and is held at 24, while a short one stops at 88.
  const fontSize = Math.floor(
    Math.max(smallestFont, Math.min(largestFont, (largestFont * fieldWidth) / textWidth)),
  );

  // Read when the dialog has hidden, since the screen may have lost focus by then.
  const isFocused = useIsFocused();
  useOnFocus(() => field.current?.focus());

  // The keyboard's search key works even while the button is disabled, so the check has to be here
  // too. The test of the dialog keeps a second press from starting another search.
  function search() {
    if (isReady && !dialog.isVisible) void searchProfile(byEmail(email));
  }

  return (
    <View style={styles.panel}>
      <KeyboardAwareScrollView
        bottomOffset={domainsHeight}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}>
        <View style={isLandscape ? styles.row : styles.column}>
          <KioskInput
            inputRef={field}
            aria-label={t('profile:textEmailAddress')}
            placeholder={placeholder}
            value={email}
            onChangeText={setEmail}
            autoCapitalize="none"
            keyboardType="email-address"
            returnKeyType="search"
            submitBehavior="submit"
            onSubmitEditing={search}
            onLayout={({ nativeEvent }) => setFieldWidth(nativeEvent.layout.width - KitSpacing.xxl)}
            inputBorder="transparent"
            style={isLandscape ? styles.fill : undefined}
            inputStyle={[styles.input, { fontSize }]}
          />
          <View aria-hidden style={styles.measure}>
            <KitText
              fontSize={largestFont}
              numberOfLines={1}
              onLayout={({ nativeEvent }) => setTextWidth(nativeEvent.layout.width)}>
              {email || placeholder}
            </KitText>
          </View>
          <KioskButton
            title={t('buttonTitleSearch')}
            disabled={!isReady}
            onPress={search}
            style={isLandscape ? styles.besideField : styles.belowField}
          />
        </View>
      </KeyboardAwareScrollView>
      <KitKeyboardAccessoryView>
        <ScrollView
          horizontal
          keyboardShouldPersistTaps="handled"
          showsHorizontalScrollIndicator={false}
          style={styles.domains}
          contentContainerStyle={styles.domainRow}>
          {domains.map(domain => (
            <KioskButton
              key={domain}
              small
              secondary
              title={domain}
              onPress={() => setEmail(email.replace(/@.*$/s, '') + domain)}
            />
          ))}
        </ScrollView>
      </KitKeyboardAccessoryView>
      <NoResultsModal
        isVisible={dialog.isVisible}
        isSearching={dialog.isSearching}
        query={email}
        onClose={dialog.close}
        onModalHide={() => {
          // After a failure the address stays, so that people can try again without typing it
          // anew.
          if (!dialog.hasFailed) setEmail('');
          // Taking the focus on a screen that has been left would bring up the keyboard over the
          // next one.
          if (isFocused) field.current?.focus();
        }}
        onSignUp={() => {
          // Closes first, so that the dialog doesn't stay over the sign-up. The address is still
          // the one of this render, although hiding the dialog empties the field.
          dialog.close();
          signUp({ email });
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { flex: 1 },
  /** At the top, so that the keyboard leaves it visible. */
  content: { paddingVertical: KitSpacing.m },
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.xl },
  column: { gap: KitSpacing.xl },
  fill: { flex: 1 },
  input: { height: 90 },
  /** As wide as the text, and invisible. */
  measure: {
    position: 'absolute',
    width: 20_000,
    alignItems: 'flex-start',
    opacity: 0,
    pointerEvents: 'none',
  },
  besideField: { flexShrink: 0 },
  belowField: { width: 420, maxWidth: '100%', alignSelf: 'center' },
  domains: { flexGrow: 0 },
  domainRow: { height: domainsHeight, alignItems: 'center', gap: KitSpacing.m },
});
