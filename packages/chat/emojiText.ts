const single = String.raw`(?:\p{RI}{2}|[#*\d]\uFE0F?\u20E3|\p{Emoji_Modifier_Base}\p{Emoji_Modifier}|\p{Emoji_Presentation}|\p{Emoji}\uFE0F)`;
// several emoji can be joined to one, such as a family
const upToThree = new RegExp(
  String.raw`^(?:${single}(?:\u200D(?:${single}|\p{Emoji}))*[\u{E0020}-\u{E007F}]*){0,3}$`,
  'u',
);

/** Whether a text has at most three emoji, and nothing else. */
export const isEmojiString = (text: string) => upToThree.test(text);
