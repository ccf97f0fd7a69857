import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useSourceContext } from '~/auth/SourceContext';
import { holderOf } from '~/auth/tokenValidation';
import { useDocumentTitle } from '~/kit/hooks/useDocumentTitle';
import { useFavicon } from '~/kit/hooks/useFavicon';
import { useOnChange } from '~/kit/hooks/useOnChange';
import { KitLoader } from '~/kit/KitComponents';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { BasicNavigator } from '~/kit/navigation/BasicNavigator';
import { useShellContext } from '~/kit/ShellContext';
import { SizeClassV2, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors } from '~/kit/tokens';
import { parseVideoOutputs } from '~/player/video/parseVideoOutputs';
import { MediaItemService } from '~/service/MediaItemService';

import { ChatColumn } from './ChatColumn';
import { JoinChat } from './JoinChat';
import type { LiveStream } from './liveStream';
import { LiveStreamPlayer } from './LiveStreamPlayer';
import { openChannelFunctions } from './session/openChannelFunctions';
import { UserChat } from './UserChat';

const includes = [
  'audio.audio-outputs,audio.video,video.video-outputs,video.playlists,broadcast,broadcast.channel',
];

const retryMs = 10_000;

export function LiveChatApp({ mediaItemId }: { mediaItemId: string }) {
  const { app, tokens, dispatchEvent } = useShellContext();
  const source = useSourceContext();
  const isSmall = useSizeClass().sizeClassV2 < SizeClassV2.L;
  const insets = useSafeAreaInsets();
  const [isFullscreen, setFullscreen] = useState(false);

  const { data: item } = useLoad(
    mediaItemId && app.appKey && ['liveStream', mediaItemId],
    async (read, id): Promise<LiveStream> => {
      const filters = [['status', 'published']] as const;
      const { appKey } = app;
      return bodyOf(await MediaItemService.getOne({ ...read, appKey, id, filters, includes }));
    },
    {
      isPublic: true,
      keepsLast: false,
      retries: true,
      // people may come before the stream has an address
      every: stream => (stream && !parseVideoOutputs(stream) ? retryMs : undefined),
    },
  );
  const channel = item?._embedded?.broadcast?._embedded?.channel;

  useDocumentTitle(app.title, item?.title);
  useFavicon(app.appKey);

  // a renewed token still belongs to the same user
  const userId = tokens.user && holderOf(tokens.user);
  useOnChange(userId, () => void openChannelFunctions.sbDisconnect());

  function renderChat() {
    if (!item) {
      return (
        <ChatColumn isSmall={isSmall}>
          <KitLoader style={styles.loader} />
        </ChatColumn>
      );
    }
    if (tokens.user) return <UserChat key={userId} channel={channel} isSmall={isSmall} />;
    return (
      <JoinChat
        appKey={app.appKey}
        channel={channel}
        isSmall={isSmall}
        setShowAuthModal={() => dispatchEvent({ type: 'AUTHENTICATE_USER', source })}
      />
    );
  }

  return (
    <View
      style={[
        styles.screen,
        {
          paddingTop: insets.top,
          paddingBottom: insets.bottom,
          paddingLeft: insets.left,
          paddingRight: insets.right,
        },
      ]}>
      <BasicNavigator style={[styles.layout, !isSmall && styles.row]}>
        <View style={[styles.player, !isSmall && styles.large, isFullscreen && styles.fullscreen]}>
          <LiveStreamPlayer item={item} isSmall={isSmall} onFullscreen={setFullscreen} />
        </View>
        {renderChat()}
      </BasicNavigator>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: KitColors.N1000 },
  layout: { flex: 1, justifyContent: 'center' },
  row: { flexDirection: 'row' },
  player: { width: '100%', backgroundColor: KitColors.N1000 },
  large: { flex: 1, width: 'auto', height: '100%' },
  fullscreen: { flexShrink: 0, minWidth: '100%' },
  loader: { margin: 'auto' },
});
