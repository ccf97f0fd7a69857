import { useSizeClass } from '~/kit/sizes/SizeClass';

/** Whether the window is as low as on a small tablet that is held sideways. */
export const useIsLowWindow = () => useSizeClass().windowHeight < 700;
