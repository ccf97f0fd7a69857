/*
 * Tests the Bible service over HTTP: how it reads references, names translations, offers audio and
 * lists books. The helpers request passages, in the KJV by default, and count verses by the
 * attributes in the HTML.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { startTestServices } from '../test-client.ts';

const { origin, send, fetchJson } = await startTestServices();

const readPassages = async (osis: string, code = 'KJV'): Promise<any[]> => {
  const filters = `filter[translation_code]=${code}&filter[osis]=${osis}`;
  return (await fetchJson(`GET /bible/v1/passages?${filters}`))._embedded.passages;
};

/**
 * Counts different verse numbers, not verses. Genesis 1:30–2:1 has the numbers 30, 31 and 1, which
 * makes 3, while Romans 1–3 gives 32, the length of its longest chapter.
 */
const countVerses = (html: string) => new Set(html.match(/verse="\d+"/g)).size;

test('returns passages in the requested order, and leaves out unknown ones', async () => {
  // The list is split at commas, yet the final `5` still means Genesis 1:5, because it continues
  // the reference before it. `Jude` alone stands for the whole book.
  const passages = await readPassages(
    'Ps.23.2-Ps.23.3,Gen.99,Gen.1.30-Gen.2.1,John.3.16,Jude,Rom.1-3,Gen.1.1-3,5',
  );
  assert.deepEqual(
    passages.map(({ reference, content_html }) => [reference, countVerses(content_html)]),
    [
      ['Psalm 23:2–3', 2],
      ['Genesis 1:30–2:1', 3],
      ['John 3:16', 1],
      ['Jude 1', 25],
      ['Romans 1–3', 32],
      ['Genesis 1:1–3', 3],
      ['Genesis 1:5', 1],
    ],
  );
  assert.equal((await send('GET /bible/v1/passages?filter[osis]=Gen.99')).status, 404);
});

test('names the translation in the text, and has audio for some', async () => {
  const [niv] = await readPassages('Gen.1', 'NIV');
  assert.match(niv.content_html, /New International Version \(NIV\)/);
  assert.equal((await fetch(encodeURI(niv.audio))).headers.get('content-type'), 'audio/mpeg');

  const [asv] = await readPassages('Gen.1', 'ASV');
  // A translation without audio has null in the passage, and its audio address answers 404.
  assert.equal(asv.audio, null);
  const url = `${origin}/bible/audio?filter[translation_code]=ASV&filter[osis]=Gen.1`;
  assert.equal((await fetch(url)).status, 404);
});

test('lists the books of a translation', async () => {
  // The code is written in lower case to show that the filter ignores case.
  const { _embedded } = await fetchJson('GET /bible/v1/translations?filter[code]=kjv');
  const [{ code, books }] = _embedded.translations;
  const chapters = books.reduce((sum: number, book: any) => sum + book.chapters, 0);
  assert.deepEqual([code, books.length, chapters], ['KJV', 66, 1189]);
});
