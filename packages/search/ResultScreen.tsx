/*
 * Picks the page for one search result from its path and id: tag paths go to `TagResult`, the
 * others to a component from `pages` whose code loads on first use, behind a loader.
 */
import { Suspense } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitLoader, KitNotFound } from '~/kit/KitComponents';
import { loadOnUse } from '~/kit/loadOnUse';

import { type ResultParams, tagTypeOf } from './resultParams';
import { TagResult } from './tags/TagResult';

// they need the player, the blocks or the chat, which are large
const MediaResult = loadOnUse(() => import('./MediaResult'));
const GroupResult = loadOnUse(() => import('./groups/GroupResult'));

const pages: Record<string, typeof GroupResult | typeof MediaResult> = {
  media: MediaResult,
  'media-items': MediaResult,
  groups: GroupResult,
};

/** The page of one search result. */
export function ResultScreen(result: ResultParams) {
  const { path, id, invite_id } = result;
  if (id && tagTypeOf(path)) return <TagResult {...result} />;
  // The own-property check keeps a path such as "constructor" from finding something inherited
  // from the object's prototype. A known path without an id, such as "groups" alone, also ends
  // here.
  if (!id || !Object.hasOwn(pages, path)) return <KitNotFound />;
  const Page = pages[path];
  return (
    <Suspense
      fallback={
        <View style={styles.loader}>
          <KitLoader />
        </View>
      }>
      <Page id={id} invite_id={invite_id} />
    </Suspense>
  );
}

const styles = StyleSheet.create({ loader: { flex: 1, justifyContent: 'center' } });
