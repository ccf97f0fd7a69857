/** What counts as a web address in a message, also without "https://". */
export const URL_REGEX =
  /(?:(?:https?|ftp):\/\/)?(?:[xzq]\.com|[-@:%._+~#=A-Za-z0-9]{2,256}\.[a-z]{2,6})\b[-A-Za-z0-9@:%_+.~#?&/=]*/;

const completeAddress = /^(?:https?|ftp):\/\//;

interface TextPart {
  text: string;
  /** Set if this part is a link. */
  address?: string;
}

/** Splits a message into plain texts and links. A full stop after an address is no part of it. */
export function splitLinks(message: string): TextPart[] {
  const parts: TextPart[] = [];
  let end = 0;
  for (const match of message.matchAll(new RegExp(URL_REGEX, 'g'))) {
    const text = match[0].replace(/\.+$/, '');
    const address = completeAddress.test(text) ? text : `https://${text}`;
    parts.push({ text: message.slice(end, match.index) }, { text, address });
    end = match.index + text.length;
  }
  return [...parts, { text: message.slice(end) }].filter(({ text }) => text);
}

/** The first address in a message that begins with "http://" or "https://". */
export const findWebAddress = (message: string) =>
  splitLinks(message).find(({ address, text }) => address === text && text.startsWith('http'))
    ?.text;
