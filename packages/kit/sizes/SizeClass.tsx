import { createContext, type ReactNode, useContext, useState } from 'react';
import { Dimensions, useWindowDimensions } from 'react-native';

import { KitSpacing } from '../tokens';
import { WindowSizeMax } from './windowSizes';

/** Three classes of window widths. `SizeClassV2` has finer ones. */
export enum SizeClass {
  Small = 'small',
  Medium = 'medium',
  Large = 'large',
}

/** Eight classes of window widths. They can be compared: `sizeClassV2 < SizeClassV2.L`. */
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

/** The smallest width of each class, in points. */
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

export { WindowSizeMax };

export interface SizeClassRecord {
  sizeClass: SizeClass;
  sizeClassV2: SizeClassV2;
  windowWidth: number;
  windowHeight: number;
  /** The shorter side, which stays the same when the device rotates. */
  smallestWindowWidth: number;
  /** Set by a screen that must keep its layout. It then uses this instead of `sizeClass`. */
  lockedSizeClass?: SizeClass | null;
  setLockedSizeClass(sizeClass?: SizeClass | null): void;
}

function getSizeClass(width: number) {
  if (width <= WindowSizeMax.Small) return SizeClass.Small;
  return width <= WindowSizeMax.Medium ? SizeClass.Medium : SizeClass.Large;
}

const fromSmallToLarge = ['XXXS', 'XXS', 'XS', 'S', 'M', 'L', 'XL', 'XXL'] as const;

/** The class of any width, such as that of a window. */
export function GetSizeClassV2(width: number): SizeClassV2 {
  return SizeClassV2[fromSmallToLarge.find(name => width <= WindowSizeMax[name]) ?? 'XXL'];
}

/** The margin at the edges of the screen, such as before the first item of a horizontal list. */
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

/** Without a provider, it has the window's size at the start of the app. */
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

/** For a pane beside another one: its content is laid out as in a window of this width. */
export function PaneSizeProvider({ width, children }: { width: number; children: ReactNode }) {
  const window = useSizeClass();
  const size = measure({ width, height: window.windowHeight });
  return <SizeClassContext value={{ ...window, ...size }}>{children}</SizeClassContext>;
}
