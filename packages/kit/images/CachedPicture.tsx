import { Image, type ImageProps } from 'expo-image';

import { useReload } from './useReload';

interface CachedPictureProps extends ImageProps {
  source?: string | { uri?: string };
}

/** A picture from the network, which `expo-image` caches. In browsers it alone can colour a logo. */
export function CachedPicture({ onLoad, onError, ...props }: CachedPictureProps) {
  const { source } = props;
  const { attempt, hasLoaded, hasFailed } = useReload(
    typeof source === 'string' ? source : source?.uri,
  );
  return (
    <Image
      {...props}
      key={attempt}
      onLoad={event => {
        hasLoaded();
        onLoad?.(event);
      }}
      onError={event => {
        hasFailed();
        onError?.(event);
      }}
    />
  );
}
