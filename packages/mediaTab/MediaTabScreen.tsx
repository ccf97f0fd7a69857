/*
 * Loads the church's rows, the recently added media and the upcoming live stream, then shows one
 * item in the header above the rows. The loads depend on each other: the rows tell whether live
 * streams are enabled, and the live result decides whether a recent item may take the header.
 * Scrolling runs separately from this and only drives the style of the shell's top bar.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { updateOnScrollTopBarStyle } from '~/blocks/page/topBarStyle';
import { LoadStatus } from '~/kit/KitComponents';
import { setTopBarStyle } from '~/kit/NativeHelpers';
import { useScreenVisibility } from '~/kit/ScreenVisibility';
import type { NativeTopBarStyle } from '~/kit/ShellAction';
import { SizeClassV2, useSizeClass } from '~/kit/sizes/SizeClass';
import { IMAGE_WIDTH } from '~/kit/tiles/HorizontalScroll';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { MediaTabHeader } from './header/MediaTabHeader';
import { EMobileTabRowContextType } from './listRows';
import { useRecentlyAdded, useRows, useUpcomingLive } from './loads';
import { MediaTabRow, useSilhouetteLogo } from './rows';

export interface MediaTabScreenProps {
  /** The church's list of rows. */
  listId: string;
  /**
   * Also the initial style. Without it the bar is left alone until scrolling yields a style.
   */
  topBarStyle?: NativeTopBarStyle;
  /** The style of the top bar once the user has scrolled down. */
  onScrollTopBarStyle: NativeTopBarStyle;
}

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/**
 * Keeps the current style in state and returns the scroll handler that updates it. Scroll events
 * that yield the same style don't change the state, so the shell isn't called for each of them.
 */
function useScrollingTopBar({ topBarStyle, onScrollTopBarStyle }: MediaTabScreenProps) {
  const [style, setStyle] = useState(topBarStyle);
  const isVisible = useScreenVisibility();
  // Visibility is a dependency so that the style is applied again when the user comes back from
  // another screen.
  useEffect(() => {
    // the shell changes the bar of the screen in front
    if (style && isVisible) setTopBarStyle(style, false, true);
  }, [style, isVisible]);
  return (event: ScrollEvent) =>
    setStyle(updateOnScrollTopBarStyle(event, topBarStyle, onScrollTopBarStyle, style));
}

/** The media tab: its newest item, then the rows that the church has chosen. */
export function MediaTabScreen(props: MediaTabScreenProps) {
  const onScroll = useScrollingTopBar(props);
  const { sizeClassV2 } = useSizeClass();
  const { bottom } = useSafeAreaInsets();
  const silhouetteLogoImage = useSilhouetteLogo();

  const rows = useRows(props.listId);
  const recent = useRecentlyAdded();
  const header = rows.data
    ?.map(row => row._embedded?.['mobile-tab-row-context'])
    .find(context => context?.type === EMobileTabRowContextType.HEADER);
  // Undefined while the rows are absent, so "not known yet" differs from false, which means that
  // no header row enables live streams.
  const live = useUpcomingLive(rows.data && Boolean(header?.live_enabled));
  // A stream wins over a recent item. While the stream is pending the item stays undefined, so the
  // header doesn't show a recent item and then swap it for the stream.
  const item = live.stream ?? (live.isPending ? undefined : recent.data?.[0]);

  // Rows or an item alone are enough to draw the page. The status takes its state from the rows,
  // but its reload restarts all three loads, because the header's item may come from the other
  // two.
  if (!rows.data && !item) {
    const reload = () => {
      for (const load of [rows, recent, live]) load.reload();
    };
    return (
      <View style={[styles.screen, styles.centred]}>
        <LoadStatus load={{ ...rows, reload }} />
      </View>
    );
  }

  // The comparison relies on the size classes being ordered. From XL up, the column is capped at
  // 960 and gets the gradient at its right edge.
  const isWide = sizeClassV2 >= SizeClassV2.XL;
  return (
    <ScrollView
      onScroll={onScroll}
      scrollEventThrottle={16}
      style={styles.screen}
      contentContainerStyle={[styles.content, { paddingBottom: bottom + KitSpacing.xl }]}>
      <MediaTabHeader item={item} silhouetteLogoImage={silhouetteLogoImage} />
      <View style={[styles.rows, isWide && styles.wideRows]}>
        {rows.data?.map((row, index) => (
          <MediaTabRow key={index} row={row} />
        ))}
        {isWide && (
          <LinearGradient
            colors={['#00000000', '#000000']}
            start={{ x: 0, y: 0 }}
            end={{ x: 1, y: 0 }}
            style={styles.edge}
          />
        )}
      </View>
    </ScrollView>
  );
}

/**
 * The edge lies over the tiles, so it must ignore touches or the tiles beneath it couldn't be
 * pressed.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: KitColors.N1000 },
  centred: { justifyContent: 'center' },
  content: { alignItems: 'center' },
  rows: { width: '100%', paddingTop: KitSpacing.l },
  wideRows: { maxWidth: 960 },
  // a gradient that fades out the tiles at the right edge of the column, from below the first title
  edge: {
    position: 'absolute',
    top: 60,
    right: 0,
    bottom: 0,
    width: IMAGE_WIDTH / 2,
    pointerEvents: 'none',
  },
});
