import { hostPlatform } from '../host';
import drawings from './drawings.json';

/** Made by `scripts/icons.ts`. The icon's colour fills every shape that has none of its own. */
export interface IconDrawing {
  /** 24 by 24 when absent. Empty: the drawing keeps its own size, whatever the size of the icon. */
  viewBox?: string;
  /** A payment card has none: `CardCanvas` knows them. */
  shapes?: string;
}

export type IconName = keyof typeof drawings;

export const KitIconTable: Record<IconName, IconDrawing> = {
  ...drawings,
  // Android has a sign of its own for sharing
  share: hostPlatform === 'android' ? drawings['share-android'] : drawings.share,
};

export const IconList = Object.keys(KitIconTable) as IconName[];
