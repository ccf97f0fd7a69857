import { StyleSheet } from 'react-native';

import { AnimatedShow } from '../animation/AnimatedShow';
import { KitLoader } from './KitLoader';

interface FooterLoaderProps {
  show: boolean;
  /** Keeps the place of a hidden loader free. */
  keepElementSize?: boolean;
  /** In milliseconds. */
  animationDuration?: number;
  marginTop?: number;
  marginBottom?: number;
  size?: number;
}

/** A loader below a list whose next page is loading. */
export const FooterLoader = ({ size, marginTop, marginBottom, ...fade }: FooterLoaderProps) => (
  <AnimatedShow {...fade} style={[styles.footer, { marginTop, marginBottom }]}>
    <KitLoader size={size} />
  </AnimatedShow>
);

const styles = StyleSheet.create({ footer: { alignItems: 'center' } });
