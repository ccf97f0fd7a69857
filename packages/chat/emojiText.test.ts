/*
 * Checks isEmojiString at its limits: empty text passes, and a joined family counts as one.
 */
import { isEmojiString } from './emojiText';

test.each(['', '🙏', '👍🏽❤️🎉', '👨‍👩‍👧', '🇩🇪'])('"%s" has nothing but emoji', text =>
  expect(isEmojiString(text)).toBe(true),
);

test.each(['🙏🙏🙏🙏', '🙏 a', '12', '™'])('"%s" has more than three emoji, or others', text =>
  expect(isEmojiString(text)).toBe(false),
);
