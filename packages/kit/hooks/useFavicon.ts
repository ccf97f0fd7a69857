import { useEffect, useEffectEvent } from 'react';

import { ImageServiceType } from '../constants';
import { hostPlatform } from '../host';
import { useShellContext } from '../ShellContext';
import { parseImageUrl } from '../utilities/images';

/** Ids of the page's icon links, with the size of each icon. */
const sizes = { icon: 192, 'shortcut-icon': 32, 'apple-touch-icon': 180 };

/**
 * Shows the app's icon in the browser tab. It changes with `key`, the app key. Without a key the
 * page keeps its own icons.
 */
export function useFavicon(key?: string) {
  const { mobileIcon } = useShellContext().app.branding ?? {};

  const showIcon = useEffectEvent(() => {
    for (const [id, size] of Object.entries(sizes)) {
      const icon = parseImageUrl(mobileIcon, size, size, ImageServiceType.ImagePng);
      if (icon) document.getElementById(id)?.setAttribute('href', icon);
    }
  });

  useEffect(() => {
    if (hostPlatform === 'web' && key) showIcon();
  }, [key]);
}
