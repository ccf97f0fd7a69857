/*
 * Shows one media item in the block page app, at an address built from the feeds service of the
 * current environment and the `mediaId` of the route.
 */
import { StyleSheet, View } from 'react-native';

import { BlockPageApp } from '~/blocks/page/BlockPageApp';
import { useRouteParams } from '~/chatCore/navigation/useRouteParams';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { getEnvironment } from '~/kit/environment';
import { useShellContext } from '~/kit/ShellContext';

/** The page of a media item that somebody has shared in a conversation. */
export function BlockPageScreen() {
  const { appKey } = useShellContext().app;
  const { mediaId = '' } = useRouteParams<{ mediaId: string }>();
  // The id is encoded so that it stays one segment of the path: `a/b` becomes `a%2Fb`.
  return (
    <View style={styles.page}>
      <BlockPageApp
        appKey={appKey}
        authProviderId={QUENTERRA_AUTH_PROVIDER_ID}
        url={`${getEnvironment().feedsService}/media-detail/${encodeURIComponent(mediaId)}`}
        topBarStyle="transparent"
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
