/*
 * Finds the first web address in a text, reads that page and draws a card with its title,
 * description and first image. `usePreview` keeps one promise per address in `previews`, which all
 * rows share, and `readPreview` fills it: first by reading the page directly, then through the
 * proxy from the settings. Until a read succeeds the component renders nothing, and a failure is
 * just logged. Pressing the card opens the address that the preview itself names.
 */
import debug from 'debug';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import settings from '#settings';

import { KitImage, KitText, KitTouchable } from '~/kit/KitComponents';
import { bodyOf } from '~/kit/loading/bodyOf';
import { loadScripts } from '~/kit/loadScripts';
import { openAddress } from '~/kit/openAddress';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import BaseService from '~/service/BaseService';

import type { Preview } from './linkReader';
import { completeAddress, findWebAddress } from './messageLinks';

const log = debug('keld:kit:components:KitLinkPreview');

/** Shows what the first link in a text leads to. Shows nothing if that can't be read. */
export function KitLinkPreview({ url: text }: { url: string }) {
  const colors = useSchemeColors();
  const address = findWebAddress(text);
  const preview = usePreview(address);
  if (!preview) return null;

  const { title, description, images = [], url } = preview;
  return (
    <KitTouchable
      role="link"
      noRadius
      aria-label={title}
      onPress={() => void open(completeAddress(url))}
      style={styles.touchable}>
      <View style={[styles.card, { borderLeftColor: colors.borderStrong }]}>
        {title ? (
          <KitText semiBold color={colors.textStrong} numberOfLines={2}>
            {title}
          </KitText>
        ) : null}
        {description ? (
          <KitText fontSize={13} numberOfLines={2}>
            {description}
          </KitText>
        ) : null}
        {images[0] && (
          <KitImage source={{ uri: images[0] }} resizeMode="contain" style={styles.image} />
        )}
      </View>
    </KitTouchable>
  );
}

async function open(address: string) {
  const isOpen = await openAddress(address, { inNewTab: true });
  if (!isOpen) console.warn(`Unsupported URI: ${address}`);
}

/** A cache, because the rows of a long list mount again and again. */
const previews = new Map<string, Promise<Preview>>();

/**
 * Gives the preview once it has been read, and `undefined` while it is loading, after a failure or
 * without an address.
 */
function usePreview(address?: string) {
  const [read, setRead] = useState<{ address: string; preview?: Preview }>();
  useEffect(() => {
    if (!address) return;
    // The promise is stored before it settles, so two rows that mount together with the same link
    // cause one read.
    const reading = previews.get(address) ?? readPreview(address);
    previews.set(address, reading);
    reading.then(
      preview => setRead({ address, preview }),
      error => {
        log('There is no preview', error);
        previews.delete(address); // the next row with this link tries again
      },
    );
  }, [address]);
  // The state remembers which address it belongs to. When the text changes from one link to
  // another, the old preview is still in the state during the next render, and this comparison
  // hides it.
  return read?.address === address ? read?.preview : undefined;
}

async function readPreview(address: string): Promise<Preview> {
  // loaded on first use, because the HTML parser in it is large
  const { linkReader } = await loadScripts(() => import('./linkReader'));
  // The proxy is the second choice, for pages that can't be read directly. Without a proxy in the
  // settings the first error goes on to `usePreview`, which removes the promise from the cache.
  try {
    return await linkReader.getLinkPreview(address);
  } catch (error) {
    log('The page could not be read', error);
    if (!settings.linkPreviewProxy) throw error;
  }
  // Encoded, so that the address stays one parameter: its own `?a=1&b=2` becomes
  // `%3Fa%3D1%26b%3D2`.
  const url = `${settings.linkPreviewProxy}/get?url=${encodeURIComponent(address)}`;
  // Asks for a cached answer first, and sends the plain request if that brings no body.
  const stored = await BaseService.Get({ url, getFromCache: true });
  const { contents, status } = stored.body ?? bodyOf(await BaseService.Get({ url }));
  // The type of the page as the proxy reports it, not the type of the proxy's own answer.
  const headers = { 'content-type': status.content_type };
  return linkReader.getPreviewFromContent({ data: contents, headers, url: address });
}

const styles = StyleSheet.create({
  touchable: { marginTop: KitSpacing.s },
  card: { gap: KitSpacing.xs, paddingLeft: KitSpacing.m, borderLeftWidth: 3 },
  // most images have about this shape, and so begin where the text does
  image: { width: '100%', maxWidth: (130 * 16) / 9, height: 130 },
});
