/*
 * Sets up the providers for the layer over the shell's player and fills it with the player's
 * prompts. The inner component reads the playback state in one place and hands the same object to
 * its children. It also owns the flag for the sign-in form: the modal raises and lowers it through
 * onChange, and while it is up the other children are unmounted.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ApplicationContextProvider } from '~/app/ApplicationContext';
import type { LaunchProps } from '~/app/LaunchProps';
import { SOURCE_TYPES, SourceContextProvider } from '~/auth/SourceContext';
import { IsStartSilent } from '~/kit/loader/StartStates';
import { BasicNavigator } from '~/kit/navigation/BasicNavigator';
import { releaseOrientationLock } from '~/kit/orientation';
import { ThemeContextWrapper } from '~/kit/ThemeContext';
import { saveProgressOfPlayer } from '~/mediaProgress/saveProgressOfPlayer';
import { PlayerPrompt } from '~/player/prompt/PlayerPrompt';

import { AudioListenCallout } from './AudioListenCallout';
import { ExternalLiveStreamManager } from './ExternalLiveStreamManager';
import { PlayHistoryAuthModal } from './PlayHistoryAuthModal';
import { useNativePlayback } from './useNativePlayback';

/** The root "PlayerOverlay". The shell lays it over its own player, so nothing may cover the picture. */
export const PlayerOverlay = (props: LaunchProps) => (
  <SourceContextProvider source={SOURCE_TYPES.PLAYER}>
    <IsStartSilent value>
      <ApplicationContextProvider {...props}>
        <ThemeContextWrapper theme="light">
          <PlayerOverlayLayer appKey={props.appKey ?? ''} />
        </ThemeContextWrapper>
      </ApplicationContextProvider>
    </IsStartSilent>
  </SourceContextProvider>
);

function PlayerOverlayLayer({ appKey }: { appKey: string }) {
  // Called once here rather than in each child, so that one listener and one timer serve them all.
  const playback = useNativePlayback();
  // The modal sets this flag itself, so it has to stay mounted while the flag is false. It also
  // keeps the loaded form in its own state.
  const [isSigningIn, setSigningIn] = useState(false);
  useEffect(releaseOrientationLock, []);
  // The effect does nothing at mount and only returns a cleanup, so progress is saved when the
  // layer goes away. React doesn't wait for the promise, hence the void.
  useEffect(() => () => void saveProgressOfPlayer(), []);

  return (
    <BasicNavigator style={styles.layer}>
      {!isSigningIn && (
        <>
          <View style={styles.prompt}>
            <PlayerPrompt appKey={appKey} playback={playback} />
          </View>
          <AudioListenCallout playback={playback} />
          <ExternalLiveStreamManager appKey={appKey} playback={playback} />
        </>
      )}
      <PlayHistoryAuthModal
        appKey={appKey}
        isPlaying={Boolean(playback.mediaItemShortCode)}
        isVisible={isSigningIn}
        onChange={setSigningIn}
      />
    </BasicNavigator>
  );
}

/**
 * The prompt needs box-none of its own: its view is as wide as the layer, with the content at the
 * end, and would otherwise catch the touches beside it.
 */
const styles = StyleSheet.create({
  /** Touches beside the content reach the player. */
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  prompt: { alignItems: 'flex-end', pointerEvents: 'box-none' },
});
