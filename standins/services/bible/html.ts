import type { Verse } from './text.ts';

const poetry = ['Job', 'Ps', 'Prov', 'Song', 'Lam'];

/** Verses in which Jesus speaks, by chapter. These are only some examples. */
const wordsOfJesus: Record<string, [first: number, last: number]> = {
  'Matt.5': [3, 48],
  'Matt.6': [1, 34],
  'Matt.7': [1, 27],
  'John.3': [10, 21],
  'John.15': [1, 27],
};

/** The verses as HTML: each is an `a` with its book, chapter and number. */
export function toHtml(verses: Verse[]): string {
  const paragraphs: Verse[][] = [];
  for (const verse of verses) {
    if (verse.startsParagraph || !paragraphs.length) paragraphs.push([]);
    paragraphs.at(-1)!.push(verse);
  }
  return paragraphs
    .map(paragraph => {
      const [{ book, title }] = paragraph;
      const isPoetry = poetry.includes(book.osis);
      const text = isPoetry
        ? paragraph.flatMap(poeticLines).join('<br>')
        : paragraph.map(verse => anchor(verse, number(verse), verse.text)).join('');
      return `${title ? `<h4>${title}</h4>` : ''}<p>${text}</p>`;
    })
    .join('');
}

function anchor({ book, chapter, verse }: Verse, before: string, text: string) {
  const [first, last] = wordsOfJesus[`${book.osis}.${chapter}`] ?? [];
  const isRed = first && last && verse >= first && verse <= last;
  const words = isRed ? `<span style="color: red">${text}</span>` : text;
  return `<a href="#" book="${book.osis}" chapter="${chapter}" verse="${verse}">${before}${words} </a>`;
}

const number = ({ verse }: Verse) => `<sup>${verse}&nbsp;</sup>`;
const indent = `<span>${'&nbsp;'.repeat(4)}</span>`;

/** A verse of poetry. All lines but the first are indented. */
const poeticLines = (verse: Verse) =>
  splitLine(verse.text).map((line, index) => anchor(verse, index ? indent : number(verse), line));

/** Splits a long line where it has a comma or the like, as near to the middle as possible. */
function splitLine(text: string): string[] {
  const distance = (index: number) => Math.abs(index - text.length / 2);
  const [end] = [...text.matchAll(/[:;?!,] /g)]
    .map(({ index }) => index + 1)
    .filter(index => distance(index) < text.length / 4)
    .sort((a, b) => distance(a) - distance(b));
  if (text.length < 45 || !end) return [text];
  return [...splitLine(text.slice(0, end)), ...splitLine(text.slice(end + 1))];
}
