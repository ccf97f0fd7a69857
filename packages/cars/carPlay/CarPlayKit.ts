import { NativeModules } from 'react-native';

import { createNativeListener } from '~/kit/nativeEvents';

/** The screens of a car with CarPlay. The car draws them, so they consist of data alone. */

export interface CarListItem {
  id: string;
  text: string;
  detailText?: string;
  /** A URL, or the name of one of the system's images. */
  image?: string;
  showsDisclosureIndicator?: boolean;
  isPlaying?: boolean;
  /** From 0 to 1. */
  playbackProgress?: number;
}

export interface CarListTemplate {
  type: 'list';
  id: string;
  title: string;
  tabTitle?: string;
  tabSystemImageName?: string;
  /** Shown while there are no items. */
  emptyViewTitle: string;
  emptyViewSubtitle: string;
  items: CarListItem[];
}

export interface CarTabBarTemplate {
  type: 'tabBar';
  id: string;
  templates: CarListTemplate[];
}

export interface CarNowPlayingTemplate {
  type: 'nowPlaying';
  id: string;
}

export type CarTemplate = CarListTemplate | CarTabBarTemplate | CarNowPlayingTemplate;

/** The operations of CarPlay that we use. The native app provides them. */
export interface CarPlayKit {
  getConnectionState(callback: (isConnected: boolean) => void): void;
  setRootTemplate(template: CarTemplate): void;
  pushTemplate(template: CarTemplate): void;
  popTemplate(): void;
  getTopTemplateId(callback: (id: string) => void): void;
  updateList(
    templateId: string,
    changes: Partial<Pick<CarListTemplate, 'emptyViewSubtitle' | 'items'>>,
  ): void;
  updateListItem(
    templateId: string,
    index: number,
    changes: Pick<CarListItem, 'isPlaying' | 'playbackProgress'>,
  ): void;
  /** The width and height of an item's image, in pixels of the car's screen. */
  getListItemImageSize(callback: (size: number) => void): void;
}

export interface CarPlayEvents {
  CarPlayConnectionChanged: { isConnected: boolean };
  CarPlayItemSelected: { templateId: string; index: number };
  /** The driver has left a template with the back button. */
  CarPlayTemplateClosed: { templateId: string };
}

/** Undefined where there is no CarPlay. */
export const carPlayKit: CarPlayKit | undefined = NativeModules.CarPlayKit ?? undefined;

/** Listens to an event of the car. Returns a function that stops it. */
export const onCarPlay = createNativeListener<CarPlayEvents>(carPlayKit);
