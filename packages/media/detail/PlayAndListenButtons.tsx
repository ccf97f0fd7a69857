import { StyleSheet } from 'react-native';

import { FadeIn } from '~/kit/animation/FadeIn';

import { PlayOrResume, type PlayOrResumeProps } from '../PlayOrResume';

/** The buttons over the picture of an item that can be played. */
export const PlayAndListenButtons = (props: PlayOrResumeProps) => (
  <FadeIn duration={250} style={styles.layer}>
    <PlayOrResume {...props} />
  </FadeIn>
);

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
