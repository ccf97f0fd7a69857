/*
 * Plays sample media in one player, with a tab for each situation. A tab calls its function in the
 * table of examples, which builds fresh props, and the name of the tab becomes the key of the
 * player, so that every switch mounts a new one. For the television example, the page also shows
 * buttons that call the player's methods through its ref.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import settings from '#settings';

import { ImageServiceType } from '~/kit/constants';
import { KitButton } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { createImageUrl, parseImageUrl } from '~/kit/utilities/images';
import { KitPlayer } from '~/player/KitPlayer';
import type { KitPlayerData, KitPlayerProps, KitPlayerRefHandle } from '~/player/KitPlayerProps';

const media = `${settings.hosts.dev.coreApi}/cdn`;
/** A broadcast, which begins three minutes after the services. */
const stream = `${media}/sunday-gathering/sunrise/index.m3u8`;
const artwork = parseImageUrl(createImageUrl('rest'), 600, 600, ImageServiceType.ImageJpeg);

const sermon: KitPlayerData = {
  appKey: 'CHURCH',
  mediaItemShortCode: 'sermon1',
  title: 'The Lord is my shepherd',
  subtitle: 'Jan 5, 2025 • Hannah Okafor • Psalm 23',
  url: {
    video: `${media}/my-shepherd/sunrise/index.m3u8`,
    audio: `${media}/my-shepherd/evening-song.mp3`,
  },
  audioArtwork: { url: artwork, color: '#3c6e71' },
};
const shown: Partial<KitPlayerProps> = {
  featureInfo: true,
  featureGiving: true,
  featureShareable: true,
  prePlayPoster: { url: createImageUrl('rest'), color: '#3c6e71' },
};
/**
 * Gives an ISO time that many seconds from the moment of the call, so soon(8) at 10:00:00 is
 * 10:00:08 in UTC.
 */
const soon = (seconds: number) => new Date(Date.now() + seconds * 1000).toISOString();

/**
 * The values are functions so that times are computed when an example is chosen. With plain
 * objects, the countdown would run from the loading of the module and could be over before anybody
 * opens it.
 */
const examples: Record<string, () => KitPlayerProps> = {
  Sermon: () => ({ data: sermon, ...shown }),
  // The poster shows 12,000 of 24,000 ms, which is half. Spreading the shared poster first keeps
  // its picture and color.
  Resume: () => ({
    data: { ...sermon, mediaItemShortCode: 'sermon2' },
    ...shown,
    previousTimestamp: 12,
    prePlayPoster: { ...shown.prePlayPoster, progressMs: 12_000, durationMs: 24_000 },
  }),
  Live: () => ({
    data: {
      ...sermon,
      mediaItemShortCode: 'gather1',
      url: stream,
    },
    ...shown,
    isLive: true,
    controlOverrides: { legacyLiveChat: false },
  }),
  Countdown: () => ({
    data: {
      ...sermon,
      mediaItemShortCode: 'gather1',
      url: stream,
      broadcastStartAt: soon(8),
      broadcastStatus: 'live',
    },
    ...shown,
    isLive: true,
  }),
  Gone: () => ({
    data: { ...sermon, mediaItemShortCode: 'gone001', url: `${media}/gone/index.m3u8` },
    ...shown,
  }),
  Television: () => ({
    data: { ...sermon, mediaItemShortCode: 'tv00001' },
    ...shown,
    controlType: 'tv',
  }),
};
const names = Object.keys(examples);

/** What the host does when somebody presses the remote of a television. */
const remoteButtons = [
  'skipBackward',
  'skipForward',
  'fastSeekBackward',
  'fastSeekForward',
  'incrementFastSeeking',
  'stopFastSeeking',
] as const;

export default function PlayerPage() {
  const [name, setName] = useState(names[0]);
  // React calls a function that it gets as initial state, so this holds the props of the first
  // example and not the function that makes them.
  const [props, setProps] = useState(examples[names[0]]);
  const [isFullscreen, setFullscreen] = useState(false);
  const player = useRef<KitPlayerRefHandle>(null);
  // The names of the buttons double as names of methods on the player's handle, so a new button
  // needs a method of the same name. Before the player has mounted, a press does nothing.
  const press = (action: (typeof remoteButtons)[number]) => player.current?.[action]();
  // Both states are set in one event and so render together; the new key never meets the old
  // props. Choosing the current tab again renews the props but keeps the mounted player.
  const choose = (next: string) => {
    setName(next);
    setProps(examples[next]());
  };
  return (
    <View style={styles.page}>
      <View style={styles.tabs}>
        {names.map(one => (
          <KitButton
            key={one}
            small
            secondary={one !== name}
            title={one}
            onPress={() => choose(one)}
          />
        ))}
      </View>
      <View style={isFullscreen && styles.screen}>
        <KitPlayer key={name} ref={player} onFullscreen={setFullscreen} {...props} />
      </View>
      {props.controlType === 'tv' && (
        <View style={styles.tabs}>
          {remoteButtons.map(action => (
            <KitButton key={action} small secondary title={action} onPress={() => press(action)} />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // phones leave it to the screen to make room for a fullscreen player
  screen: { position: 'fixed', zIndex: 1, inset: 0 } as object,
  page: { gap: KitSpacing.l, padding: KitSpacing.l },
  tabs: { flexDirection: 'row', flexWrap: 'wrap', gap: KitSpacing.s },
});
