/*
 * Turns a page's props into the one context value that its blocks and views read. The feed
 * supplies the content and the functions that reload it, and the bar deltas say how much of the
 * page the shell covers. The views report measured heights back through setters in the same
 * context, and these heights decide whether the last block extends to the bottom. Shell events end
 * in the same feed functions as a user's refresh.
 */
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Platform } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { addNativeListener } from '~/kit/nativeEvents';
import { dismissHostedModal, setTopBarStyle } from '~/kit/NativeHelpers';
import { type NativeTopBarStyle, PresentationStyle } from '~/kit/ShellAction';
import { useShellContext } from '~/kit/ShellContext';

import { dispatchActionOn } from './actions';
import { BlockPageContext, type BlockPageContextValue, type RenderBlock } from './BlockPageContext';
import { getInsetStyle } from './insets';
import { useBarDeltas, useTopBar } from './useBars';
import { type FeedProps, useFeed } from './useFeed';

/** The props of a page. */
export interface BlockPageProps
  extends
    FeedProps,
    Partial<
      Pick<
        BlockPageContextValue,
        | 'addressRequired'
        | 'animationEnabled'
        | 'clientBrandColor'
        | 'guestToken'
        | 'includeCloseButton'
        | 'includeLogoutButton'
        | 'largeSaveButtonEnabled'
        | 'onDismiss'
      >
    > {
  /** The shell's id of the screen. */
  componentId?: string;
  presentationStyle?: PresentationStyle;
  topBarStyle?: NativeTopBarStyle;
  /** Leaves out the paddings for bars, as a page inside another one needs. */
  suppressSystemInsets?: boolean;
}

/** How far backgrounds extend beyond the page. On iOS, users can pull the page beyond its ends. */
const overscrollHeight = Platform.OS === 'ios' ? 400 : undefined;

/** Loads a page, listens to the shell's events, and provides the page's context. */
export function BlockPageContextProvider(props: {
  props: BlockPageProps;
  renderBlock: RenderBlock;
  children?: ReactNode;
}) {
  // These fallbacks belong to each page separately: a nested page that passes no
  // `animationEnabled` gets true, whatever the outer page uses.
  const {
    authProviderId,
    componentId,
    presentationStyle,
    topBarStyle,
    suppressSystemInsets = false,
    addressRequired = false,
    animationEnabled = true,
    clientBrandColor,
    guestToken,
    includeCloseButton = true,
    includeLogoutButton = true,
    largeSaveButtonEnabled = false,
    onDismiss = dismissHostedModal,
  } = props.props;
  const { appKey } = useShellContext().app;
  const feed = useFeed(props.props);
  const { refresh, stopRefreshing, replace, reloadWithInitialContent } = feed;
  const deltas = useBarDeltas({ topBarStyle, presentationStyle });
  // Until the bar deltas are known the page counts as absent, so `blocksData` is empty and no
  // block is laid out with insets that lack them.
  const page = deltas && feed.page;
  useTopBar(topBarStyle, page?.title);
  useShellEvents(feed, componentId);

  const [isBlockPageEdited, setIsBlockPageEdited] = useState(false);
  const [isBlockPageLoading, setIsBlockPageLoading] = useState(false);
  // A ref, so a form can swap its save function without rendering the page again. Until a form
  // sets it, calling it does nothing.
  const submitActionRef = useRef(() => {});

  const insets = useSafeAreaInsets();
  const [contentHeight, setContentHeight] = useState(0);
  const [viewportHeight, setViewportHeight] = useState(0);
  // a card is never higher than its content
  const isCard = presentationStyle === PresentationStyle.KitModal;
  const coveredHeight = insets.bottom + (deltas?.bottom ?? 0);
  // With a viewport of 800 and 84 covered at the bottom, content of 716 or more fills the page and
  // 700 doesn't. Both heights start at 0, and without the first check 0 >= 0 - 84 would count an
  // unmeasured page as filled. Cards don't report their heights, so they are decided by `isCard`
  // alone.
  const isFilled = isCard || (contentHeight > 0 && contentHeight >= viewportHeight - coveredHeight);
  const blocksData = page?.blocks ?? [];
  // This is -1 for an empty page, which no block's index equals.
  const lastIndex = blocksData.length - 1;
  const align = page?.align;

  const value: BlockPageContextValue = {
    addressRequired,
    align,
    animationEnabled,
    appKey,
    authProviderId,
    blockPageDeltaInsetTop: deltas?.top ?? 0,
    blockPageDeltaInsetBottom: deltas?.bottom ?? 0,
    blocksData,
    clientBrandColor,
    contentData: feed.contentData,
    guestToken,
    includeCloseButton,
    includeLogoutButton,
    isBlockPageEdited,
    isBlockPageLoading,
    isBlockPageFetching: feed.isLoading,
    isBlockPageRefreshing: feed.isRefreshing,
    isBlockPageReplacing: feed.isReplacing,
    largeSaveButtonEnabled,
    blockPageUrl: feed.url,
    shownPageUrl: feed.shownUrl,
    topBarStyle,
    renderBlock: props.renderBlock,
    dispatchAction: dispatchActionOn({ refresh, replace, reloadWithInitialContent }),
    onDismiss,
    refreshBlockPage: refresh,
    setCurrentTopBarStyle: style => setTopBarStyle(style, false, true),
    setIsBlockPageEdited,
    setIsBlockPageLoading,
    // Not a plain setter: true starts a refresh and false stops one, so the flag that blocks read
    // stays the feed's own.
    setIsBlockPageRefreshing: isRefreshing => (isRefreshing ? refresh() : stopRefreshing()),
    submitActionRef,
    // The list also asks for block 0 to place its refresh spinner, even while there are no blocks,
    // so this must work before the deltas are known.
    getInsetStyleForBlock: index =>
      suppressSystemInsets
        ? {}
        : getInsetStyle(index, {
            insets,
            deltas: deltas ?? { top: 0, bottom: 0 },
            topBarStyle,
            presentationStyle,
            align,
            lastIndex,
            isFilled,
          }),
    // Only the ends of the page extend. Of three blocks on iOS, block 0 gets 400 at the top and
    // block 2 gets 400 at the bottom if the page is filled. A single block can get both.
    getBlockExtensions: index => ({
      extendTop: index === 0 ? overscrollHeight : undefined,
      extendBottom: index === lastIndex && isFilled ? overscrollHeight : undefined,
    }),
    setContentHeight,
    setViewportHeight,
  };
  return <BlockPageContext value={value}>{props.children}</BlockPageContext>;
}

/** Reloads the page on events of the shell. */
function useShellEvents(feed: ReturnType<typeof useFeed>, componentId?: string) {
  // Effect events call the feed functions of the latest render, so the subscriptions below needn't
  // be renewed whenever the feed changes.
  const refresh = useEffectEvent(feed.refresh);
  const reloadWithInitialContent = useEffectEvent(feed.reloadWithInitialContent);
  const failAsUnauthorized = useEffectEvent(() => feed.fail(401));

  useEffect(() => {
    const unsubscribers = [
      addNativeListener('AuthorizationError', () => failAsUnauthorized()),
      addNativeListener('NotifyAppUserSettingsUpdated', () => refresh()),
      addNativeListener('Reload', event => {
        // Reloads are addressed to one screen, so a page without a `componentId` ignores them. The
        // two events above carry no such check and reach every mounted page.
        if (!componentId || event.componentId !== componentId) return;
        if (event.needsReloadInitialContent) reloadWithInitialContent();
        else refresh();
      }),
    ];
    return () => unsubscribers.forEach(unsubscribe => unsubscribe());
  }, [componentId]);
}
