/*
 * Re-exports the native Lottie player and the props type that its web counterpart shares.
 */
import type { LottieViewProps } from 'lottie-react-native';

export { default } from 'lottie-react-native';

export type AnimationProps = LottieViewProps;
