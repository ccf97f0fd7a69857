/*
 * Checks ranges, abbreviations, lone books, the Apocrypha and text without any reference.
 */
import { toOsis } from './toOsis';

test.each([
  ['John 3:16', 'John.3.16'],
  ['1 Cor. 13:4-7; ps 23', '1Cor.13.4-1Cor.13.7,Ps.23'],
  ['Ruth', 'Ruth.1'],
  ['Tobit 1:3', 'Tob.1.3'],
  ['see you on Sunday', ''],
])('%s', async (written, osis) => expect(await toOsis(written)).toBe(osis));
