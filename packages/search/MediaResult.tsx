import { StyleSheet, View } from 'react-native';

import { BlockPageApp } from '~/blocks/page/BlockPageApp';
import { hostPlatform } from '~/kit/host';
import { NativeTopBarStyle } from '~/kit/ShellAction';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors } from '~/kit/tokens';
import { MediaItemPage } from '~/nativeShell/routes/MediaPages';
import { getMediaDetailUrl } from '~/service/FeedsService';

/** The page of a media item. On phones a server sends it, and the shell's player plays the item. */
export default function MediaResult({ id }: { id: string }) {
  const { appKey } = useShellContext().app;
  return (
    <View style={styles.page}>
      {hostPlatform === 'web' ? (
        <MediaItemPage id={id} />
      ) : (
        <BlockPageApp
          appKey={appKey}
          url={getMediaDetailUrl(id)}
          topBarStyle={NativeTopBarStyle.Transparent}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', backgroundColor: KitColors.N0 },
});
