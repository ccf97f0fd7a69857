import { useImperativeHandle, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { KitIcon } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

import type { KitPlayerProps, KitPlayerRefHandle } from './KitPlayerProps';
import { PlayerVideo } from './video/PlayerVideo';
import type { PlayerVideoHandle } from './video/PlayerVideoProps';

/** The player itself. Screens use `KitPlayer`, which loads it. */
export function Player({ ref, data, mediaType = 'video', ...props }: KitPlayerProps) {
  const video = useRef<PlayerVideoHandle>(null);
  const [isPlaying, setPlaying] = useState(props.autoPlay ?? false);
  const uri = typeof data.url === 'object' ? data.url[mediaType] : data.url;

  useImperativeHandle(ref, () => {
    const nothing = () => {};
    return {
      play: () => setPlaying(true),
      pause: () => setPlaying(false),
      togglePlay: () => setPlaying(last => !last),
      videoSeekTo: seconds => video.current?.seekTo(seconds),
      getPlayerState: () => ({
        currentTime: video.current?.getCurrentTimeInSeconds() ?? -1,
        totalDuration: video.current?.getTotalDuration() ?? 0,
        isPlaying,
      }),
      ...{ toggleControls: nothing, toggleFullscreen: nothing },
    } as KitPlayerRefHandle;
  });

  return (
    <View style={[styles.player, !props.isFullHeight && styles.wide, props.style]}>
      <PlayerVideo
        ref={video}
        uri={uri}
        mediaType={mediaType}
        playing={isPlaying}
        muted={props.mute}
        onPlay={() => {
          setPlaying(true);
          props.onPlay?.();
        }}
        onPause={() => {
          setPlaying(false);
          props.onPause?.();
        }}
        onSeeked={() => props.onSeekEnd?.()}
        onProgress={({ currentSeconds }) => props.onProgress?.(currentSeconds)}
        onError={() => setPlaying(false)}
      />
      <Pressable
        role="button"
        aria-label={isPlaying ? 'Pause' : 'Play'}
        onPress={() => setPlaying(!isPlaying)}
        style={styles.button}>
        {!isPlaying && <KitIcon name="play-circle" size={64} color={KitColors.N0} />}
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  player: {
    width: '100%',
    height: '100%',
    overflow: 'hidden',
    backgroundColor: KitColors.N1000,
  },
  wide: { height: undefined, aspectRatio: 16 / 9 },
  button: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
