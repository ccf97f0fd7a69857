import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';

/** Whether the list of conversations is beside the open one, as on tablets and wide web pages. */
export function useIsWide() {
  const { sizeClass, lockedSizeClass } = useSizeClass();
  return (lockedSizeClass ?? sizeClass) !== SizeClass.Small;
}
