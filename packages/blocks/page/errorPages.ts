import settings from '#settings';

import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import type { ShellAction } from '~/kit/ShellAction';
import { KitColors } from '~/kit/tokens';

import type { BlockData, BlockPageFeed } from '../BlockData';

const row = (title: string, subtitle: string, icon: string, action: ShellAction): BlockData => ({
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
    enableChevron: true,
    touchableType: 'highlight',
    action,
  },
});

const section = (title: string, ...blocks: BlockData[]): BlockData => ({
  type: 'section',
  props: { title, topSpacing: 'xxl', blocks },
});

const page = (contentUrl: string): ShellAction => ({
  handler: 'browser',
  style: 'external',
  contentUrl,
});

const { publicSite } = settings.hosts.prod;

/** Pages to show if another one can't be loaded. Keys are values of `fallbackResource`. */
const fallbackPages: { [name in string]?: BlockPageFeed } = {
  accountMenu: {
    handler: 'blockPage',
    presentationStyle: 'modal',
    topBarStyle: 'hidden',
    theme: 'light',
    blocks: [
      section(
        'This device',
        row('Downloads', 'Access your downloads', 'download', {
          handler: 'mediaDownloads',
          authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
        }),
      ),
      section(
        'App settings',
        row(
          'Terms of use',
          'Quenterra terms of use',
          'notes',
          page(`${publicSite}/legal/termsofuse`),
        ),
        row(
          'Privacy policy',
          'Quenterra privacy policy',
          'key',
          page(`${publicSite}/legal/privacy`),
        ),
        row(
          'Copyrights',
          'Copyright information',
          'copyright',
          page(`${publicSite}/legal/bible-copyrights`),
        ),
      ),
      section('More', row('Help', 'Get technical support', 'help', page(settings.supportPage))),
      {
        type: 'copyrightLogo',
        props: { topSpacing: 'xl', bottomSpacing: 'xxl', linkToWebsite: true, showDebug: true },
      },
    ],
  },
};

export const getFallbackFile = (name?: string) =>
  name && Object.hasOwn(fallbackPages, name) ? fallbackPages[name] : undefined;

/** A page that explains an error, with a button that calls `callback` to try again. */
export const generateErrorPage = (error: number, callback: () => void): BlockPageFeed => ({
  blocks: [{ type: 'error', props: { error, callback } }],
});
