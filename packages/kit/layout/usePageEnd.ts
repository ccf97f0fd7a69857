import { useSafeAreaInsets } from 'react-native-safe-area-context';

/**
 * The style for the content of a page that scrolls, with this space below its last row. On phones, the tab
 * bar and the small player cover the end of a page. The lower inset has their height.
 */
export const usePageEnd = (space: number) => ({
  paddingBottom: space + useSafeAreaInsets().bottom,
});
