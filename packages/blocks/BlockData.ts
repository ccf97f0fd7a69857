import type { ViewStyle } from 'react-native';

import type { NativeTopBarStyle, PresentationStyle, ShellAction } from '~/kit/ShellAction';
import type { SpacingType } from '~/kit/sizes/ScreenContext';

/** The types of blocks that a page may hold. `registerBlock` tells what draws each. */
export const ComponentType = {
  Account: 'account',
  ActionRow: 'actionRow',
  Avatar: 'avatar',
  AvatarRow: 'avatarRow',
  Button: 'button',
  Browser: 'browser',
  CircleButtonRow: 'circleButtonRow',
  CopyrightLogo: 'copyrightLogo',
  ContinuePlaying: 'continuePlaying',
  Error: 'error',
  Frame: 'frame',
  Giving: 'giving',
  Icon: 'icon',
  IconRow: 'iconRow',
  Image: 'image',
  Input: 'input',
  List: 'list',
  Lottie: 'lottie',
  MediaBanner: 'mediaBanner',
  Schedule: 'schedule',
  Section: 'section',
  Text: 'text',
  PreCheck: 'pre-check',
} as const;
export type ComponentType = (typeof ComponentType)[keyof typeof ComponentType];

/** How a list block lays out its items. */
export const ListBlockStyle = { Rows: 'rows', Grid: 'grid' } as const;
export type ListBlockStyle = (typeof ListBlockStyle)[keyof typeof ListBlockStyle];

/** One block of a page. `props` are the block's own, as the server writes them: trust none of them. */
export interface BlockData {
  type: ComponentType;
  props?: Record<string, any>;
}

/** A page as the server composes it. Feeds are never changed in place. */
export interface BlockPageFeed {
  handler?: 'blockPage';
  presentationStyle?: PresentationStyle;
  topBarStyle?: NativeTopBarStyle;
  theme?: 'light' | 'dark';
  title?: string;
  /** "center" centres the blocks while they are lower than the page. */
  align?: string;
  blocks: BlockData[];
}

export type InsetStyle = Pick<
  ViewStyle,
  'paddingTop' | 'paddingBottom' | 'paddingLeft' | 'paddingRight'
>;

/** What most blocks read from their data. */
export interface BlockFields {
  /** Outer margins above and below. */
  topSpacing?: SpacingType;
  bottomSpacing?: SpacingType;
  /** Takes the place of the screen's margins: `useScreenContext({ fixedSpacingType: horizontalSpacing })`. */
  horizontalSpacing?: SpacingType;
  /** For the page's `dispatchAction`, when the block is pressed. */
  action?: ShellAction;
}

/** What every block gets from its page, beside its own data. */
export interface BlockProps extends BlockFields {
  /** Where the block stands, from 0. */
  index?: number;
  /** Keeps the block clear of bars and rounded corners. Belongs to its outermost view. */
  insetStyle?: InsetStyle;
  /** How far the block's background reaches beyond its edges, so that no gap shows when people pull. */
  extendTop?: number;
  extendBottom?: number;
  guestToken?: string;
}
