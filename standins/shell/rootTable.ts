import type drawings from '../../packages/kit/icons/drawings.json';

/** What the stand-in phone and the journeys must know about a root. */
export interface RootRow {
  /** What people read in the tab bar and in the top bar. Default: the name of the root. */
  name?: string;
  icon?: keyof typeof drawings;
  /**
   * Where people find it: in the tab bar, behind "More", or there under "For developers". Other roots
   * open from a page, or from the root "Dev". The order is that of the table.
   */
  place?: 'tabs' | 'more' | 'developers';
  /** Launch properties that the shell always adds. */
  props?: object;
  /**
   * Launch properties for a start without an action, as from the tab bar or the workbench. `{feeds}`
   * stands for the URL of the feeds service.
   */
  example?: object;
  /**
   * "own": the root renders its own top bar, so the shell shows none. "above": the root extends below
   * the shell's top bar, so that its content doesn't move when it hides the bar.
   */
  topBar?: 'own' | 'above';
  /** The shell's top bar has the app's name, the search and the account instead of a title. */
  hasBarElements?: true;
  /** Of a root that ignores the theme of the phone. The status bar above it follows the root. */
  theme?: 'light' | 'dark';
  /** The same for single pages, by the beginning of their routes. */
  routeThemes?: Record<string, 'light' | 'dark'>;
  /** False: the root has the device for itself. */
  hasTabBar?: false;
  /** A text that the loaded screen contains. Roots without a screen have none. */
  text?: string;
}

/** All roots, by their names. This module holds only data, so that journeys can import it, too. */
export const rootTable: Record<string, RootRow> = {
  BlockPage: {
    name: 'Home',
    icon: 'home',
    place: 'tabs',
    example: { url: '{feeds}/list/home' },
    hasBarElements: true,
    text: 'Sunday Gathering',
  },
  DynamicMedia: {
    name: 'Media',
    icon: 'media',
    place: 'tabs',
    props: { listId: 'media-tab', topBarStyle: 'transparentOnDark' },
    topBar: 'above',
    theme: 'dark',
    text: 'For hard days',
  },
  Bible: {
    icon: 'bible',
    place: 'tabs',
    props: { readingPlanId: 'john-and-psalms' },
    topBar: 'above',
    text: 'In the beginning',
  },
  Chat: {
    icon: 'chat',
    place: 'tabs',
    topBar: 'own',
    theme: 'light',
    text: 'Saturday Hikers',
  },

  Groups: {
    icon: 'group',
    place: 'more',
    props: { headerShown: true },
    topBar: 'own',
    theme: 'light',
    text: 'Saturday Hikers',
  },
  Account: {
    icon: 'user',
    place: 'more',
    topBar: 'own',
    theme: 'light',
    text: 'You must be logged in to access this.',
  },
  AccountMenu: {
    name: 'Personal menu',
    icon: 'bar-menu',
    place: 'more',
    topBar: 'own',
    theme: 'light',
    text: 'Access your downloads',
  },
  Schedule: {
    icon: 'calendar',
    place: 'more',
    topBar: 'own',
    text: 'Mobile phone number',
  },
  Search: { icon: 'search', place: 'more', topBar: 'own', theme: 'light', text: 'Browse by' },

  Dev: { icon: 'settings', place: 'developers', text: 'Module Commands' },
  Specimens: { icon: 'image-library', place: 'developers' }, // parts of the kit, for the journeys

  Auth: { topBar: 'own', theme: 'light', text: 'Mobile phone number' },
  Blocks: { text: 'Hosted Media Detail' },
  BlockPageEditor: { example: { panelDirection: 'column' }, text: 'Image Block Title' },
  Gallery: { topBar: 'own', text: 'KitAvatar' },
  ModuleCommandGallery: {}, // loads nothing, and has a row with the word “Error”
  Household: { topBar: 'own', theme: 'light', text: 'Hello Household' },
  PlayerOverlay: {},
  CarPlay: {},
  Common: { example: { moduleCommand: { name: 'app_launch' } } },
  NativeHeader: { example: { element: 'title_view' } },
  Events: {
    name: 'Event',
    example: { url: '{feeds}/event-detail/supper' },
    text: 'Soup for the street',
  },
  List: {
    example: { nativeEventKey: 'listMediaSeries' },
    topBar: 'own',
    theme: 'light',
    text: 'Still Waters',
  },
  NativeShell: {
    example: { moduleCommand: { route: '/media/d/table23' } },
    topBar: 'own',
    routeThemes: { '/account/giving': 'light', '/live': 'dark' },
    text: 'More from Still Waters',
  },
  CheckInKiosk: { topBar: 'own', theme: 'light', hasTabBar: false, text: 'Get started' },
};

/** The launch properties for a start without an action. */
export function getExampleProps(root: string, feedsUrl: string): Record<string, unknown> {
  const { props, example } = rootTable[root];
  return JSON.parse(JSON.stringify({ ...props, ...example }).replaceAll('{feeds}', feedsUrl));
}
