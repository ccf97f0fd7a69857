import { useEffect, useEffectEvent } from 'react';

import { ImageServiceType } from '../constants';
import { hostPlatform } from '../host';
import { useShellContext } from '../ShellContext';
import { parseImageUrl } from '../utilities/images';

/** The page's icon links by their ids, and how large each icon is. */
const sizes = { icon: 192, 'shortcut-icon': 32, 'apple-touch-icon': 180 };

/** Gives the browser's tab the app's icon, anew for each app `key`. Without a key the page keeps its icons. */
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
