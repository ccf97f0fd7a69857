import { useEffect } from 'react';
import { AccessibilityInfo, StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

import { formatCheckInPhoneNumber } from '../people/phoneNumbers';

/** A digit, or a sign that turns black with the digit after it. */
const pattern = '(000) 000-0000';

interface FormattedPhoneNumberProps {
  digits: string;
  fontSize: number;
}

/** The number that people type, in place of faint zeros. Screen readers hear it as one number. */
export function FormattedPhoneNumber({ digits, fontSize }: FormattedPhoneNumberProps) {
  const label = formatCheckInPhoneNumber(digits) || pattern;
  useEffect(() => {
    if (digits) AccessibilityInfo.announceForAccessibility(label);
  }, [digits, label]);

  return (
    <View accessible role="img" aria-label={label} style={styles.row}>
      {Array.from(pattern, (sign, index) => {
        const position = pattern.slice(0, index).replace(/\D/g, '').length;
        const isTyped = position < digits.length && sign !== ' ';
        const isDigit = sign === '0';
        return (
          <View key={index} style={isDigit ? styles.digit : styles.sign}>
            <KitText
              center
              color={isTyped ? KitColors.N1000 : KitColors.N200}
              fontSize={fontSize}
              lineHeight={fontSize * 1.15}>
              {isDigit && isTyped ? digits[position] : sign}
            </KitText>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  digit: { flex: 3 },
  sign: { flex: 2 },
});
