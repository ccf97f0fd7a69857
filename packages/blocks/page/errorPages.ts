import type { BlockPageFeed } from '../BlockData';
import { copyrightLogo, downloadsRow, helpRow, legalRows, menuSection } from './menuBlocks';

/** Pages to show if another one can't be loaded. Keys are values of `fallbackResource`. */
const fallbackPages: { [name in string]?: BlockPageFeed } = {
  accountMenu: {
    handler: 'blockPage',
    presentationStyle: 'modal',
    topBarStyle: 'hidden',
    theme: 'light',
    blocks: [
      menuSection('This device', downloadsRow),
      menuSection('App settings', ...legalRows),
      menuSection('More', helpRow),
      copyrightLogo,
    ],
  },
};

export const getFallbackFile = (name?: string) =>
  name && Object.hasOwn(fallbackPages, name) ? fallbackPages[name] : undefined;

/** A page that explains an error, with a button that calls `callback` to try again. */
export const generateErrorPage = (error: number, callback: () => void): BlockPageFeed => ({
  blocks: [{ type: 'error', props: { error, callback } }],
});
