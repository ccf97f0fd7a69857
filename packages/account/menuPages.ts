/*
 * Builds the block feeds of an app's menu, one for signed-in users and one for guests. Each puts
 * its own blocks on top and ends with the sections from `sectionsOf`, so a row added there appears
 * in both menus. The result is plain data: rows and buttons carry action objects with a `handler`
 * name, and nothing is run here.
 */
import settings from '#settings';

import type { BlockData, BlockPageFeed } from '~/blocks/BlockData';
import {
  copyrightLogo,
  downloadsRow,
  helpRow,
  legalRows,
  menuRow,
  menuSection,
} from '~/blocks/page/menuBlocks';
import { version } from '~/kit/appVersion';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { getEnvironment } from '~/kit/environment';
import type { ShellApp } from '~/kit/ShellData';
import { getGivingPage } from '~/kit/utilities/apps';

/**
 * The service URLs are put together at each call, so the environment is asked when a menu is built
 * and not when the module loads. For the app key "GRACE" the notes come from `/apps/GRACE/notes`
 * under `euaService`. The share link is built from `shortCode` instead of the key.
 */
const sectionsOf = ({ appKey, title, shortCode }: ShellApp): BlockData[] => [
  menuSection(
    'This device',
    menuRow('Notes', 'Access your notes', 'notes', {
      handler: 'list',
      style: 'notes',
      enableCache: false,
      authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
      url: `${getEnvironment().euaService}/apps/${appKey}/notes`,
    }),
    downloadsRow,
  ),
  menuSection(
    'App Settings',
    menuRow('Notifications', 'Manage notification preferences', 'push-notification', {
      handler: 'settings',
      enableCache: false,
      url: `${getEnvironment().feedsService}/menu/settings/topics/${appKey}`,
    }),
    ...legalRows,
    menuRow('About', `App version ${version}`, 'info'),
  ),
  menuSection(
    'More',
    menuRow(`Share ${title} app`, 'Get a link to share the app', 'share-android', {
      handler: 'share',
      shareUrl: `https://${settings.shortLinkHost}/${shortCode}`,
      shareBody: title,
    }),
    menuRow('Feedback', 'Provide feedback on the app', 'chat', {
      handler: 'externalBrowser',
      url: settings.feedbackForm,
      appendDebuggingQueryParams: true,
    }),
    helpRow,
  ),
  copyrightLogo,
];

/**
 * The address of the giving page depends on the app key, so it is looked up for each feed.
 */
export const signedInMenu = (app: ShellApp): BlockPageFeed => ({
  blocks: [
    { type: 'schedule' },
    {
      type: 'giving',
      props: { action: { handler: 'externalBrowser', url: getGivingPage(app.appKey) } },
    },
    ...sectionsOf(app),
  ],
});

/**
 * Guests get the same sections below the button, including the rows for notes and notifications.
 */
export const signedOutMenu = (app: ShellApp): BlockPageFeed => ({
  blocks: [
    { type: 'avatar', props: { imageUrl: '', nickname: app.title, size: 80 } },
    {
      type: 'text',
      props: { content: `Do more with the ${app.title} app`, h1: true, align: 'center' },
    },
    {
      type: 'text',
      props: { content: 'Log in or sign up to take the next step.', align: 'center' },
    },
    {
      type: 'button',
      props: {
        title: 'Log in or sign up',
        topSpacing: 'medium',
        width: 'content',
        color: 'black',
        secondary: false,
        action: { handler: 'auth', appKey: app.appKey },
      },
    },
    ...sectionsOf(app),
  ],
});
