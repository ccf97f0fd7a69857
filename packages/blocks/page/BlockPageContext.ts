import { createContext, type ReactNode, type RefObject, useContext } from 'react';

import type { dispatch } from '~/kit/dispatch';
import type { NativeTopBarStyle, ShellAction } from '~/kit/ShellAction';

import type { BlockData, BlockPageFeed, BlockProps, InsetStyle } from '../BlockData';

/** Draws a block, or nothing for a type that nobody knows. `properties` are its data with what its page adds. */
export type RenderBlock = (block: BlockData, properties?: Record<string, unknown>) => ReactNode;

/** What a page tells its blocks and its own views. */
export interface BlockPageContextValue {
  addressRequired: boolean;
  align?: string;
  animationEnabled: boolean;
  appKey?: string;
  authProviderId?: string;
  /** Heights of the shell's bars that the safe area doesn't know of. */
  blockPageDeltaInsetTop: number;
  blockPageDeltaInsetBottom: number;
  blocksData: readonly BlockData[];
  clientBrandColor?: string;
  contentData?: BlockPageFeed;
  guestToken?: string;
  includeCloseButton: boolean;
  includeLogoutButton: boolean;
  /** A form of the page holds changes. */
  isBlockPageEdited: boolean;
  /** A form of the page is being saved. */
  isBlockPageLoading: boolean;
  isBlockPageRefreshing: boolean;
  /** Another page is about to take the place of this one. */
  isBlockPageReplacing: boolean;
  /** Forms show a save button of their own. */
  largeSaveButtonEnabled: boolean;
  blockPageUrl?: string;
  renderBlock: RenderBlock;
  /**
   * What a block calls with its `action` when it is pressed. Does what concerns the page, and hands
   * on the rest. Never fails. `onDownload` hears of the downloads that the action starts.
   */
  dispatchAction(action?: ShellAction, onDownload?: Parameters<typeof dispatch>[1]): Promise<void>;
  /** Closes the page. */
  onDismiss?(): void;
  refreshBlockPage(): void;
  setCurrentTopBarStyle(style: NativeTopBarStyle): void;
  setIsBlockPageEdited(isEdited: boolean): void;
  setIsBlockPageLoading(isLoading: boolean): void;
  setIsBlockPageRefreshing(isRefreshing: boolean): void;
  /** Holds how the page's form is saved. */
  submitActionRef: RefObject<() => void>;
  getInsetStyleForBlock(index: number): InsetStyle;
  getBlockExtensions(index: number): Pick<BlockProps, 'extendTop' | 'extendBottom'>;
  setContentHeight(height: number): void;
  setViewportHeight(height: number): void;
}

const doNothing = () => {};

/** Outside every page a block draws, and its presses do nothing. */
export const BlockPageContext = createContext<BlockPageContextValue>({
  addressRequired: false,
  animationEnabled: false,
  blockPageDeltaInsetTop: 0,
  blockPageDeltaInsetBottom: 0,
  blocksData: [],
  includeCloseButton: true,
  includeLogoutButton: true,
  isBlockPageEdited: false,
  isBlockPageLoading: false,
  isBlockPageRefreshing: false,
  isBlockPageReplacing: false,
  largeSaveButtonEnabled: false,
  renderBlock: () => null,
  dispatchAction: async () => {},
  refreshBlockPage: doNothing,
  setCurrentTopBarStyle: doNothing,
  setIsBlockPageEdited: doNothing,
  setIsBlockPageLoading: doNothing,
  setIsBlockPageRefreshing: doNothing,
  submitActionRef: { current: doNothing },
  getInsetStyleForBlock: () => ({}),
  getBlockExtensions: () => ({}),
  setContentHeight: doNothing,
  setViewportHeight: doNothing,
});

/** The page in which a block stands. */
export const useBlockPageContext = () => useContext(BlockPageContext);
