import { View } from 'react-native';

import { ImageServiceType } from '~/kit/constants';
import { useOnChange } from '~/kit/hooks/useOnChange';
import { KitCalendarIcon, KitImage } from '~/kit/KitComponents';
import { useLoad } from '~/kit/loading/useLoad';
import { KitRadius } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { parseImageUrl } from '~/kit/utilities/images';
import { bearer } from '~/service/headers';
import { isUrlAuthorizedForQuenterraDomains } from '~/service/tokenHosts';

interface EventImageProps {
  url?: string;
  /** The start of the event. */
  date?: string;
  /** The time zone of the event. */
  timezone?: string | null;
  size?: 'm' | 'l';
  /** For a picture that only signed-in users may see. */
  accessToken?: string;
  customWidth?: number;
  customHeight?: number;
  customBorderRadius?: number;
}

/** The picture of an event, or its date when it has none. */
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
  const template = useFinalUrl(url, accessToken);
  if (!url)
    return (
      <KitCalendarIcon date={date} timezone={timezone} size={size} style={{ width, height }} />
    );

  const uri = accessToken ? parseImageUrl(template, width, height, ImageServiceType.ImagePng) : url;
  const box = { width, height, borderRadius };
  return (
    <View style={[box, { backgroundColor: colors.fill }]}>
      {uri ? <KitImage source={{ uri, width, height }} style={box} /> : null}
    </View>
  );
}

/** The URL template of the picture. `url` redirects to it, but only for users who may see it. */
function useFinalUrl(url: string | undefined, accessToken: string | undefined) {
  const { data, reload } = useLoad(
    url && accessToken && ['event-image', url],
    ({ signal }, url) => resolveUrl(url, accessToken!, signal),
    { keepsLast: false },
  );
  useOnChange(accessToken, reload);
  return data;
}

/** Doesn't use `BaseService`: only the address after all redirects counts, not the response. */
async function resolveUrl(url: string, accessToken: string, signal: AbortSignal) {
  const headers = isUrlAuthorizedForQuenterraDomains(url)
    ? { Authorization: bearer(accessToken) }
    : undefined;
  try {
    const response = await fetch(url, { headers, signal });
    // `fetch` has encoded the braces of the URL template
    return response.url.replace(/%7B(\w+)%7D/gi, '{$1}');
  } catch (error) {
    if (!signal.aborted) console.error('Failed to get image URL:', error);
    throw error;
  }
}
