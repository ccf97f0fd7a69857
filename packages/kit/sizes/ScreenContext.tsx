import {
  type ComponentRef,
  createContext,
  type ReactNode,
  useContext,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import {
  type LayoutChangeEvent,
  Platform,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  type View,
  type ViewStyle,
} from 'react-native';

import { BasicNavigator } from '../navigation/BasicNavigator';
import { KitColors, KitSpacing } from '../tokens';

/** Spacings as the data of a page names them. */
export const SpacingType = {
  None: 'none',
  ExtraExtraSmall: 'xxs',
  ExtraSmall: 'xs',
  Small: 'small',
  Medium: 'medium',
  Large: 'large',
  ExtraLarge: 'xl',
  ExtraExtraLarge: 'xxl',
} as const;
export type SpacingType = (typeof SpacingType)[keyof typeof SpacingType];

const spacings: Record<SpacingType, number> = {
  none: 0,
  xxs: KitSpacing.xxs,
  xs: KitSpacing.xs,
  small: KitSpacing.s,
  medium: KitSpacing.m,
  large: KitSpacing.l,
  xl: KitSpacing.xl,
  xxl: KitSpacing.xxl,
};

/** The distance that a page names, if it names one. */
export const getSpacing = (type?: string | null) =>
  type ? (spacings[type as SpacingType] ?? 0) : undefined;

/** The margin on both sides of a screen's content, which is 800 points wide at most. */
export function calculateSpacing(width: number) {
  if (width < 640) return KitSpacing.l;
  if (width < 768) return KitSpacing.xl;
  if (width < 960) return KitSpacing.xxxl;
  return (width - Math.min(800, width - 380)) / 2 || 0;
}

export interface ScreenContextValue {
  viewPortWidth: number;
  viewPortHeight: number;
  smallestViewPortWidth: number;
  /** Margin on both sides of the content. */
  edgeSpacing: number;
  /** Gap between neighbouring items. */
  interItemSpacing: number;
}

export const ScreenContext = createContext<ScreenContextValue>({
  viewPortWidth: 0,
  viewPortHeight: 0,
  smallestViewPortWidth: 0,
  edgeSpacing: 0,
  interItemSpacing: 0,
});

/** What is known of the screen. A spacing that a page names takes the place of both measured ones. */
export function useScreenContext({ fixedSpacingType }: { fixedSpacingType?: string | null } = {}) {
  const measured = useContext(ScreenContext);
  const spacing = getSpacing(fixedSpacingType);
  if (spacing === undefined) return measured;
  return { ...measured, edgeSpacing: spacing, interItemSpacing: spacing };
}

/** The last width there was, for a view that has none while it is hidden. */
function useLastWidth(width: number) {
  const [last, setLast] = useState(0);
  if (width > 0 && width !== last) setLast(width);
  return width > 0 ? width : last;
}

export function useEdgeSpacing(width: number) {
  const lastWidth = useLastWidth(width);
  return lastWidth && calculateSpacing(lastWidth);
}

export function useInterItemSpacing(width: number) {
  const lastWidth = useLastWidth(width);
  return lastWidth && (lastWidth <= 375 ? KitSpacing.l : KitSpacing.xl);
}

/** Measures a view. One without `flex` is as high as its content, so the window's height counts. */
export function useViewPortLayout(flex?: number) {
  const [view, setView] = useState({ width: 0, height: 0 });
  const window = useWindowDimensions();
  const height = flex ? view.height : window.height;
  const viewPortRef = useRef<ComponentRef<typeof View>>(null);

  function measure({ width, height }: { width: number; height: number }) {
    // browsers tell that a hidden page is 0 points wide, but what it holds has to stay
    if (width) setView({ width, height });
  }

  // the event comes too late for the first frame
  const measureFirst = useEffectEvent(() => {
    const frame = viewPortRef.current?.getBoundingClientRect?.();
    if (frame) measure(frame);
  });
  useLayoutEffect(() => measureFirst(), []);

  return {
    viewPortRef,
    onViewPortLayout: (event: LayoutChangeEvent) => measure(event.nativeEvent.layout),
    viewPortWidth: view.width,
    viewPortHeight: view.width && height,
    smallestViewPortWidth: Math.min(view.width, height),
  };
}

interface ScreenContextProviderProps {
  style?: StyleProp<ViewStyle>;
  /** What is known already, so that the screen need not wait to be measured. */
  initialState?: ScreenContextValue;
  children?: ReactNode;
}

/** A screen's outermost view. What it holds shows as soon as there are measures to lay it out by. */
export function ScreenContextProvider({
  style,
  initialState,
  children,
}: ScreenContextProviderProps) {
  const { viewPortRef, onViewPortLayout, ...viewPort } = useViewPortLayout(
    StyleSheet.flatten(style)?.flex,
  );
  const edgeSpacing = useEdgeSpacing(viewPort.viewPortWidth);
  const interItemSpacing = useInterItemSpacing(viewPort.viewPortWidth);
  const state = viewPort.viewPortWidth
    ? { ...viewPort, edgeSpacing, interItemSpacing }
    : initialState;
  return (
    <BasicNavigator ref={viewPortRef} style={style} onLayout={onViewPortLayout}>
      {state && <ScreenContext value={state}>{children}</ScreenContext>}
    </BasicNavigator>
  );
}

export const defaultStyles = StyleSheet.create({
  /** A card. */
  container: {
    flex: 1,
    overflow: 'hidden',
    backgroundColor: KitColors.N0,
    borderRadius: 16,
    ...Platform.select<ViewStyle>({
      ios: {
        shadowColor: KitColors.N1000,
        shadowOffset: { width: 0, height: 1 },
        shadowOpacity: 0.03,
        shadowRadius: 10,
      },
      android: { elevation: 0 },
      default: { boxShadow: '0px 1px 10px rgb(0 0 0 / 3%)' },
    }),
  },
});
