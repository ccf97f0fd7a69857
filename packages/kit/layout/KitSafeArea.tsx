import { type ReactNode, useContext } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import {
  SafeAreaInsetsContext,
  SafeAreaProvider,
  SafeAreaView,
  type SafeAreaViewProps,
} from 'react-native-safe-area-context';

/** Lets what is inside keep clear of notches and bars, whether or not its root has seen to that. */
export function KitSafeAreaProvider(props: { style?: StyleProp<ViewStyle>; children?: ReactNode }) {
  const isProvided = useContext(SafeAreaInsetsContext) !== null;
  if (!isProvided) return <SafeAreaProvider {...props} />;
  return props.style ? <View {...props} /> : props.children;
}

/** What the inner view alone takes from the style: twice would be too much. */
const innerOnly = new Set([
  'padding',
  'paddingLeft',
  'paddingRight',
  'paddingTop',
  'paddingBottom',
  'margin',
  'marginLeft',
  'marginRight',
  'marginTop',
  'marginBottom',
  'backgroundColor',
]);

const outerPart = (style: StyleProp<ViewStyle>) =>
  Object.fromEntries(
    Object.entries(StyleSheet.flatten(style) ?? {}).filter(([name]) => !innerOnly.has(name)),
  );

/** A view that keeps clear of notches and bars. */
export const KitSafeAreaView = (props: SafeAreaViewProps) => (
  <KitSafeAreaProvider style={props.style ? outerPart(props.style) : undefined}>
    <SafeAreaView edges={['top', 'bottom', 'left', 'right']} mode="padding" {...props} />
  </KitSafeAreaProvider>
);
