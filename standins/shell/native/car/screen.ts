/** What the screen of the car shows. Both kinds of cars are drawn in the same way. */
export interface CarScreen {
  title: string;
  canGoBack: boolean;
  /** The titles of the tabs, if there are any. */
  tabs: string[];
  tab: number;
  items: CarRow[];
  /** Shown while there are no items. */
  emptyTitle: string;
  emptyText: string;
  isNowPlaying: boolean;
}

export interface CarRow {
  title?: string;
  subtitle?: string;
  image?: string;
  hasChildren?: boolean;
  isPlaying?: boolean;
  /** From 0 to 1. */
  progress?: number;
}

/** What the driver can do with it. */
export interface CarControls {
  getScreen(): CarScreen;
  plugIn(): void;
  unplug(): void;
  press(index: number): void;
  back(): void;
  openTab(index: number): void;
  /** Missing in cars that can't search. */
  search?(query: string): void;
}

export const emptyScreen: CarScreen = {
  title: '',
  canGoBack: false,
  tabs: [],
  tab: 0,
  items: [],
  emptyTitle: '',
  emptyText: '',
  isNowPlaying: false,
};
