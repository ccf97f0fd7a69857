/*
 * Renders an HTML video element with the browser's controls, from the same props as the native
 * view.
 */
import { unstable_createElement } from 'react-native-web';

import type { VideoViewProps } from './VideoView';

export const VideoView = ({ source, style }: VideoViewProps) =>
  unstable_createElement('video', { src: source, style, controls: true });
