import type { BibleBook } from '~/service/TranslationService';

/** The books in the order of the Bible, each with its OSIS code and its number of chapters. */
const table = `
Gen 50 Genesis, Exod 40 Exodus, Lev 27 Leviticus, Num 36 Numbers, Deut 34 Deuteronomy,
Josh 24 Joshua, Judg 21 Judges, Ruth 4 Ruth, 1Sam 31 1 Samuel, 2Sam 24 2 Samuel, 1Kgs 22 1 Kings,
2Kgs 25 2 Kings, 1Chr 29 1 Chronicles, 2Chr 36 2 Chronicles, Ezra 10 Ezra, Neh 13 Nehemiah,
Esth 10 Esther, Job 42 Job, Ps 150 Psalm, Prov 31 Proverbs, Eccl 12 Ecclesiastes,
Song 8 Song of Songs, Isa 66 Isaiah, Jer 52 Jeremiah, Lam 5 Lamentations, Ezek 48 Ezekiel,
Dan 12 Daniel, Hos 14 Hosea, Joel 3 Joel, Amos 9 Amos, Obad 1 Obadiah, Jonah 4 Jonah, Mic 7 Micah,
Nah 3 Nahum, Hab 3 Habakkuk, Zeph 3 Zephaniah, Hag 2 Haggai, Zech 14 Zechariah, Mal 4 Malachi,
Matt 28 Matthew, Mark 16 Mark, Luke 24 Luke, John 21 John, Acts 28 Acts, Rom 16 Romans,
1Cor 16 1 Corinthians, 2Cor 13 2 Corinthians, Gal 6 Galatians, Eph 6 Ephesians,
Phil 4 Philippians, Col 4 Colossians, 1Thess 5 1 Thessalonians, 2Thess 3 2 Thessalonians,
1Tim 6 1 Timothy, 2Tim 4 2 Timothy, Titus 3 Titus, Phlm 1 Philemon, Heb 13 Hebrews, Jas 5 James,
1Pet 5 1 Peter, 2Pet 3 2 Peter, 1John 5 1 John, 2John 1 2 John, 3John 1 3 John, Jude 1 Jude,
Rev 22 Revelation`;

const oldTestamentBooks = 39;

/** The books of a translation that has no list of its own. */
export const defaultBooks: BibleBook[] = table.split(',').map((row, index) => {
  const [osis, chapters, ...words] = row.trim().split(' ');
  const display = words.join(' ');
  return {
    osis,
    display,
    // "Gen", or "1 Sa" for a numbered book
    abbreviation: display.slice(0, /^\d/.test(display) ? 4 : 3),
    chapters: Number(chapters),
    testament: index < oldTestamentBooks ? 'OT' : 'NT',
  };
});

/** Finds a book by its OSIS code. If the translation doesn't list it, the default list may. */
export function findBook(books: BibleBook[], osis: string) {
  const isIt = (book: BibleBook) => book.osis === osis;
  return books.find(isIt) ?? defaultBooks.find(isIt);
}
