import { type ReactNode, useContext } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import {
  SafeAreaInsetsContext,
  SafeAreaProvider,
  SafeAreaView,
  type SafeAreaViewProps,
} from 'react-native-safe-area-context';

/** Provides the safe area insets, unless a parent already does. */
export function KitSafeAreaProvider(props: { style?: StyleProp<ViewStyle>; children?: ReactNode }) {
  const isProvided = useContext(SafeAreaInsetsContext) !== null;
  if (!isProvided) return <SafeAreaProvider {...props} />;
  return props.style ? <View {...props} /> : props.children;
}

/** Styles for the inner view only: on both views, margins and paddings would apply twice. */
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

const outerStyle = (style: StyleProp<ViewStyle>) =>
  Object.fromEntries(
    Object.entries(StyleSheet.flatten(style) ?? {}).filter(([name]) => !innerOnly.has(name)),
  );

/** A view whose content stays clear of notches and system bars. */
export const KitSafeAreaView = (props: SafeAreaViewProps) => (
  <KitSafeAreaProvider style={props.style ? outerStyle(props.style) : undefined}>
    <SafeAreaView edges={['top', 'bottom', 'left', 'right']} mode="padding" {...props} />
  </KitSafeAreaProvider>
);
