import { createContext, type ReactNode, type RefObject, useContext } from 'react';

import type { dispatch } from '~/kit/dispatch';
import type { NativeTopBarStyle, ShellAction } from '~/kit/ShellAction';

import type { BlockData, BlockPageFeed, BlockProps, InsetStyle } from '../BlockData';

/** Renders a block, or nothing for an unknown type. `properties` are its data and `BlockProps`. */
export type RenderBlock = (block: BlockData, properties?: Record<string, unknown>) => ReactNode;

/** What a page provides to its blocks and its own views. */
export interface BlockPageContextValue {
  addressRequired: boolean;
  align?: string;
  animationEnabled: boolean;
  appKey?: string;
  authProviderId?: string;
  /** How far the shell's bars cover the page, in addition to the safe area insets. */
  blockPageDeltaInsetTop: number;
  blockPageDeltaInsetBottom: number;
  blocksData: readonly BlockData[];
  clientBrandColor?: string;
  contentData?: BlockPageFeed;
  guestToken?: string;
  includeCloseButton: boolean;
  includeLogoutButton: boolean;
  /** A form on the page has unsaved changes. */
  isBlockPageEdited: boolean;
  /** A form on the page is being saved. */
  isBlockPageLoading: boolean;
  /** The page is loading, for the first time or again. */
  isBlockPageFetching: boolean;
  isBlockPageRefreshing: boolean;
  /** Another page is loading, which will replace this one. */
  isBlockPageReplacing: boolean;
  /** Forms show their own save button. Otherwise the page has one at its top. */
  largeSaveButtonEnabled: boolean;
  blockPageUrl?: string;
  /** The URL of the page on the screen, while the one at `blockPageUrl` is still loading. */
  shownPageUrl?: string;
  /** The style of the shell's top bar before the user scrolls. */
  topBarStyle?: NativeTopBarStyle;
  renderBlock: RenderBlock;
  /**
   * Blocks call this with their `action` when they are pressed. Actions that reload or replace the
   * page are handled here, the others by `~/kit/dispatch`. Never rejects. `onDownload` receives the
   * state of downloads that the action starts.
   */
  dispatchAction(action?: ShellAction, onDownload?: Parameters<typeof dispatch>[1]): Promise<void>;
  /** Closes the page. */
  onDismiss?(): void;
  refreshBlockPage(): void;
  setCurrentTopBarStyle(style: NativeTopBarStyle): void;
  setIsBlockPageEdited(isEdited: boolean): void;
  setIsBlockPageLoading(isLoading: boolean): void;
  setIsBlockPageRefreshing(isRefreshing: boolean): void;
  /** The page's form sets the function that saves it. */
  submitActionRef: RefObject<() => void>;
  getInsetStyleForBlock(index: number): InsetStyle;
  getBlockExtensions(index: number): Pick<BlockProps, 'extendTop' | 'extendBottom'>;
  setContentHeight(height: number): void;
  setViewportHeight(height: number): void;
}

const doNothing = () => {};

/** Blocks also render outside a page, but their presses have no effect there. */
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
  isBlockPageFetching: false,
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

/** The page that contains the block. */
export const useBlockPageContext = () => useContext(BlockPageContext);
