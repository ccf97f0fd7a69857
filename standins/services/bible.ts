import type { Fixtures } from './fixtures.ts';
import { HttpError } from './http/http-error.ts';
import type { Service } from './http/service.ts';

/** A chapter, or a part of one, in the King James Version: a record in `fixtures/bible.json`. */
interface Chapter {
  /** The reference, such as "Ps.23". */
  osis: string;
  name: string;
  title: string;
  /** Default: 1. */
  first_verse?: number;
  words_of_jesus?: boolean;
  verses: string[];
}

/** Passages of the Bible. There is only one translation: the service ignores the requested one. */
export const bible: Service = {
  token: 'required',
  routes: {
    'GET /bible/v1/passages': ({ query, data }) => {
      const references = query.get('filter[osis]')?.split(',') ?? [];
      const passages = references.flatMap(reference => readPassage(data, reference.trim()) ?? []);
      if (!passages.length)
        throw new HttpError(404, `fixtures/bible.json doesn't contain ${references}.`);
      return {
        body: { count: passages.length, total: passages.length, _embedded: { passages } },
      };
    },
  },
};

/** Finds the text of a reference such as "Ps.23", "Ps.23.1" or "Ps.23.1-Ps.23.3". */
function readPassage(data: Fixtures, reference: string) {
  const [start, end = start] = reference.split('-');
  const [book, number, from] = start.split('.');
  const chapter = data.list<Chapter>('bible').find(({ osis }) => osis === `${book}.${number}`);
  if (!chapter) return undefined;

  const { name, title, first_verse = 1, verses } = chapter;
  const first = Number(from ?? first_verse);
  const last = Number(from ? (end.split('.')[2] ?? from) : first_verse + verses.length - 1);
  const words = verses.slice(first - first_verse, last - first_verse + 1);
  const range = last > first ? `${first}–${last}` : first;
  return {
    osis: reference,
    reference: from ? `${name}:${range}` : name,
    content_html: [
      from ? '' : `<h3>${title}</h3>`,
      '<p>',
      ...words.map((text, index) => verseHtml(chapter, first + index, text)),
      '</p>',
    ].join(''),
  };
}

function verseHtml({ osis, words_of_jesus }: Chapter, verse: number, text: string) {
  const [book, chapter] = osis.split('.');
  const words = words_of_jesus ? `<span style="color: red">${text}</span>` : text;
  return `<a book="${book}" chapter="${chapter}" verse="${verse}"><sup>${verse}&nbsp;</sup>${words} </a>`;
}
