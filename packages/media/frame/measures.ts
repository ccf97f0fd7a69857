import { HeaderHeightContext } from '@react-navigation/elements';
import { useContext } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import type { ContainerSize } from '~/kit/layout/KitContainer';
import { useSizeClass, WindowSizeMin } from '~/kit/sizes/SizeClass';
import { KitSpacing } from '~/kit/tokens';

/** The size of the column that contains the content of the media pages. */
export const KIT_CONTAINER_SIZE: ContainerSize = 'l';

/** The space above this column, below the status bar and the header. */
export const CONTENT_CONTAINER_TOP_MARGIN = KitSpacing.xl;

/** The diameter of round buttons. */
export const ICON_BUTTON_SIZE = 44;

/** The height of the status bar and the header. The header is transparent, so pages begin under it. */
export function useHeaderInset() {
  const { top } = useSafeAreaInsets();
  const headerHeight = useContext(HeaderHeightContext) ?? 0;
  return Math.max(top, headerHeight);
}

/** The space that the column leaves free at the top of the page. */
export const useContentTop = () => useHeaderInset() + CONTENT_CONTAINER_TOP_MARGIN;

/** How far the picture at the top of a page hangs below the coloured band behind it. */
export const useImageBottomOffset = () =>
  useSizeClass().windowWidth < WindowSizeMin.L ? KitSpacing.xxl : KitSpacing.xxxl;
