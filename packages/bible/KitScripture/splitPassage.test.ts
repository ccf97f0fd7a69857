/*
 * Each row lists the expected parts; joined, they are the input, so no text may get lost.
 */
import { splitPassage } from './splitPassage';

/**
 * 17 characters repeated 40 times make 680, past the minimum of 600, whereas a refrain has 17 in
 * all.
 */
const verse = `<p><a verse="1"><sup>1</sup> ${'Praise the Lord. '.repeat(40)}<br></a></p>`;
const refrain = '<p>Selah<br/></p>';
const wrapped = `<div class="poetry">${verse}${verse}</div>`;

test.each([
  ['long paragraphs', [verse, verse]],
  ['short paragraphs, which stay with the next long one', [refrain + refrain + verse, refrain]],
  ['paragraphs in one element, which stay together', [verse, wrapped + verse, refrain]],
  ['a paragraph without an end', [`${verse}`, '<p>Amen']],
  ['nothing', []],
])('splits %s', (_, parts) => expect(splitPassage(parts.join(''))).toEqual(parts));
