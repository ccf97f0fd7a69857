import type { ModuleCommand } from './ModuleCommand';

/** The styles of the shell's top bar. */
export const NativeTopBarStyle = {
  Default: 'default',
  Hidden: 'hidden',
  Transparent: 'transparent',
  TransparentOnDark: 'transparentOnDark',
  TransparentOnLight: 'transparentOnLight',
  Light: 'light',
  Dark: 'dark',
} as const;
export type NativeTopBarStyle = (typeof NativeTopBarStyle)[keyof typeof NativeTopBarStyle];

/** How the shell presents a screen that an action opens. */
export const PresentationStyle = {
  Default: 'default',
  Modal: 'modal',
  KitModal: 'kitModal',
} as const;
export type PresentationStyle = (typeof PresentationStyle)[keyof typeof PresentationStyle];

export const EActionHandlers = {
  App: 'app',
  Audio: 'audio',
  BlockPage: 'blockPage',
  InternalBrowser: 'internalBrowser',
  List: 'list',
  NativeShell: 'nativeShell',
  Video: 'video',
} as const;

/**
 * An action outside the current screen, such as playing a video or opening a page. `handler` names
 * the kind of action, and each kind uses some of the other fields. Pages get their actions from the
 * server and pass them to `dispatch` unchanged.
 */
export interface ShellAction {
  handler?: string;
  command?: string;
  url?: string;
  contentUrl?: string;
  style?: string;
  presentationStyle?: PresentationStyle;
  topBarStyle?: NativeTopBarStyle;
  theme?: 'light' | 'dark';
  authProviderId?: string;
  enableCache?: boolean;
  moduleCommand?: ModuleCommand;
  nativeEventKey?: string;
  positionMsec?: number;
  mode?: string;
  appkey?: string;
  appKey?: string;
  states?: Record<string, unknown>;
  domains?: string[];
  shareUrl?: string;
  shareBody?: string;
  address?: string;
  latitude?: number;
  longitude?: number;
  fallbackResource?: string;
  blocks?: unknown[];
  showBrowserControls?: boolean;
  appendDebuggingQueryParams?: boolean;
  filteredLoginAuthProviderIds?: string[];
  source?: string;
  updateUrl?: string;
  [field: string]: unknown;
}
