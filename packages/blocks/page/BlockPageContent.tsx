import { LinearGradient } from 'expo-linear-gradient';
import { useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet } from 'react-native';

import { StartLoader } from '~/app/StartStates';
import { useIsDue } from '~/kit/hooks/useIsDue';
import { KitList } from '~/kit/lists/KitList';
import { KitRefreshControl } from '~/kit/lists/KitRefreshControl';
import type { LeftNavType } from '~/kit/navigation/LeftNavButton';
import { NativeTopBarStyle, PresentationStyle } from '~/kit/ShellAction';
import { ScreenContextProvider, type ScreenContextValue } from '~/kit/sizes/ScreenContext';
import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors } from '~/kit/tokens';

import type { BlockData } from '../BlockData';
import { useBlockPageContext } from './BlockPageContext';
import { PageBlock } from './PageBlock';
import { PageButtons } from './PageButtons';
import { updateOnScrollTopBarStyle } from './topBarStyle';
import { TopShade } from './TopShade';

export interface BlockPageContentProps {
  topBarStyle?: NativeTopBarStyle;
  /** How the top bar looks once people have scrolled down. */
  onScrollTopBarStyle?: NativeTopBarStyle;
  presentationStyle?: PresentationStyle;
  leftNavButtonStyle?: LeftNavType;
  pageGradientEnabled?: boolean;
  /** The page's measures, where they are known before it shows. */
  initialBlockPageContextState?: ScreenContextValue;
}

const { N0, N50, N300, N1000 } = KitColors;

/** What people see of a page: its blocks, and a loader until there is something to show. */
export function BlockPageContent({
  topBarStyle,
  onScrollTopBarStyle,
  presentationStyle,
  leftNavButtonStyle,
  pageGradientEnabled,
  initialBlockPageContextState,
}: BlockPageContentProps) {
  const { colorForScheme } = useThemeContext();
  const { blocksData, blockPageUrl, contentData } = useBlockPageContext();
  const isLoading = blockPageUrl && !contentData && !blocksData.length;
  const isLate = useIsDue(300);
  const isCard = presentationStyle === PresentationStyle.KitModal;
  const backgroundColor = colorForScheme({ light: N0, dark: N1000 });
  return (
    <ScreenContextProvider
      style={[isCard ? styles.card : styles.fill, { backgroundColor }]}
      initialState={initialBlockPageContextState}>
      {pageGradientEnabled && <LinearGradient colors={[N0, N50]} style={StyleSheet.absoluteFill} />}
      {topBarStyle === NativeTopBarStyle.Hidden && (
        <PageButtons leftNavButtonStyle={leftNavButtonStyle} />
      )}
      {isLoading ? (
        <>
          <StartLoader />
          {isLate && <TopShade />}
        </>
      ) : (
        <BlockList isAwaited={isLate} {...{ topBarStyle, onScrollTopBarStyle, isCard }} />
      )}
    </ScreenContextProvider>
  );
}

interface BlockListProps extends Pick<
  BlockPageContentProps,
  'topBarStyle' | 'onScrollTopBarStyle'
> {
  isCard: boolean;
  /** People had to wait for the page. */
  isAwaited: boolean;
}

function BlockList({ topBarStyle, onScrollTopBarStyle, isCard, isAwaited }: BlockListProps) {
  const page = useBlockPageContext();
  const isRenewing = page.isBlockPageRefreshing || page.isBlockPageReplacing;
  // what comes at once doesn't fade in
  const [isAppearing] = useState(isAwaited);
  const shownStyle = useRef(topBarStyle);

  function followScroll(event: NativeSyntheticEvent<NativeScrollEvent>) {
    const style = updateOnScrollTopBarStyle(
      event,
      topBarStyle,
      onScrollTopBarStyle,
      shownStyle.current,
    );
    if (!style || style === shownStyle.current) return;
    shownStyle.current = style;
    page.setCurrentTopBarStyle(style);
  }

  return (
    <KitList<BlockData>
      data={page.blocksData}
      keyExtractor={(_, index) => `${index}`}
      renderItem={({ item, index }) => <PageBlock block={item} index={index} />}
      align={page.align}
      animationEnabled={isAppearing && page.animationEnabled}
      keyboardShouldPersistTaps="handled"
      refreshControl={
        page.blockPageUrl ? (
          <KitRefreshControl
            onRefresh={page.refreshBlockPage}
            // a page that says what went wrong shows in its own button that it tries again
            refreshing={isRenewing && Boolean(page.contentData)}
            tintColor={N300}
            colors={[N300]}
            progressViewOffset={Number(page.getInsetStyleForBlock(0).paddingTop) || 0}
          />
        ) : undefined
      }
      initialNumToRender={5} // about a screen: the rest follows once that shows
      onScroll={followScroll}
      scrollEventThrottle={5}
      onContentSizeChange={isCard ? undefined : (_, height) => page.setContentHeight(height)}
      onLayout={
        isCard ? undefined : event => page.setViewportHeight(event.nativeEvent.layout.height)
      }
    />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // as high as its content, and never higher than the card, so that it scrolls
  card: { flexShrink: 1 },
});
