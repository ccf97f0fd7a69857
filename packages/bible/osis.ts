/**
 * References as the Bible service takes them: passages joined by commas. A passage is a place
 * ("Gen", "Gen.1", "Gen.1.1") or a range of two, whose end may be a bare chapter ("Gen.1-3").
 */

const endsOf = (passage: string) => passage.split('-', 2).map(end => end.trim());

const partsOf = (place: string) => place.split('.');

/** Whether the passage is one or several chapters, and not merely verses of them. */
export function isSinglePassageFullChapter(passage: string) {
  const ends = endsOf(passage);
  if (ends.length === 1) return partsOf(ends[0]).length === 2;
  return ends.every(end => partsOf(end).length <= 2);
}

const chapterOf = (place: string) => partsOf(place).slice(0, 2).join('.');

/** The chapters in which the passage stands. */
export function getSinglePassageFullChapter(passage: string) {
  const ends = endsOf(passage);
  const start = chapterOf(ends[0]);
  if (ends.length === 1) return start;
  const [book, chapter] = partsOf(start);
  const isBareChapter = chapter && !ends[1].includes('.');
  const end = isBareChapter ? `${book}.${ends[1]}` : chapterOf(ends[1]);
  return start === end ? start : `${start}-${end}`;
}

export const isFullChapter = (osis: string) => osis.split(',').every(isSinglePassageFullChapter);

/** The chapters of all passages, each once. */
export const getFullChapterOsis = (osis: string) =>
  [...new Set(osis.split(',').map(getSinglePassageFullChapter))].join(',');
