/**
 * References for the Bible service are passages joined by commas. A passage is a book, a chapter or
 * a verse ("Gen", "Gen.1", "Gen.1.1"), or a range, whose end may be only a chapter number
 * ("Gen.1-3").
 */

const endsOf = (passage: string) => passage.split('-', 2).map(end => end.trim());

const partsOf = (place: string) => place.split('.');

/** Whether the passage consists of whole chapters. */
export function isSinglePassageFullChapter(passage: string) {
  const ends = endsOf(passage);
  if (ends.length === 1) return partsOf(ends[0]).length === 2;
  return ends.every(end => partsOf(end).length <= 2);
}

const chapterOf = (place: string) => partsOf(place).slice(0, 2).join('.');

/** The whole chapters that contain the passage. */
export function getSinglePassageFullChapter(passage: string) {
  const ends = endsOf(passage);
  const start = chapterOf(ends[0]);
  if (ends.length === 1) return start;
  const [book, chapter] = partsOf(start);
  const isChapterNumber = chapter && !ends[1].includes('.');
  const end = isChapterNumber ? `${book}.${ends[1]}` : chapterOf(ends[1]);
  return start === end ? start : `${start}-${end}`;
}

export const isFullChapter = (osis: string) => osis.split(',').every(isSinglePassageFullChapter);

/** The whole chapters that contain the passages, without duplicates. */
export const getFullChapterOsis = (osis: string) =>
  [...new Set(osis.split(',').map(getSinglePassageFullChapter))].join(',');
