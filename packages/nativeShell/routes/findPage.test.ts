/*
 * Runs findPage against the navigator's real table, so reordering or renaming pages there can fail
 * these cases.
 */
import { findPage } from './findPage';
import { pages } from './NativeShellNavigator';

// '/alive' and '/media/documents' prove that only whole path segments match, not parts of words.
test.each([
  ['/media/d/live4gh', 'mediaDetail', 'live4gh'],
  ['/media/d/abc1234-a-title?autoplay&t=61', 'mediaDetail', 'abc1234-a-title'],
  ['/grace/media/l/abc1234', 'mediaSeries', 'abc1234'],
  ['/live/item-1?from=/media/d/x', 'liveChat', 'item-1'],
  ['/account/giving/pledges/7', 'pledgeList', '7'],
  ['/media/d/', 'mediaDetail', ''],
  ['/media/documents', 'notFound', 'documents'],
  ['/alive', 'notFound', 'alive'],
  ['', 'notFound', ''],
])('"%s" opens %s with the id "%s"', (path, name, id) => {
  expect(findPage(path, pages)).toEqual({ name, params: { id } });
});
