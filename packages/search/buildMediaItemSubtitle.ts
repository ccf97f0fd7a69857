import { joinParts, type ListItem } from '~/kit/rows/ListItem';

/** The chapters of a passage such as "22", "23:1–6" or "23:4–24:2". */
function chaptersOf(passage: string) {
  const [start, end = start] = passage.split('–');
  const first = parseInt(start);
  const endsWithVerse = start.includes(':') && !end.includes(':');
  return { first, last: endsWithVerse ? first : parseInt(end) };
}

/**
 * For media about a book of the Bible, or about one chapter: puts its passages before the subtitle, as
 * in "Psalm 23:1, 42:5 • January 3, 2027".
 */
export function buildMediaItemSubtitle(item: ListItem, title: string): ListItem {
  const [, name, number] = /^(.+?)(?: (\d+))?$/.exec(title) ?? [];
  // the book is called "Psalms", but each of its chapters "Psalm 23"
  const book = `${name === 'Psalms' ? 'Psalm' : name} `;
  const chapter = Number(number);
  const passages = (item.scriptures?.split(', ') ?? [])
    .filter(reference => reference.startsWith(book))
    .map(reference => reference.slice(book.length))
    .filter(passage => {
      const { first, last } = chaptersOf(passage);
      return !chapter || (first <= chapter && chapter <= last);
    });
  const prefix = passages.length && book + passages.join(', ');
  return { ...item, subtitle: joinParts([prefix || '', item.subtitle]) };
}

export const buildMediaItemSubtitles = (items: ListItem[], title: string) =>
  items.map(item => buildMediaItemSubtitle(item, title));
