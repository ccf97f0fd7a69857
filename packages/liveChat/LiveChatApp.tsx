/*
 * Loads a live stream and lays out its player with the chat next to it or below. The loaded item
 * and the user's token decide what the chat area shows: a loader or an error without an item, then
 * the chat for a signed-in user, or an invitation for a guest. The player gets the same item,
 * whether or not anyone is signed in. The chat connection belongs to one user, so it is dropped
 * when the user changes.
 */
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
import { MediaItemService } from '~/service/MediaItemService';

import { ChatColumn } from './ChatColumn';
import { ChatError } from './ChatError';
import { JoinChat } from './JoinChat';
import { channelOf, isIncomplete, type LiveStream } from './liveStream';
import { LiveStreamPlayer } from './LiveStreamPlayer';
import { LiveChatHeader } from './participants/LiveChatHeader';
import { openChannelFunctions } from './session/openChannelFunctions';
import { UserChat } from './UserChat';

/**
 * A single string of comma-separated paths, in which a dot leads to a nested resource. Embedded
 * data that the player or the chat needs has to be named here.
 */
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

  // The key is falsy while the media ID or the app key is missing, since the query needs both.
  const { data: item, status } = useLoad(
    mediaItemId && app.appKey && ['liveStream', mediaItemId],
    async ({ signal }, id): Promise<LiveStream | undefined> => {
      const filters = [['status', 'published']] as const;
      const { appKey } = app;
      const query = { signal, appKey, id, filters, includes };
      const body = bodyOf(await MediaItemService.getOne(query));
      // A body without an ID counts as no stream, so the code below has to check only for
      // undefined.
      return body?.id ? body : undefined;
    },
    {
      isPublic: true,
      keepsLast: false,
      retries: true,
      // A stream that is still incomplete gets an interval of 10 seconds. A complete or missing
      // one gets none.
      every: stream => (stream && isIncomplete(stream) ? retryMs : undefined),
    },
  );
  const channel = channelOf(item);

  useDocumentTitle(app.title, item?.title);
  useFavicon(app.appKey);

  // a renewed token still belongs to the same user; outside hosts sign people in and out themselves
  const userId = tokens.user && holderOf(tokens.user);
  // Signing out counts as a change too, because the ID then becomes falsy.
  useOnChange(userId, () => void openChannelFunctions.sbDisconnect());

  // The order of the checks matters: the item comes first, so neither `UserChat` nor `JoinChat` is
  // mounted before there is a stream.
  function renderChat() {
    if (!item) {
      return (
        <ChatColumn isSmall={isSmall}>
          <LiveChatHeader participantCount={0} />
          <View style={styles.centre}>{status === 'failed' ? <ChatError /> : <KitLoader />}</View>
        </ChatColumn>
      );
    }
    if (tokens.user) {
      // A new key remounts the chat, so no state passes from one user or channel to another. If
      // the channel arrives later, the key changes from `7 undefined` to `7 a-b`, for example, and
      // the chat starts afresh. A renewed token leaves the key as it is.
      const key = `${userId} ${channel?.uuid}`;
      return <UserChat key={key} channel={channel} isSmall={isSmall} />;
    }
    // `JoinChat` passes true, which is ignored here: the request to sign in goes out as an event
    // with the source.
    return (
      <JoinChat
        appKey={app.appKey}
        channel={channel}
        isSmall={isSmall}
        setShowAuthModal={() => dispatchEvent({ type: 'AUTHENTICATE_USER', source })}
      />
    );
  }

  // The insets are applied once, around both player and chat. `KeyboardSpacer` relies on the
  // bottom one when it works out its height on iOS.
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
        <View
          style={[
            styles.player,
            isSmall ? styles.small : styles.large,
            isFullscreen && styles.fullscreen,
          ]}>
          <LiveStreamPlayer item={item} isSmall={isSmall} onFullscreen={setFullscreen} />
        </View>
        {renderChat()}
      </BasicNavigator>
    </View>
  );
}

/**
 * `fullscreen` has to stay last in the player's style array, because it overrides the aspect ratio
 * and the maximum height of `small`.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: KitColors.N1000 },
  layout: { flex: 1, justifyContent: 'center' },
  row: { flexDirection: 'row' },
  player: { backgroundColor: KitColors.N1000 },
  // leaves room for the chat in windows that are wide, but not high
  small: { width: '100%', aspectRatio: 16 / 9, maxHeight: '50%' },
  large: { flex: 1, height: '100%' },
  // covers the chat, which stays connected
  fullscreen: { ...StyleSheet.absoluteFill, aspectRatio: 'auto', maxHeight: '100%', zIndex: 1 },
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
