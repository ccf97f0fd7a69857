import type { ViewStyle } from 'react-native';

import type { NativeTopBarStyle, PresentationStyle, ShellAction } from '~/kit/ShellAction';
import type { SpacingType } from '~/kit/sizes/ScreenContext';

/** The types of blocks. `registerBlock` sets the component of each type. */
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

/** One block of a page. `props` come from the server: any of them may be missing or wrong. */
export interface BlockData {
  type: ComponentType;
  props?: Record<string, any>;
}

/** A page, as the server sends it. Never mutate it: several components share it. */
export interface BlockPageFeed {
  handler?: 'blockPage';
  presentationStyle?: PresentationStyle;
  topBarStyle?: NativeTopBarStyle;
  theme?: 'light' | 'dark';
  title?: string;
  /** "center" centres the blocks vertically if they don't fill the page. */
  align?: string;
  blocks: BlockData[];
}

export const isFeed = (body: any): body is BlockPageFeed => Array.isArray(body?.blocks);

export type InsetStyle = Pick<
  ViewStyle,
  'paddingTop' | 'paddingBottom' | 'paddingLeft' | 'paddingRight'
>;

/** Fields that most blocks have in their data. */
export interface BlockFields {
  /** Margins above and below the block. */
  topSpacing?: SpacingType;
  bottomSpacing?: SpacingType;
  /** Side margins. Pass it to `useScreenContext({ fixedSpacingType: horizontalSpacing })`. */
  horizontalSpacing?: SpacingType;
  /** Pass it to the page's `dispatchAction` when the block is pressed. */
  action?: ShellAction;
}

/** What every block gets from its page, in addition to its own data. */
export interface BlockProps extends BlockFields {
  /** The block's position on the page, from 0. */
  index?: number;
  /** Padding for bars and rounded corners of the screen. Set it on the block's outermost view. */
  insetStyle?: InsetStyle;
  /** How far the background extends beyond the block, so that pulling the page shows no gap. */
  extendTop?: number;
  extendBottom?: number;
  guestToken?: string;
}
