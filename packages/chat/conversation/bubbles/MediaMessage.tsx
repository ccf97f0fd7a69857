/*
 * Shows a shared media item as a card with two areas to press: the header opens the item, and the
 * picture plays it. On phones the first leads to the detail screen and the second dispatches the
 * playlist to a video or audio handler, while on websites both lead to the item's shared page. The
 * result of useMediaStatus steers the play action as well as the PlayButton drawn on the picture.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { readMessageData } from '~/chatCore/sdk/messageData';
import { MediaService } from '~/chatCore/service/MediaService';
import { appKeySelector } from '~/chatCore/store/chatSelectors';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { ImageServiceType } from '~/kit/constants';
import { dispatch } from '~/kit/dispatch';
import { hostPlatform } from '~/kit/host';
import { KitIcon, KitImage, KitText } from '~/kit/KitComponents';
import { KitRadius, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { parseImageUrl } from '~/kit/utilities/images';
import { getPlaylistUrl } from '~/media/playlistUrl';
import { useMediaStatus } from '~/media/useMediaStatus';

import { chatConstants } from '../../chatConstants';
import { useChatNavigation } from '../../navigation/useChatNavigation';
import { BubblePressable } from './BubblePressable';
import type { BubbleProps } from './BubbleProps';
import { openWebPage } from './openWebPage';
import { PlayButton } from './PlayButton';

const isWeb = hostPlatform === 'web';

/**
 * The page address isn't read from the message, so the item is fetched by its id first. Each step
 * of the optional chain may be missing, in which case openWebPage gets undefined.
 */
async function openSharedPage(id: string) {
  const { data } = await MediaService.getOne('media-items', id);
  await openWebPage(data?._links?.share?.href);
}

/** A sermon or another media item. Phones play it, and websites open its page. */
export function MediaMessage({ message, disabled, containerWidth }: BubbleProps) {
  const colors = useSchemeColors();
  const chat = useChatNavigation();
  const appKey = useSelector(appKeySelector);
  const { id = '', title = '', speaker, image } = readMessageData(message);

  // With a containerWidth of 395, phones get 395 * 0.72 = 284.4 points. Websites use 400, which
  // makes the picture 250 points high.
  const width = isWeb ? 400 : containerWidth * 0.72;
  const height = width / 1.6;
  // the id comes from a message, and must stay one part of the path
  const playlistUrl = getPlaylistUrl(encodeURIComponent(id));
  // Websites pass no playlist, since neither play nor PlayButton depends on the status there.
  const status = useMediaStatus({
    playlistUrl: isWeb ? undefined : playlistUrl,
    authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
  });

  function open() {
    // Here void discards the promise, so open returns at once while the address is still being
    // fetched.
    if (isWeb) return void openSharedPage(id);
    chat.open(chatConstants.MEDIA_DETAIL_SCREEN, { appKey, mediaId: id, title });
  }

  function play() {
    // Video wins when the item has both. The handler is falsy as long as neither is known to
    // exist, also while the status is still loading, and a press on the picture then opens the
    // item instead.
    const handler = (status.hasVideo && 'video') || (status.hasAudio && 'audio');
    if (isWeb || !handler) return open();
    dispatch({ handler, url: playlistUrl });
  }

  return (
    <View style={[styles.card, { width, borderColor: colors.border }]}>
      <BubblePressable role="link" disabled={disabled} onPress={open} style={styles.header}>
        <KitIcon name="media" size={22} color={colors.text} />
        <View style={styles.texts}>
          <KitText bold color={colors.text} numberOfLines={1}>
            {title}
          </KitText>
          {speaker ? (
            <KitText fontSize={14} lineHeight={18} numberOfLines={1}>
              {speaker}
            </KitText>
          ) : null}
        </View>
      </BubblePressable>
      <BubblePressable
        aria-label={`▶ ${title}`}
        disabled={disabled}
        pressedOpacity={0.7}
        onPress={play}
        style={[styles.picture, { height, backgroundColor: colors.fill }]}>
        <KitImage
          source={{ uri: parseImageUrl(image, width, height, ImageServiceType.ImageJpeg) }}
          style={StyleSheet.absoluteFill}
        />
        <PlayButton {...status} mediaWidth={width} />
      </BubblePressable>
    </View>
  );
}

/**
 * The maxWidth lets the card shrink with a narrow column, but minWidth takes precedence and stops
 * it at 250 points. The image fills the picture area absolutely and stays out of its layout, so
 * the centring applies to PlayButton.
 */
const styles = StyleSheet.create({
  card: {
    minWidth: 250,
    maxWidth: '100%',
    marginTop: KitSpacing.xs,
    borderWidth: 1,
    borderRadius: KitRadius.l,
    overflow: 'hidden',
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.m,
    padding: KitSpacing.m,
  },
  texts: { flex: 1 },
  picture: { minHeight: 100, alignItems: 'center', justifyContent: 'center' },
});
