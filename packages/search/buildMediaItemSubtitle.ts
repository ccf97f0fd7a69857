import { joinParts, type ListItem } from '~/kit/rows/ListItem';

/**
 * For media about a book of the Bible: puts the chapters and verses of that book before the subtitle,
 * as in "Psalm 23:1, 42:5 • January 3, 2027".
 */
export function buildMediaItemSubtitle(item: ListItem, bookTitle: string): ListItem {
  // the book is called "Psalms", but each of its chapters "Psalm 23"
  const book = `${bookTitle === 'Psalms' ? 'Psalm' : bookTitle} `;
  const passages = (item.scriptures?.split(', ') ?? [])
    .filter(reference => reference.startsWith(book))
    .map(reference => reference.slice(book.length));
  const prefix = passages.length && book + passages.join(', ');
  return { ...item, subtitle: joinParts([prefix || '', item.subtitle]) };
}

export const buildMediaItemSubtitles = (items: ListItem[], bookTitle: string) =>
  items.map(item => buildMediaItemSubtitle(item, bookTitle));
