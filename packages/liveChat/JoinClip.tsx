import { useVideoPlayer, VideoView } from 'expo-video';
import { StyleSheet } from 'react-native';

/** A short silent video that invites to the chat. `scripts/joinClip.ts` draws it. */
export function JoinClip() {
  const player = useVideoPlayer(require('./joinChat.mp4'), created => {
    created.muted = true;
    created.audioMixingMode = 'mixWithOthers'; // the sound of the stream goes on
    created.play();
  });
  return (
    <VideoView player={player} nativeControls={false} contentFit="contain" style={styles.clip} />
  );
}

const styles = StyleSheet.create({ clip: { width: '100%', maxWidth: 400, aspectRatio: 16 / 9 } });
