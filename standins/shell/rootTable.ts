/** What the stand-in phone and the journeys must know about a root. */
export interface RootRow {
  /**
   * Launch properties that only this root gets. An action or an address can replace them. `{feeds}`
   * stands for the URL of the feeds service.
   */
  props?: Record<string, unknown>;
  /**
   * "own": the root renders its own top bar, so the shell shows none. "above": the root extends below
   * the shell's top bar, so that its content doesn't move when it hides the bar.
   */
  topBar?: 'own' | 'above';
  /** False: the root has the device for itself. */
  hasTabBar?: false;
  /** A text that the loaded screen contains. Roots without a screen have none. */
  text?: string;
}

/** All roots, by their names. This module holds only data, so that journeys can import it, too. */
export const rootTable: Record<string, RootRow> = {
  Auth: { topBar: 'own', text: 'Mobile phone number' },
  Account: { topBar: 'own', text: 'You must be logged in to access this.' },
  Blocks: { text: 'Hosted Media Detail' },
  BlockPageEditor: { props: { panelDirection: 'column' }, text: 'Image Block Title' },
  Dev: { text: 'Module Commands' },
  Gallery: { text: 'KitAvatar' },
  ModuleCommandGallery: {}, // loads nothing, and has a row with the word “Error”
  AccountMenu: { topBar: 'own', text: 'Access your downloads' },
  Bible: {
    props: { readingPlanId: 'john-and-psalms' },
    topBar: 'above',
    text: 'In the beginning',
  },
  BlockPage: { props: { url: '{feeds}/list/home' }, text: 'Sunday Gathering' },
  Chat: { topBar: 'own', text: 'Log in or sign up' },
  Household: { topBar: 'own', text: 'Hello Household' },
  PlayerOverlay: {},
  CarPlay: {},
  Common: { props: { moduleCommand: { name: 'app_launch' } } },
  Groups: {
    props: {
      headerShown: true,
      moduleCommand: { name: 'navigate_result', id: 'early-walkers', path: 'groups' },
    },
    topBar: 'own',
    text: 'Early Walkers',
  },
  Search: { topBar: 'own', text: 'Browse by' },
  List: { props: { nativeEventKey: 'listMediaSeries' }, topBar: 'own', text: 'Still Waters' },
  NativeShell: {
    props: { moduleCommand: { route: '/media/d/table23' } },
    topBar: 'own',
    text: 'More from Still Waters',
  },
  DynamicMedia: {
    props: { listId: 'media-tab', topBarStyle: 'transparentOnDark' },
    topBar: 'above',
    text: 'For hard days',
  },
  CheckInKiosk: { topBar: 'own', hasTabBar: false, text: 'Get started' },
  Specimens: {}, // parts of the kit, for the journeys
};

/** The launch properties of a root's row, as JSON. */
export const getRowProps = (root: string, feedsUrl: string): Record<string, unknown> =>
  JSON.parse(JSON.stringify(rootTable[root]?.props ?? {}).replaceAll('{feeds}', feedsUrl));
