/*
 * Tests that passages come back in the order of the request, with the right reference and number
 * of verses.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { startTestServices } from './test-client.ts';

const { send, fetchJson } = await startTestServices();
const passages = (osis: string) => `GET /bible/v1/passages?filter[osis]=${osis}`;

test('returns passages in the requested order, and leaves out unknown ones', async () => {
  const { _embedded } = await fetchJson(passages('Ps.23.2-Ps.23.3,Gen.1,Ps.133,John.3.16'));
  const countVerses = (html: string) => html.match(/verse="\d+"/g)?.length;
  assert.deepEqual(
    _embedded.passages.map((passage: any) => [
      passage.reference,
      countVerses(passage.content_html),
    ]),
    [
      ['Psalm 23:2–3', 2],
      ['Psalm 133', 3],
      ['John 3:16', 1],
    ],
  );
  // An unknown passage is skipped among others, but gives a 404 when nothing else was requested.
  assert.equal((await send(passages('Gen.1'))).status, 404);
});
