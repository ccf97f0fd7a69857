/*
 * Plays the video at a URL through expo-video, fitted whole into the box that the style gives.
 */
import { useVideoPlayer, VideoView as PhoneVideoView } from 'expo-video';
import type { ViewStyle } from 'react-native';

/**
 * The web version takes these props too, so a new field has to work in both.
 */
export interface VideoViewProps {
  source: string;
  style: ViewStyle;
}

/** A video with the system's own controls. */
export const VideoView = ({ source, style }: VideoViewProps) => (
  <PhoneVideoView player={useVideoPlayer(source)} style={style} contentFit="contain" />
);
