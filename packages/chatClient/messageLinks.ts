const host = /(?:(?:https?|ftp):\/\/)?(?:[xzq]\.com|[-@:%._+~#=A-Za-z0-9]{2,256}\.[a-z]{2,6})\b/
  .source;

/** What counts as a web address in a message, also without "https://". */
export const URL_REGEX = new RegExp(`${host}[-A-Za-z0-9@:%_+.~#?&/=]*`);

/** Adds "https://" to an address that was written without it. */
export const completeAddress = (address: string) =>
  /^(?:https?|ftp):\/\//.test(address) ? address : `https://${address}`;

/** A piece of a message. Without an address and emphasis it is plain text. */
export interface TextPart {
  /** As it was written. */
  text: string;
  /** What is shown instead, such as a bold word without its asterisks. */
  shownText?: string;
  /** Set if this part is a link. */
  address?: string;
  emphasis?: 'bold' | 'italic' | 'mention';
}

/** Finds parts of a text that aren't plain. */
export interface TextRule {
  /** If it has a group, the group matches text in front of the part. */
  pattern: RegExp;
  toPart(match: string): TextPart;
}

export const webAddresses: TextRule = {
  // without the full stop that ends a sentence
  pattern: new RegExp(`${URL_REGEX.source}[-A-Za-z0-9@:%_+~#?&/=]|${host}`, 'g'),
  toPart: text => ({ text, address: completeAddress(text) }),
};

export const emailAddresses: TextRule = {
  pattern: /[-\w.+%]+@[-A-Za-z0-9]+(?:\.[-A-Za-z0-9]+)*\.[A-Za-z]{2,}/g,
  toPart: text => ({ text, address: `mailto:${text}` }),
};

export const phoneNumbers: TextRule = {
  pattern:
    /(^|[^\w.+/-])(?:\+\d{1,3}[-. ]?|\d{1,3}[-. ])?(?:\(\d{3}\) ?|\d{3}[-. ]?)\d{3}[-. ]?\d{4}(?![\w-])/g,
  toPart: text => ({ text, address: `tel:${text}` }),
};

const withoutMarkers = (text: string) => text.slice(1, -1);

export const boldRuns: TextRule = {
  pattern: /\*.*\*/g,
  toPart: text => ({ text, shownText: withoutMarkers(text), emphasis: 'bold' }),
};

export const italicRuns: TextRule = {
  pattern: /_.*_/g,
  toPart: text => ({ text, shownText: withoutMarkers(text), emphasis: 'italic' }),
};

/** A mention of a person: "@" and the nickname. */
export const mentionsOf = (nickname: string): TextRule => ({
  pattern: new RegExp(`@${nickname.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&')}`, 'g'),
  toPart: text => ({ text, emphasis: 'mention' }),
});

function applyRule(text: string, { pattern, toPart }: TextRule) {
  const parts: TextPart[] = [];
  let end = 0;
  for (const { 0: match, 1: before = '', index } of text.matchAll(pattern)) {
    const start = index + before.length;
    parts.push({ text: text.slice(end, start) }, toPart(match.slice(before.length)));
    end = index + match.length;
  }
  return [...parts, { text: text.slice(end) }].filter(part => part.text);
}

/** Splits a message into its parts. Where the matches of two rules overlap, the earlier rule counts. */
export const splitText = (message: string, rules: readonly TextRule[]) =>
  rules.reduce<TextPart[]>(
    (parts, rule) =>
      parts.flatMap(part => (part.address || part.emphasis ? part : applyRule(part.text, rule))),
    [{ text: message }],
  );

/** Splits a message into plain texts and web addresses. */
export const splitLinks = (message: string) => splitText(message, [webAddresses]);

/** The first address in a message that begins with "http://" or "https://". */
export const findWebAddress = (message: string) =>
  splitLinks(message).find(({ address, text }) => address === text && text.startsWith('http'))
    ?.text;
