/*
 * Answers requests for Bible passages, translations and reading plans, and sends the recordings of
 * passages. A passage request is split into references, and `readPassage` looks up the verses of
 * each one and turns them into HTML with a readable reference. The chosen translation affects the
 * heading and the audio link, not the words. That link leads to the route of `bibleAudio`, which
 * checks the translation and the verses again, because it can be called on its own.
 */
import { HttpError } from '../http/http-error.ts';
import type { Service, ServiceRequest } from '../http/service.ts';
import { sendMediaFile } from '../media-files.ts';
import { toHtml } from './html.ts';
import { findVerses, getBooks, splitPassages, type Verse } from './text.ts';

/** A record in `fixtures/bible-translations.json`. */
interface Translation {
  code: string;
  name: string;
  has_audio?: boolean;
}

/** A record in `fixtures/reading-plans.json`. */
interface ReadingPlan {
  id: string;
  /** The first day. */
  start_date?: string;
  days: { passages: { osis: string; reference: string }[] }[];
}

/** Passages, translations and reading plans. All translations have the words of the KJV. */
export const bible: Service = {
  token: 'required',
  routes: {
    'GET /bible/v1/passages': request => {
      const { query } = request;
      const references = splitPassages(query.get('filter[osis]') ?? '');
      const translation = findTranslation(request);
      // A reference without verses drops out here, so one unknown book among several references
      // doesn't fail the request. The 404 below is for the case that nothing is left.
      const passages = references.flatMap(osis => readPassage(osis, translation) ?? []);
      if (!passages.length) throw new HttpError(404, `The Bible doesn't contain ${references}.`);
      return {
        body: { count: passages.length, total: passages.length, _embedded: { passages } },
      };
    },

    'GET /bible/v1/translations': ({ query, data }) => {
      // The code is compared in capitals, so "kjv" finds "KJV". Without a code, the filter below
      // keeps all translations.
      const code = query.get('filter[code]')?.toUpperCase();
      const translations = data
        .list<Translation>('bible-translations')
        .filter(translation => !code || translation.code === code)
        .map(({ has_audio: _, ...translation }) => ({
          abbreviation: translation.code,
          books: getBooks(),
          ...translation,
        }));
      const { length } = translations;
      return { body: { count: length, total: length, _embedded: { translations } } };
    },

    'GET /bible/v1/reading-plans/:id': ({ params, data }) => ({
      body: data.find<ReadingPlan>('reading-plans', params.id),
    }),
  },
};

/** The player of the phone loads recordings without a token. All chapters have the same one. */
export const bibleAudio: Service = {
  routes: {
    'GET /bible/audio': request => {
      const osis = request.query.get('filter[osis]') ?? '';
      // An unknown translation already throws its own 404 in `findTranslation`. This one is for a
      // translation without audio or a passage without verses.
      if (!findTranslation(request).has_audio || !findVerses(osis).length)
        throw new HttpError(404, `There is no recording of ${osis} in this translation.`);
      return sendMediaFile('evening-song.mp3', request);
    },
  },
};

/** The requested translation. Default: KJV. */
function findTranslation({ query, data }: Pick<ServiceRequest, 'query' | 'data'>) {
  // The default applies when the parameter is absent. An empty parameter is looked up as it is.
  const code = query.get('filter[translation_code]') ?? 'KJV';
  const translation = data
    .list<Translation>('bible-translations')
    .find(translation => translation.code === code.toUpperCase());
  if (!translation) throw new HttpError(404, `There is no translation "${code}".`);
  return translation;
}

function readPassage(osis: string, { code, name, has_audio }: Translation) {
  const verses = findVerses(osis);
  // `undefined` tells the passages route to leave this reference out. It also guarantees
  // `referenceOf` at least one verse.
  if (!verses.length) return undefined;
  return {
    osis,
    reference: referenceOf(osis, verses),
    // the heading shows which translation was sent
    content_html: `<h3>${name} (${code})</h3>${toHtml(verses)}`,
    audio: has_audio
      ? `{origin}/bible/audio?filter[translation_code]=${code}&filter[osis]=${osis}`
      : null,
  };
}

/** "Psalm 23", "Psalm 23:1–3" or "Genesis 1:1–2:3". */
function referenceOf(osis: string, verses: Verse[]) {
  const [first, last] = [verses[0], verses.at(-1)!];
  // A number between two dots is a chapter with a verse after it: "Gen.1.1" has one, "Gen.1" and
  // "Gen.1-3" don't. Without verses in the request, the reference names chapters alone.
  const hasVerses = /\.\d+\./.test(osis);
  const start = `${first.book.display} ${first.chapter}${hasVerses ? `:${first.verse}` : ''}`;
  // "Gen.1.1-Gen.2.3" becomes "Genesis 1:1–2:3", and "Gen.1-3" becomes "Genesis 1–3".
  if (first.chapter !== last.chapter)
    return `${start}–${last.chapter}${hasVerses ? `:${last.verse}` : ''}`;
  // For a single verse, `first` and `last` are the same object, so "Gen.1.1" gives "Genesis 1:1"
  // and not "Genesis 1:1–1".
  return hasVerses && first !== last ? `${start}–${last.verse}` : start;
}
