/*
 * Builds the account menu, which differs for a signed-in person and a guest. The caller is looked
 * up among the people, and the result decides on the head of the menu and on whether there is a
 * section for the account. The section for the device is shown to both. The parts come from small
 * helpers that return plain blocks, with rows nested in sections.
 */
import type { App } from '../accounts.ts';
import type { Service } from '../http/service.ts';
import { imageTemplate } from '../images/resource.ts';
import { fullName, type Person } from '../people.ts';
import { platformProviderId } from './auth-providers.ts';

/**
 * Fixes the look of a menu row, so that rows differ just in icon, texts and action.
 */
const row = (icon: string, title: string, subtitle: string, action: object) => ({
  type: 'iconRow',
  props: {
    icon,
    title,
    subtitle,
    action,
    iconColor: '#525254',
    iconSize: 20,
    horizontalSpacing: 'large',
    topPadding: 'large',
    bottomPadding: 'large',
    enableChevron: true,
    touchableType: 'highlight',
  },
});

/**
 * Takes its blocks as further arguments and nests them in its props.
 */
const section = (title: string, ...blocks: object[]) => ({
  type: 'section',
  props: { title, topSpacing: 'xl', blocks },
});

/** The menu behind a person's photo. */
export const menu: Service = {
  token: 'optional',
  routes: {
    'GET /feeds/api/v1/menu/account/:appKey': ({ params, caller, data }) => {
      const { id: appKey, title } = data.find<App>('apps', params.appKey);
      // The token is optional, so caller may be missing. No match gives undefined, which leads to
      // the guest menu and not to an error.
      const person = data.list<Person>('people').find(({ id }) => id === caller?.sub);
      return {
        headers: { 'cache-control': 'private' },
        body: {
          blocks: [
            ...(person ? head(person) : guestHead(title, appKey)),
            { type: 'pre-check', props: { topSpacing: 'xl' } },
            ...(person
              ? [
                  section(
                    'Your account',
                    row('person', 'Profile', 'Your name, photo, address and sign-in', {
                      handler: 'blockPage',
                      url: `{origin}/feeds/api/v1/profile/${appKey}/user`,
                      authProviderId: platformProviderId,
                      topBarStyle: 'hidden',
                      presentationStyle: 'modal',
                    }),
                  ),
                ]
              : []),
            section(
              'This device',
              row('download', 'Downloads', 'Access your downloads', { handler: 'mediaDownloads' }),
            ),
          ],
        },
      };
    },
  },
};

/**
 * Without a picture, imageUrl keeps the empty value and no image address is built. The name is
 * still passed on as nickname.
 */
const head = (person: Person) => [
  {
    type: 'avatar',
    props: {
      imageUrl: person.picture && imageTemplate(person.picture),
      nickname: fullName(person),
      size: 80,
      topSpacing: 'xl',
    },
  },
  { type: 'text', props: { content: fullName(person), h1: true, align: 'center' } },
];

/**
 * A guest has no name, so the title of the app is the nickname, and the button starts sign-in for
 * that same app.
 */
const guestHead = (title: string, appKey: string) => [
  { type: 'avatar', props: { nickname: title, size: 80, topSpacing: 'xl' } },
  {
    type: 'button',
    props: {
      title: 'Log in or sign up',
      topSpacing: 'medium',
      width: 'content',
      color: 'black',
      secondary: false,
      action: { handler: 'auth', appKey },
    },
  },
];
