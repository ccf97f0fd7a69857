import type { ReactNode } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import type { KitTextProps } from '~/kit/text/KitText';
import { KitSpacing } from '~/kit/tokens';

import { type PropsList, PropsTable } from './PropsTable';

/** The scrolling page of a preview. */
export const Content = (props: ScrollViewProps) => (
  <ScrollView
    tabIndex={0} // lets the keyboard scroll a page without controls
    {...props}
    contentContainerStyle={[styles.content, props.contentContainerStyle]}
  />
);

export const Title = (props: KitTextProps) => (
  <KitText role="heading" aria-level={2} h2 {...props} />
);

/** Empty space below the examples, so that the last one can be scrolled up. */
export const Spacer = ({ sm }: { sm?: boolean }) => (
  <View style={[styles.spacer, sm && styles.smallSpacer]} />
);

/** Examples in a row, which wraps. */
export const Examples = (props: { style?: ViewStyle; children: ReactNode }) => (
  <View style={[styles.examples, props.style]}>{props.children}</View>
);

/** The standard page: a table of the component's props, then examples. */
export const Preview = (props: { propList: PropsList; children?: ReactNode }) => (
  <Content>
    <Title>Props</Title>
    <PropsTable propList={props.propList} />
    {props.children}
    <Spacer />
  </Content>
);

/** Limits the width of the content, so that it stays readable. */
export const column: ViewStyle = { width: '100%', maxWidth: 720, alignSelf: 'center' };

const styles = StyleSheet.create({
  content: { ...column, padding: KitSpacing.l, gap: KitSpacing.l },
  examples: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: KitSpacing.l },
  spacer: { width: '100%', height: 200 },
  smallSpacer: { height: 30 },
});
