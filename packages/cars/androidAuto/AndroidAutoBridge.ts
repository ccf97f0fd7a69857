import { NativeModules } from 'react-native';

/** A media item, or a node of the browse tree, as the shell passes it to the car. */
export interface AndroidMediaItem {
  mediaId: string;
  title?: string;
  subtitle?: string;
  playable?: boolean;
  iconUri?: string;
  mediaUri?: string;
  /** From 0 to 1. */
  playbackProgress?: number;
  /** How the car draws the children of a node. */
  childrenBrowsableContentStyle?: string;
}

/** The operations of the shell's media service for Android Auto. */
export interface AndroidAuto {
  AndroidAutoContentStyle: { List: number };
  setBrowseTreeChildren(parentMediaId: string, items: AndroidMediaItem[]): Promise<void>;
  setSearchResult(items: AndroidMediaItem[]): Promise<void>;
  /** The code -1 without a message removes the error that the car shows. */
  setErrorMessage(code: number, message?: string): Promise<void>;
}

/** Undefined where there is no Android Auto. */
export const AndroidAutoBridge: AndroidAuto | undefined =
  NativeModules.AndroidAutoBridge ?? undefined;
