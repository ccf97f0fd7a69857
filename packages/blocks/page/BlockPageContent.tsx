import { LinearGradient } from 'expo-linear-gradient';
import { useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollViewProps,
  StyleSheet,
} from 'react-native';

import { KeyboardAwareScrollView } from '~/kit/forms/KeyboardAwareScrollView';
import { useIsDue } from '~/kit/hooks/useIsDue';
import { KitList } from '~/kit/lists/KitList';
import { KitRefreshControl } from '~/kit/lists/KitRefreshControl';
import { StartLoader } from '~/kit/loader/StartStates';
import type { LeftNavType } from '~/kit/navigation/LeftNavButton';
import { NativeTopBarStyle, PresentationStyle } from '~/kit/ShellAction';
import { ScreenContextProvider, type ScreenContextValue } from '~/kit/sizes/ScreenContext';
import { KitColors } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import type { BlockData } from '../BlockData';
import { holdsInput, keysOf } from '../blockTypes';
import { areWordsShown } from '../firstWords/areWordsShown';
import { useBlockPageContext } from './BlockPageContext';
import { PageBlock } from './PageBlock';
import { PageButtons } from './PageButtons';
import { updateOnScrollTopBarStyle } from './topBarStyle';
import { TopShade } from './TopShade';

export interface BlockPageContentProps {
  topBarStyle?: NativeTopBarStyle;
  /** The style of the top bar after the user has scrolled down. */
  onScrollTopBarStyle?: NativeTopBarStyle;
  presentationStyle?: PresentationStyle;
  leftNavButtonStyle?: LeftNavType;
  pageGradientEnabled?: boolean;
  /** The size of the page, if it is known before the first layout. */
  initialBlockPageContextState?: ScreenContextValue;
}

const { N0, N50, N300 } = KitColors;

/** Shows the blocks of a page, and a loader until there are any. */
export function BlockPageContent({
  topBarStyle,
  onScrollTopBarStyle,
  presentationStyle,
  leftNavButtonStyle,
  pageGradientEnabled,
  initialBlockPageContextState,
}: BlockPageContentProps) {
  const colors = useSchemeColors();
  const { blocksData, blockPageUrl, contentData } = useBlockPageContext();
  const isLoading = blockPageUrl && !contentData && !blocksData.length;
  const isLate = useIsDue(300);
  const isCard = presentationStyle === PresentationStyle.KitModal;
  return (
    <ScreenContextProvider
      style={[isCard ? styles.card : styles.fill, { backgroundColor: colors.background }]}
      initialState={initialBlockPageContextState}>
      {pageGradientEnabled && <LinearGradient colors={[N0, N50]} style={StyleSheet.absoluteFill} />}
      {topBarStyle === NativeTopBarStyle.Hidden && (
        <PageButtons leftNavButtonStyle={leftNavButtonStyle} />
      )}
      {isLoading ? (
        <>
          <StartLoader isDue={isLate} />
          {isLate && <TopShade />}
        </>
      ) : (
        <BlockList
          isAwaited={isLate}
          topBarStyle={topBarStyle}
          onScrollTopBarStyle={onScrollTopBarStyle}
          isCard={isCard}
        />
      )}
    </ScreenContextProvider>
  );
}

interface BlockListProps extends Pick<
  BlockPageContentProps,
  'topBarStyle' | 'onScrollTopBarStyle'
> {
  isCard: boolean;
  /** The page took so long to load that there was a loader. */
  isAwaited: boolean;
}

function BlockList({ topBarStyle, onScrollTopBarStyle, isCard, isAwaited }: BlockListProps) {
  const page = useBlockPageContext();
  const isRenewing = page.isBlockPageRefreshing || page.isBlockPageReplacing;
  // blocks that are there at once don't fade in
  const [isAppearing] = useState(isAwaited && !areWordsShown());
  const shownStyle = useRef(topBarStyle);
  const keys = keysOf(page.blocksData);
  const lastInput = page.blocksData.findLastIndex(holdsInput);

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
      keyExtractor={(_, index) => keys[index]}
      renderItem={({ item, index }) => <PageBlock block={item} index={index} />}
      align={page.align}
      animationEnabled={isAppearing && page.animationEnabled}
      keyboardShouldPersistTaps="handled"
      refreshControl={
        page.blockPageUrl ? (
          <KitRefreshControl
            onRefresh={page.refreshBlockPage}
            // an error page has a loader in its own button
            refreshing={isRenewing && Boolean(page.contentData)}
            tintColor={N300}
            colors={[N300]}
            progressViewOffset={Number(page.getInsetStyleForBlock(0).paddingTop) || 0}
          />
        ) : undefined
      }
      {...(lastInput >= 0 && { renderScrollComponent })}
      // 5 fill about one screen: the others render after that. A list unmounts blocks that are far away,
      // but never the initial ones, so people don't lose what they have typed
      initialNumToRender={Math.max(5, lastInput + 1)}
      onScroll={followScroll}
      scrollEventThrottle={5}
      onContentSizeChange={isCard ? undefined : (_, height) => page.setContentHeight(height)}
      onLayout={
        isCard ? undefined : event => page.setViewportHeight(event.nativeEvent.layout.height)
      }
    />
  );
}

/** Keeps the focused field above the keyboard of a phone. */
const renderScrollComponent = (props: ScrollViewProps) => <KeyboardAwareScrollView {...props} />;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // as high as the content, but not higher than the card, so that the content scrolls
  card: { flexShrink: 1 },
});
