/** The error code that screens show when there was no response. */
export const GATEWAY_TIMEOUT = 504;

/** The variants of a picture that `parseImageUrl` can request. */
export enum ImageServiceType {
  ImageJpeg,
  ImagePng,
  BlurJpeg,
  BlurPng,
  Metadata,
  WhitePng,
}

type ValueOf<Table> = Table[keyof Table];

export const ItemAlignment = { Start: 'start', End: 'end', Center: 'center' } as const;
export type ItemAlignment = ValueOf<typeof ItemAlignment>;

/** Where an item shows its title and subtitle: below its picture, over it, or not at all. */
export const ItemTextPosition = { Below: 'below', Overlay: 'overlay', None: 'none' } as const;
export type ItemTextPosition = ValueOf<typeof ItemTextPosition>;

/** Size of the dates and ranks that are shown over pictures. */
export const IndicatorSize = {
  Small: 'small',
  Medium: 'medium',
  Large: 'large',
  ExtraLarge: 'xl',
} as const;
export type IndicatorSize = ValueOf<typeof IndicatorSize>;

/** The names of corner radii in pages from the server. */
export const RadiusStyle = {
  Small: 'small',
  Medium: 'medium',
  Large: 'large',
  ExtraLarge: 'xl',
  Circle: 'circle',
  None: 'none',
} as const;
export type RadiusStyle = ValueOf<typeof RadiusStyle>;

/** Values of an action's `nativeEventKey`, which names the list or menu to open. */
export const NATIVE_EVENT_KEY = {
  CONTINUE_PLAYING: 'continuePlaying',
  ACCOUNT_MENU: 'accountMenu',
  LIST_MEDIA_SERIES: 'listMediaSeries',
  LIST_MEDIA_ITEMS_PER_SERIES: 'listMediaItemsPerSeries',
} as const;

/** Storage keys of callouts that are shown once. Append the event's id to the second one. */
export const CALLOUT_KEY = {
  ACCOUNT_MENU_BUTTON: 'account-avatar-callout',
  ACCOUNT_MENU_BUTTON_PRECHECK_CALLOUT: 'precheck-callout',
} as const;

/** Whether playback records come from the response cache or from the network. */
export const CONTEXT_TYPES = { NETWORK: 'network', CACHE: 'cache' } as const;
export type ContextType = ValueOf<typeof CONTEXT_TYPES>;
