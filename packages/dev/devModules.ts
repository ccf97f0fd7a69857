/*
 * Lists the roots that developers can open, each with a title and its launch properties. Entries
 * from an optional local file come before the built-in ones, and the result is fixed when the
 * module loads.
 */
import settings from '#settings';

export interface DevModule {
  /** The name under which the root is registered. */
  id: string;
  /**
   * Tells entries apart that share an id, such as the two account menus with and without a token.
   */
  title: string;
  /** The launch properties of the root. */
  initialProps: Record<string, unknown>;
}

const appKey = 'CHURCH';
/**
 * The setting holds the bare token, as the prefix is added here.
 */
const accessToken = `Bearer ${settings.developerAccessToken}`;

const builtInModules: DevModule[] = [
  {
    id: 'ModuleCommandGallery',
    title: 'Module Commands',
    initialProps: { appKey, accessToken: 'Bearer [redacted]' },
  },
  { id: 'Gallery', title: 'Gallery', initialProps: {} },
  { id: 'CheckInKiosk', title: 'Check-in Kiosk', initialProps: {} },
  { id: 'Chat', title: 'Messaging', initialProps: { appKey, brandColor: '#4F63FF' } },
  { id: 'Bible', title: 'Bible', initialProps: {} },
  { id: 'Blocks', title: 'Blocks', initialProps: {} },
  { id: 'BlockPageEditor', title: 'Blocks Editor', initialProps: {} },
  { id: 'Auth', title: 'Auth', initialProps: {} },
  { id: 'Account', title: 'Account', initialProps: { appKey, accessToken } },
  { id: 'Groups', title: 'Groups', initialProps: { appKey } },
  { id: 'Events', title: 'Events', initialProps: {} },
  { id: 'Giving', title: 'Giving', initialProps: { appKey } },
  { id: 'Household', title: 'Household', initialProps: { appKey } },
  { id: 'LiveChat', title: 'LiveChat', initialProps: {} },
  { id: 'AccountMenu', title: 'Unauth AccountMenu', initialProps: { appKey } },
  { id: 'AccountMenu', title: 'Auth AccountMenu', initialProps: { appKey, accessToken } },
  { id: 'Schedule', title: 'Schedule', initialProps: { appKey } },
];

/**
 * The require sits inside the function so that a failure can be caught, which a static import
 * wouldn't allow. Any error while loading is logged and gives an empty list, so the built-in
 * modules still appear.
 */
function loadLocalModules(): DevModule[] {
  try {
    return require('./localModules').localModules;
  } catch (error) {
    console.log('Error', error);
    return [];
  }
}

export const devModules = [...loadLocalModules(), ...builtInModules];
