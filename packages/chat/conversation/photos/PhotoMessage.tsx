/*
 * Shows a photo or GIF in the list and opens it in a viewer that suits the platform. The message
 * becomes a list of addresses, ordered from the first to show to the best: ImageLoader steps
 * through them, and the viewer gets the last one. A photo being sent from this device starts with
 * its local address, so it is visible before any upload ends.
 */
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { GroupMessage } from '~/chatClient/GroupChannel';
import { MessageType } from '~/chatCore/messagingEnums';
import { readMessageData } from '~/chatCore/sdk/messageData';
import { hostPlatform } from '~/kit/host';
import { KitRadius, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { BubblePressable } from '../bubbles/BubblePressable';
import type { BubbleProps } from '../bubbles/BubbleProps';
import { isUploading, UploadBar } from '../bubbles/UploadBar';
import { getPictureSize } from './getPictureSize';
import { ImageLoader } from './ImageLoader';
import { LightboxModal } from './LightboxModal';
import { PictureOverlay } from './PictureOverlay';

/** The addresses of a picture, from the first one to show to the best one. */
function getAddresses({ url, thumbnails, customType }: GroupMessage, uri?: string) {
  if (customType === MessageType.Gif) return [uri || url];
  // With thumbnails present, the last of them counts as the best picture, and `url` isn't used. An
  // empty list falls back to `url`.
  return thumbnails?.length ? thumbnails.map(thumbnail => thumbnail.url) : [url];
}

/** The address on the device of a photo that was sent here. */
function useLocalAddress({ messageParams, sendingStatus }: GroupMessage) {
  // The initializer reads the message only at mount. The local address therefore stays after the
  // status is no longer pending, and later renders don't create further object URLs.
  const [address] = useState(() => {
    const file = sendingStatus === 'pending' ? messageParams?.file : undefined;
    return file instanceof Blob ? URL.createObjectURL(file) : (file as { uri?: string })?.uri;
  });
  useEffect(() => {
    // An object URL keeps its blob in memory until it is revoked. The address never changes after
    // mount, so this cleanup runs when the message unmounts; file addresses need none.
    if (address?.startsWith('blob:')) return () => URL.revokeObjectURL(address);
  }, [address]);
  return address;
}

/** A photo or a GIF. A press shows it on the whole screen. */
export function PhotoMessage({ message, disabled }: BubbleProps) {
  const { t } = useTranslation(['messaging', 'common']);
  const colors = useSchemeColors();
  const [isOpen, setOpen] = useState(false);
  const { ratio, uri } = readMessageData(message);
  const size = getPictureSize(ratio);
  const localAddress = useLocalAddress(message);
  // While uploading, this is just the local address. Afterwards, with thumbnails a and b, it is
  // local, a, b: the loader goes on from the local picture, and the viewer gets b.
  const addresses = [
    localAddress,
    // until it is uploaded, it has no other address
    ...(localAddress && isUploading(message) ? [] : getAddresses(message, uri)),
  ].filter(address => address !== undefined);
  // Undefined if no address is left. A press then opens nothing, and no viewer is mounted.
  const address = addresses.at(-1);
  const Viewer = hostPlatform === 'web' ? PictureOverlay : LightboxModal;
  return (
    <View style={styles.frame}>
      <BubblePressable
        disabled={disabled}
        aria-label={t(message.customType === MessageType.Gif ? 'common:gif' : 'messaging:image')}
        onPress={() => setOpen(Boolean(address))}>
        <ImageLoader
          addresses={addresses}
          style={[size, styles.picture, { backgroundColor: colors.fill }]}
        />
      </BubblePressable>
      <UploadBar message={message} />
      {address && (
        <Viewer
          isVisible={isOpen}
          onClose={() => setOpen(false)}
          message={message}
          address={address}
          size={size}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { maxWidth: '100%', marginTop: KitSpacing.xs, gap: KitSpacing.xs },
  picture: { maxWidth: '100%', borderRadius: KitRadius.l, overflow: 'hidden' },
});
