/*
 * Collects ten digits from the keypad, shows them in the number's pattern and searches as soon as
 * the last one is in. While the dialog is visible the keypad changes nothing, so the number
 * searched for stays the one shown. When the dialog has hidden, the number is emptied for a new
 * try.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useIsLowWindow } from '~/checkIn/useIsLowWindow';
import { useContainerWidth } from '~/kit/layout/KitContainer';
import { useSizeClass } from '~/kit/sizes/SizeClass';
import { KitSpacing } from '~/kit/tokens';

import { Keypad } from '../Keypad';
import { formatCheckInPhoneNumber } from '../people/phoneNumbers';
import { byPhone } from './findFamily';
import { FormattedPhoneNumber } from './FormattedPhoneNumber';
import { NoResultsModal } from './NoResultsModal';
import { useSearchProfile } from './useSearchProfile';
import { useSignUp } from './useSignUp';

const length = 10;
/**
 * A ninth of the container's width sets the size up to this limit: 720 gives 80, and 900 would
 * give 100 but stops at 88, or at 48 in a low window.
 */
const largestFont = 88;
const smallestFont = 48;

/** The search starts by itself at the last digit. */
export function SearchByPhone() {
  const { searchProfile, dialog } = useSearchProfile();
  const signUp = useSignUp();
  const { windowWidth, windowHeight } = useSizeClass();
  const { width } = useContainerWidth(windowWidth, windowWidth > windowHeight ? 'l' : 'm');
  // on small tablets the keys need the height
  const isLow = useIsLowWindow();
  const gap = isLow ? KitSpacing.s : KitSpacing.xl;
  const [digits, setDigits] = useState('');
  // The keypad needs a height in numbers, so it is drawn once its container has been measured. One
  // gap is taken off for the margin below the buttons.
  const [keypadHeight, setKeypadHeight] = useState(0);

  function add(digit: string) {
    if (dialog.isVisible || digits.length === length) return;
    // `digits` keeps its old value until the next render, so the search has to get the new text
    // directly.
    const typed = digits + digit;
    setDigits(typed);
    if (typed.length === length) void searchProfile(byPhone(typed));
  }

  return (
    <View style={[styles.panel, { gap }]}>
      <FormattedPhoneNumber
        digits={digits}
        fontSize={Math.min(isLow ? smallestFont : largestFont, width / 9)}
      />
      <View
        onLayout={({ nativeEvent }) => setKeypadHeight(nativeEvent.layout.height - gap)}
        style={styles.keypad}>
        {keypadHeight > 0 && (
          <Keypad
            onKeyInput={add}
            onBackspace={() => !dialog.isVisible && setDigits(digits.slice(0, -1))}
            buttonMarginBottom={gap}
            style={{ height: keypadHeight }}
          />
        )}
      </View>
      <NoResultsModal
        isVisible={dialog.isVisible}
        isSearching={dialog.isSearching}
        query={formatCheckInPhoneNumber(digits)}
        onClose={dialog.close}
        onModalHide={() => setDigits('')}
        onSignUp={() => {
          // Hiding the dialog empties the number, but `digits` in this closure still holds what
          // was typed.
          dialog.close();
          signUp({ phone: digits });
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { flex: 1 },
  keypad: { flex: 1 },
});
