import { createContext, type ReactNode, useContext, useState } from 'react';
import { Dimensions, useWindowDimensions } from 'react-native';

import { KitSpacing } from '../tokens';

/** The window in three steps, for what needs no finer ones. */
export enum SizeClass {
  Small = 'small',
  Medium = 'medium',
  Large = 'large',
}

/** The window in eight steps, in order: `sizeClassV2 < SizeClassV2.L`. */
export enum SizeClassV2 {
  XXXS,
  XXS,
  XS,
  S,
  M,
  L,
  XL,
  XXL,
}

/** From which width on, in points, a window belongs to a class. */
export enum WindowSizeMin {
  Medium = 836,
  Large = 1201,
  XXXS = 0,
  XXS = 320,
  XS = 420,
  S = 640,
  M = 768,
  L = 1024,
  XL = 1280,
  XXL = 1536,
}

/** Up to which width, in points, a window belongs to a class. */
export enum WindowSizeMax {
  Small = 835,
  Medium = 1200,
  XXXS = 319,
  XXS = 419,
  XS = 639,
  S = 767,
  M = 1023,
  L = 1279,
  XL = 1535,
  XXL = Infinity,
}

export interface SizeClassRecord {
  sizeClass: SizeClass;
  sizeClassV2: SizeClassV2;
  windowWidth: number;
  windowHeight: number;
  /** The smaller side, which stays the same when the device turns. */
  smallestWindowWidth: number;
  /** While a screen must keep its layout, what it uses instead of `sizeClass`. */
  lockedSizeClass?: SizeClass | null;
  setLockedSizeClass(sizeClass?: SizeClass | null): void;
}

function getSizeClass(width: number) {
  if (width <= WindowSizeMax.Small) return SizeClass.Small;
  return width <= WindowSizeMax.Medium ? SizeClass.Medium : SizeClass.Large;
}

const upwards = ['XXXS', 'XXS', 'XS', 'S', 'M', 'L', 'XL', 'XXL'] as const;

/** The class of any width, not only the window's. */
export function GetSizeClassV2(width: number): SizeClassV2 {
  return SizeClassV2[upwards.find(name => width <= WindowSizeMax[name]) ?? 'XXL'];
}

/** How far from the edge the first item of a sideways scrolling row stands. */
export function GetResponsiveEdgeSpacing(sizeClassV2: SizeClassV2) {
  if (sizeClassV2 < SizeClassV2.S) return KitSpacing.l;
  return sizeClassV2 < SizeClassV2.M ? KitSpacing.xl : KitSpacing.xxxl;
}

const measure = ({ width, height }: { width: number; height: number }) => ({
  sizeClass: getSizeClass(width),
  sizeClassV2: GetSizeClassV2(width),
  windowWidth: width,
  windowHeight: height,
  smallestWindowWidth: Math.min(width, height),
});

/** Outside every provider: the window as it was at the start. */
export const SizeClassContext = createContext<SizeClassRecord>({
  ...measure(Dimensions.get('window')),
  setLockedSizeClass() {},
});

export const useSizeClass = () => useContext(SizeClassContext);

export function SizeClassContextProvider({ children }: { children?: ReactNode }) {
  const window = useWindowDimensions();
  const [lockedSizeClass, setLockedSizeClass] = useState<SizeClass | null>();
  return (
    <SizeClassContext value={{ ...measure(window), lockedSizeClass, setLockedSizeClass }}>
      {children}
    </SizeClassContext>
  );
}
