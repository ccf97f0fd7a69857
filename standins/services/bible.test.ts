import assert from 'node:assert/strict';
import { test } from 'node:test';

import { startBench } from './bench.ts';

const { ask, read } = await startBench();
const passages = (osis: string) => `GET /bible/v1/passages?filter[osis]=${osis}`;

test('passages come in the order in which they are asked for, as far as there are any', async () => {
  const { _embedded } = await read(passages('Ps.23.2-Ps.23.3,Gen.1,Ps.133,John.3.16'));
  const verses = (html: string) => html.match(/verse="\d+"/g)?.length;
  assert.deepEqual(
    _embedded.passages.map((passage: any) => [passage.reference, verses(passage.content_html)]),
    [
      ['Psalm 23:2–3', 2],
      ['Psalm 133', 3],
      ['John 3:16', 1],
    ],
  );
  assert.equal((await ask(passages('Gen.1'))).status, 404);
});
