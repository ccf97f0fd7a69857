/*
 * Checks which bodies `listOf` takes for a list, and for which it throws.
 */
import { listOf } from './listOf';

test.each([
  [{ count: 1, _embedded: { codes: ['2468'] } }, ['2468']],
  [{ _embedded: { codes: [] } }, []],
  [{ count: 0 }, []],
  [{ total: 0, _embedded: {} }, []],
  [{ _links: {} }, []],
  [{}, undefined],
  [{ blocked: true, _embedded: {} }, undefined],
  ['<html>', undefined],
])('%j has the list %j', (body: any, list) => {
  const read = () => listOf('codes', { status: 200, ok: true, body });
  // An empty array is truthy, so only `undefined` in the table expects an error.
  if (list) expect(read()).toEqual(list);
  else expect(read).toThrow();
});
