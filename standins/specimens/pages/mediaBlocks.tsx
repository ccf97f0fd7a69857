/*
 * Shows the parts of the media banner and the tile rows with made-up data. Each entry of posters
 * is laid over a picture in a Specimen, and each entry of rows is a set of props for one
 * HorizontalScroll over the same items. Everything is built once when the module loads and
 * rendered inside one ScreenContextProvider.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { BannerLiveCountdown } from '~/blocks/components/MediaBannerBlock/BannerLiveCountdown';
import { BannerLiveTag } from '~/blocks/components/MediaBannerBlock/BannerLiveTag';
import { BannerPlayButtons } from '~/blocks/components/MediaBannerBlock/BannerPlayButtons';
import { MediaBannerBlock } from '~/blocks/components/MediaBannerBlock/MediaBannerBlock';
import { ImageIndicator } from '~/kit/images/ImageIndicator';
import { ScreenContextProvider } from '~/kit/sizes/ScreenContext';
import { HorizontalScroll } from '~/kit/tiles/HorizontalScroll';
import { ProgressBand } from '~/kit/tiles/ProgressBand';
import type { TileItem } from '~/kit/tiles/TileItem';
import { KitRadius, KitSpacing } from '~/kit/tokens';
import { createImageUrl } from '~/kit/utilities/images';

import { Specimen } from '../Specimen';

/**
 * Counts from the moment the module loads, not from each render. For example, 186_000 seconds are
 * 2 days, 3 hours and 40 minutes ahead, and -8 gives a time that has already passed.
 */
const soon = (seconds: number) => new Date(Date.now() + seconds * 1000).toISOString();
const buttons = { onPlay() {}, onResume() {} };
/**
 * In milliseconds. 15 of 75 minutes is 900_000 of 4_500_000, which is the 20 percent given to
 * ProgressBand below.
 */
const minute = 60_000;

const posters: Record<string, ReactNode> = {
  'Starts in two days': <BannerLiveCountdown untilDate={soon(186_000)} />,
  'Starts in seconds': <BannerLiveCountdown untilDate={soon(8)} />,
  'Should have started': <BannerLiveCountdown untilDate={soon(-8)} />,
  Live: (
    <>
      <BannerLiveTag />
      <BannerPlayButtons {...buttons} />
    </>
  ),
  'Played for 15 minutes': (
    <>
      <BannerPlayButtons {...buttons} progress={15 * minute} duration={75 * minute} />
      <ProgressBand percentage={20} duration={75 * minute} />
    </>
  ),
};

/**
 * Pictures are numbered by position from 1, so 'Faith' gets number 5. The empty fourth item has no
 * title and thus gets no picture either. In the first item, 40 percent of 6_200_000 ms leaves
 * 3_720_000 ms, the 1 hr 2 min of its subtitle.
 */
const items: TileItem[] = [
  { title: 'Walking on water', subtitle: '1 hr 2 min left', percentage: 40, duration: 6_200_000 },
  { title: 'What the disciples learned while they waited for the wind', subtitle: '0 sec left' },
  { title: 'Harvest' },
  {},
  { title: 'Faith', subtitle: 'Hebrews 11' },
].map((item, index) => ({ ...item, image: item.title && createImageUrl(index + 1) }));

const rows = {
  'With a link to more': {},
  'Two tiles in each column': { numRows: 2, showViewMore: false },
  Avatars: { isAvatar: true },
  'Without pictures': { noImage: true },
};

export default function MediaBlocksPage() {
  return (
    <ScreenContextProvider>
      <MediaBannerBlock posterImageUrl={createImageUrl(3)} vibrantColor="#2f8f8b" />
      {Object.entries(posters).map(([title, content]) => (
        <Specimen key={title} title={title}>
          <View style={styles.poster}>
            <ImageIndicator
              image={createImageUrl(title)}
              imageWidth={354}
              imageHeight={202}
              style={StyleSheet.absoluteFill}
            />
            {content}
          </View>
        </Specimen>
      ))}
      {Object.entries(rows).map(([title, row]) => (
        <HorizontalScroll
          key={title}
          data={items}
          onItemPressed={() => {}}
          onTitlePressed={() => {}}
          firstItemPadding={KitSpacing.l}
          title={title}
          {...row}
        />
      ))}
    </ScreenContextProvider>
  );
}

/**
 * The ratio matches the 354 by 202 picture closely, and overflow clips that absolutely placed
 * picture to the rounded corners.
 */
const styles = StyleSheet.create({
  poster: { width: '100%', aspectRatio: 1.75, borderRadius: KitRadius.m, overflow: 'hidden' },
});
