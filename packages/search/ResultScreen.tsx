import { Suspense } from 'react';
import { StyleSheet, View } from 'react-native';

import { BlockPageApp } from '~/blocks/page/BlockPageApp';
import { hostPlatform } from '~/kit/host';
import { KitLoader, KitNotFound } from '~/kit/KitComponents';
import { loadOnUse } from '~/kit/loadOnUse';
import { NativeTopBarStyle } from '~/kit/ShellAction';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors } from '~/kit/tokens';
import { MediaItemPage } from '~/nativeShell/routes/MediaPages';
import { getMediaDetailUrl } from '~/service/FeedsService';

import { type ResultParams, tagTypeOf } from './resultParams';
import { TagResult } from './tags/TagResult';

/** It uses the chat, which other results don't need. */
const GroupResult = loadOnUse(() => import('./groups/GroupResult'));

/** The page of one search result. */
export function ResultScreen(result: ResultParams) {
  if (!result.id) return <KitNotFound />;
  if (tagTypeOf(result.path)) return <TagResult {...result} />;
  if (['media', 'media-items'].includes(result.path)) {
    return (
      <View style={styles.page}>
        <MediaResult id={result.id} />
      </View>
    );
  }
  if (result.path === 'groups') {
    const { id, invite_id } = result;
    return (
      <Suspense fallback={<KitLoader />}>
        <GroupResult {...{ id, invite_id }} />
      </Suspense>
    );
  }
  return <KitNotFound />;
}

function MediaResult({ id }: { id: string }) {
  const { appKey } = useShellContext().app;
  // the page of blocks plays media with the shell's player
  if (hostPlatform === 'web') return <MediaItemPage id={id} />;
  return (
    <BlockPageApp
      appKey={appKey}
      url={getMediaDetailUrl(id)}
      topBarStyle={NativeTopBarStyle.Transparent}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', backgroundColor: KitColors.N0 },
});
