import { StyleSheet } from 'react-native';

import { LinkedText } from '~/chatClient/LinkedText';
import {
  boldRuns,
  emailAddresses,
  italicRuns,
  phoneNumbers,
  type TextRule,
  webAddresses,
} from '~/chatClient/messageLinks';
import type { KitTextProps } from '~/kit/text/KitText';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { isEmojiString } from '../../emojiText';

interface ParsedMessageProps extends KitTextProps {
  children: string;
  /** Also found in the text, after links and emphasis. */
  parsed?: readonly TextRule[];
}

const rules = [emailAddresses, webAddresses, phoneNumbers, boldRuns, italicRuns];

/** The text of a message, with links, phone numbers and emphasis. A few emoji alone are large. */
export function ParsedMessage({ children, parsed = [], style, ...look }: ParsedMessageProps) {
  const colors = useSchemeColors();
  return (
    <LinkedText
      fontSize={isEmojiString(children) ? 34 : 16}
      color={colors.text}
      {...look}
      rules={[...rules, ...parsed]}
      style={[styles.text, style]}>
      {children}
    </LinkedText>
  );
}

const styles = StyleSheet.create({
  // with a width of its own, a long address would not break
  text: { alignSelf: 'stretch', maxWidth: 600 },
});
