import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { ImageServiceType } from '~/kit/constants';
import { KitCalendarIcon, KitImage } from '~/kit/KitComponents';
import { KitRadius } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { parseImageUrl } from '~/kit/utilities/images';
import { isUrlAuthorizedForQuenterraDomains } from '~/service/tokenHosts';

interface EventImageProps {
  url?: string;
  /** When the event starts. */
  date?: string;
  /** Where it takes place. */
  timezone?: string | null;
  size?: 'm' | 'l';
  /** For a picture that only its user may see. */
  accessToken?: string;
  customWidth?: number;
  customHeight?: number;
  customBorderRadius?: number;
}

/** The picture of an event, or a calendar leaf with its day. */
export function EventImage({
  url,
  date,
  timezone,
  size = 'm',
  accessToken,
  customWidth,
  customHeight,
  customBorderRadius: borderRadius = KitRadius.m,
}: EventImageProps) {
  const colors = useSchemeColors();
  const side = size === 'm' ? 36 : 64;
  const width = customWidth ?? side;
  const height = customHeight ?? side;
  const template = useFinalAddress(url, accessToken);
  if (!url) return <KitCalendarIcon {...{ date, timezone, size }} style={{ width, height }} />;

  const uri = accessToken ? parseImageUrl(template, width, height, ImageServiceType.ImagePng) : url;
  const box = { width, height, borderRadius };
  return (
    <View style={[box, { backgroundColor: colors.fill }]}>
      {uri ? <KitImage source={{ uri, width, height }} style={box} /> : null}
    </View>
  );
}

/** Where the picture is, which the church's system only tells those who may see it. */
function useFinalAddress(url: string | undefined, accessToken: string | undefined) {
  const [found, setFound] = useState<{ url: string; address: string }>();

  useEffect(() => {
    if (!url || !accessToken) return;
    const search = new AbortController();
    findAddress(url, accessToken, search.signal).then(
      address => setFound({ url, address }),
      error => {
        if (!search.signal.aborted) console.error('Failed to get image URL:', error);
      },
    );
    return () => search.abort();
  }, [url, accessToken]);

  return found?.url === url ? found?.address : undefined;
}

async function findAddress(url: string, accessToken: string, signal: AbortSignal) {
  const headers = isUrlAuthorizedForQuenterraDomains(url)
    ? { Authorization: `Bearer ${accessToken.replace(/^Bearer /, '')}` }
    : undefined;
  const answer = await fetch(url, { headers, signal });
  // on its way the braces of a template were encoded
  return answer.url.replace(/%7B(\w+)%7D/gi, '{$1}');
}
