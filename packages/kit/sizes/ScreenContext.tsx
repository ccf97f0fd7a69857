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
import { calculateSpacing, getSpacing, SpacingType } from './spacing';

export { calculateSpacing, getSpacing, SpacingType };

export interface ScreenContextValue {
  viewPortWidth: number;
  viewPortHeight: number;
  smallestViewPortWidth: number;
  /** Margin on both sides of the content. */
  edgeSpacing: number;
  /** Gap between items. */
  interItemSpacing: number;
}

export const ScreenContext = createContext<ScreenContextValue>({
  viewPortWidth: 0,
  viewPortHeight: 0,
  smallestViewPortWidth: 0,
  edgeSpacing: 0,
  interItemSpacing: 0,
});

/** The measures of the screen. `fixedSpacingType` overrides both spacings. */
export function useScreenContext({ fixedSpacingType }: { fixedSpacingType?: string | null } = {}) {
  const measured = useContext(ScreenContext);
  const spacing = getSpacing(fixedSpacingType);
  if (spacing === undefined) return measured;
  return { ...measured, edgeSpacing: spacing, interItemSpacing: spacing };
}

/** The last width above 0, because a hidden view has the width 0. */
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

/** Measures a view. Without `flex` it is as high as its content, so the window's height is used. */
export function useViewPortLayout(flex?: number) {
  const [view, setView] = useState({ width: 0, height: 0 });
  const window = useWindowDimensions();
  const height = flex ? view.height : window.height;
  const viewPortRef = useRef<ComponentRef<typeof View>>(null);

  function measure({ width, height }: { width: number; height: number }) {
    // in browsers a hidden page has the width 0, but its content must stay mounted
    if (width) setView({ width, height });
  }

  // `onLayout` comes too late for the first frame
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
  /** Measures to use at first, so that the children render before the view is measured. */
  initialState?: ScreenContextValue;
  children?: ReactNode;
}

/** The outermost view of a screen. It renders its children as soon as its size is known. */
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
