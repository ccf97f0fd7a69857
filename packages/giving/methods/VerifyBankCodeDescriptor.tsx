/*
 * Collects a code of two fixed letters and four typed characters, one per box, and hands it to the
 * shared verification hook. Each change goes through one handler, which cleans the text, stores it
 * and moves the focus. The boxes, the stored characters and the input references share the same
 * index, so these must keep the same length and order.
 */
import { type ComponentRef, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, type TextInput, View } from 'react-native';

import { addedText } from '~/kit/fields/textChanges';
import { KitButton, KitInput, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { useVerification, type VerificationProps } from './useVerification';

/** All codes begin with these letters. */
const prefix = 'SM';
/**
 * The positions after the prefix. Labels for screen readers count the prefix too, so place 0 is
 * announced as 3 and place 3 as 6.
 */
const places = [0, 1, 2, 3];

/** Asks for the code in the text of a deposit. */
export function VerifyBankCodeDescriptor(props: VerificationProps) {
  const { t } = useTranslation('giving');
  const [characters, setCharacters] = useState(['', '', '', '']);
  // Filled by the boxes themselves, so that the handler can move the focus. An entry is null while
  // its box isn't mounted.
  const inputs = useRef<(ComponentRef<typeof TextInput> | null)[]>([]);
  const { isVerifying, verifyBank, deposit } = useVerification(props);

  function handleTextChange(place: number, text: string) {
    // a typed character replaces the old one, also if the caret was before it
    const added = addedText(characters[place], text);
    // Only the last added character counts, so "4F" added at once leaves "F". Anything but a Latin
    // letter or a digit becomes empty, which clears the box.
    const character = added.slice(-1).replace(/[^a-z\d]/i, '');
    setCharacters(characters.map((old, index) => (index === place ? character : old)));
    // An emptied box keeps the focus, so the donor can type the right character at once.
    if (!character) return;
    // There is no entry after the last box, so it gives up the focus instead of passing it on.
    const next = inputs.current[place + 1];
    if (next) next.focus();
    else inputs.current[place]?.blur();
  }

  // The fixed letters are their own keys, so the prefix must not contain the same letter twice. On
  // pressing the button, the characters 4, F, 7 and K are sent as "SM4F7K".
  return (
    <>
      <KitText black>{t('enterTheCodeFromYourBankStatementToVerifyYourAccount')}</KitText>
      <KitText fontSize={14}>{t('stripeDeposited', deposit)}</KitText>
      <View style={styles.row}>
        {[...prefix].map(letter => (
          <KitInput key={letter} editable={false} value={letter} {...box} />
        ))}
        {places.map(place => (
          <KitInput
            key={place}
            {...box}
            aria-label={`${t('verifyBankAccount')} ${prefix.length + place + 1}`}
            inputRef={input => void (inputs.current[place] = input)}
            autoFocus={place === 0}
            autoCapitalize="characters"
            autoCorrect={false}
            value={characters[place]}
            onChangeText={text => handleTextChange(place, text)}
          />
        ))}
      </View>
      <KitButton
        color={KitColors.N900}
        title={t('verify')}
        isLoading={isVerifying}
        onPress={() => verifyBank({ descriptor_code: prefix + characters.join('') })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: KitSpacing.s },
  box: { flex: 1, maxWidth: 56 },
  character: { textAlign: 'center' },
});

/**
 * Shared by the fixed and the typed boxes so that they look alike. It must come after `styles`,
 * which it reads at once; the component reads it only when rendering.
 */
const box = { style: styles.box, inputStyle: styles.character };
