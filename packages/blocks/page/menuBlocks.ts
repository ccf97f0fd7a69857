/*
 * Builds the blocks of a menu as plain data: rows with icons, sections around them and a logo. The
 * constants are made once, when the module loads, with addresses from the settings.
 * `errorPages.ts` combines them into its fallback account menu, which therefore needs no request.
 */
import settings from '#settings';

import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import type { ShellAction } from '~/kit/ShellAction';
import { KitColors } from '~/kit/tokens';

import type { BlockData } from '../BlockData';

/** Parts of the account menu that the app itself contains, for when no service can send one. */

/** Without an action, the row can't be pressed. */
export const menuRow = (
  title: string,
  subtitle: string,
  icon: string,
  action?: ShellAction,
): BlockData => ({
  type: 'iconRow',
  props: {
    title,
    subtitle,
    icon,
    iconColor: KitColors.N600,
    iconSize: 20,
    horizontalSpacing: 'large',
    topPadding: 'large',
    bottomPadding: 'large',
    ...(action && { enableChevron: true, touchableType: 'highlight', action }),
  },
});

/**
 * Takes the blocks as separate arguments, so an array such as `legalRows` has to be spread.
 */
export const menuSection = (title: string, ...blocks: BlockData[]): BlockData => ({
  type: 'section',
  props: { title, topSpacing: 'xxl', blocks },
});

/**
 * The address is in `contentUrl`, so `getActionUrl` returns an empty string for these actions.
 */
const webPage = (contentUrl: string): ShellAction => ({
  handler: 'browser',
  style: 'external',
  contentUrl,
});

const { publicSite } = settings.hosts.prod;

/**
 * This action has no address, so `dispatchActionOn` passes on an equal copy of it.
 */
export const downloadsRow = menuRow('Downloads', 'Access your downloads', 'download', {
  handler: 'mediaDownloads',
  authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
});

/**
 * The array's order is the order of the rows in their section.
 */
export const legalRows = [
  menuRow(
    'Terms of use',
    'Quenterra terms of use',
    'notes',
    webPage(`${publicSite}/legal/termsofuse`),
  ),
  menuRow(
    'Privacy policy',
    'Quenterra privacy policy',
    'key',
    webPage(`${publicSite}/legal/privacy`),
  ),
  menuRow(
    'Copyrights',
    'Copyright information',
    'copyright',
    webPage(`${publicSite}/legal/bible-copyrights`),
  ),
];

export const helpRow = menuRow(
  'Help',
  'Get technical support',
  'help',
  webPage(settings.supportPage),
);

export const copyrightLogo: BlockData = {
  type: 'copyrightLogo',
  props: { topSpacing: 'xl', bottomSpacing: 'xxl', linkToWebsite: true, showDebug: true },
};
