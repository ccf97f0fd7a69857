/** Shorter parts are not worth a renderer of their own. */
const minLength = 600;

/** These have no end tag. */
const isVoid = (name: string) => /^(br|hr|img|wbr)$/i.test(name);

/**
 * Splits the HTML of a passage after paragraphs. Rendering a long psalm at once would block the app, while
 * React can pause between the parts. What a translation wraps in one element stays together, because the
 * element may have a style.
 */
export function splitPassage(html: string) {
  const parts: string[] = [];
  let start = 0;
  let depth = 0;
  for (const { 0: tag, 1: slash, 2: name, index } of html.matchAll(/<(\/?)([a-z]\w*)[^>]*>/gi)) {
    if (isVoid(name) || tag.endsWith('/>')) continue;
    depth += slash ? -1 : 1;
    const end = index + tag.length;
    if (depth || tag.toLowerCase() !== '</p>' || end - start < minLength) continue;
    parts.push(html.slice(start, end));
    start = end;
  }
  return start < html.length ? [...parts, html.slice(start)] : parts;
}
