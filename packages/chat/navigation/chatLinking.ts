import {
  findFocusedRoute,
  getPathFromState,
  getStateFromPath,
  type LinkingOptions,
} from '@react-navigation/native';

import { AUTH_STACK } from '~/auth/authConstants';
import { hostPlatform } from '~/kit/host';
import { getWebBasePath } from '~/kit/navigation/getWebBasePath';

import { chatConstants } from '../chatConstants';

type State = Parameters<typeof getPathFromState>[0];

const c = chatConstants;
const basePath = getWebBasePath();
const channel = 'channels/:channelId';

/**
 * The addresses of the screens. `DISCOVER_DETAIL_SCREEN` has only an address, which old links may use:
 * it opens the list.
 */
const screens = {
  [c.NOT_FOUND_SCREEN]: { path: '404', alias: ['*'] },
  [c.APP_STACK]: {
    path: ':appKey',
    initialRouteName: c.MAIN_STACK,
    screens: {
      [c.MAIN_STACK]: {
        initialRouteName: c.CHANNEL_LIST_SCREEN,
        screens: {
          [c.CHANNEL_LIST_SCREEN]: {
            path: 'channels',
            alias: ['channels/list', 'channels/list/conversations'],
          },
          [c.CHAT_SCREEN]: channel,
          [c.CHAT_THREAD_SCREEN]: {
            path: `${channel}/threads/:parentMessageId`,
            parse: { parentMessageId: Number },
          },
          [c.THREADS_TAB]: { path: `${channel}/threads`, alias: [`${channel}/_threads`] },
          [c.PRAYER_LIST_SCREEN]: { path: `${channel}/prayers`, alias: [`${channel}/_prayers`] },
          [c.MEDIA_DETAIL_SCREEN]: 'media/:mediaId',
          [c.JOIN_REQUESTS_SCREEN]: 'channels/join-requests',
          [c.DISCOVER_TAB]: { path: 'channels/discover', alias: ['channels/list/discover'] },
        },
      },
      [c.CHANNEL_DETAILS_MODAL]: {
        initialRouteName: c.CHANNEL_DETAILS_SCREEN,
        screens: {
          [c.CHANNEL_DETAILS_SCREEN]: `${channel}/details`,
          [c.EDIT_CHANNEL_SCREEN]: `${channel}/edit`,
          [c.VISIBILITY_AND_ENROLLMENT_SCREEN]: `${channel}/edit/visibility`,
          [c.ADD_MEETING_LOCATION]: `${channel}/edit/location`,
          [c.ADD_MEETING_SCHEDULE]: `${channel}/edit/schedule`,
          [c.INVITE_SCREEN]: `${channel}/invite`,
          [c.GROUP_EVENTS_LIST_SCREEN]: `${channel}/events`,
        },
      },
      [c.CHAT_SETTINGS_MODAL]: {
        path: 'settings',
        initialRouteName: c.CHAT_SETTINGS_SCREEN,
        screens: { [c.CHAT_SETTINGS_SCREEN]: '', [c.BLOCKED_USER_LIST_SCREEN]: 'blocked' },
      },
      [c.POLL_RESULTS_MODAL]: 'poll_results',
      [c.ACCOUNT_SCREEN]: 'account',
      [c.CREATE_CHANNEL_MODAL]: 'create-channel',
      [c.CREATE_DIRECT_MODAL]: 'create-direct',
      [c.DISCOVER_DETAIL_SCREEN]: 'discover-detail/:channelId',
      [AUTH_STACK]: { path: 'auth', alias: ['auth/providers'] },
      [c.ACCEPT_INVITATION_SCREEN]: 'accept/:invitePayload',
    },
  },
};

interface Screens {
  [name: string]: string | { path?: string; screens?: Screens };
}

/** On narrow pages, the groups are a tab of the first screen. */
function withTab(name: string, { tab, ...params }: { tab?: string } = {}) {
  const isDiscover = name === c.CHANNEL_LIST_SCREEN && tab === c.DISCOVER_TAB;
  return { name: isDiscover ? tab : name, params };
}

/** A screen without an address of its own, such as a picker, keeps the address of the one below. */
function withoutUnaddressed({ index, routes }: State, known: Screens): State {
  const visited = routes.slice(0, index === undefined ? undefined : index + 1);
  const addressed = visited.filter(({ name }) => name in known);
  return {
    routes: addressed.map(({ name, params, state }) => {
      const config = known[name];
      const inner = typeof config === 'object' ? config.screens : undefined;
      return {
        ...withTab(name, params),
        state: state && inner && withoutUnaddressed(state, inner),
      };
    }),
  } as State;
}

type AddressedState = NonNullable<ReturnType<typeof getStateFromPath>>;

/** Below the page that the address names are the details of the same conversation. */
function withDetails(state: AddressedState): AddressedState {
  const { params } = state.routes.at(-1)!;
  const routes = state.routes.map(route => ({
    ...route,
    ...(route.name === c.CHANNEL_DETAILS_SCREEN && { params }),
    ...(route.state && { state: withDetails(route.state) }),
  }));
  return { ...state, routes } as AddressedState;
}

/** The address of a thread without the number of a message. It opens the conversation. */
const threadWithoutNumber = /(\/channels\/[^/?#]+)\/threads\/(?![1-9]\d*\/?(?:[?#]|$))[^/?#]+/;

/** React Navigation accepts no colon in "/rev:abc/", so it doesn't see this part of the address. */
function readPath(address: string, options?: Parameters<typeof getStateFromPath>[1]) {
  const path = address.replace(threadWithoutNumber, '$1');
  const read = getStateFromPath(path.replace(basePath, '/'), options);
  if (!read) return undefined;
  const state = withDetails(read);
  Object.assign(findFocusedRoute(state)!, { path });
  return state;
}

/** Whether this page belongs to the chat. A page of another website that contains it keeps its address. */
const isChatPage = (appKey: string) =>
  hostPlatform === 'web' &&
  `${location.pathname}/`.startsWith(`${basePath}${encodeURIComponent(appKey)}/`);

export const createChatLinking = (appKey: string): LinkingOptions<Record<string, object>> => ({
  enabled: isChatPage(appKey) || (hostPlatform === 'web' && location.pathname === '/404'),
  prefixes: [],
  config: { screens } as LinkingOptions<Record<string, object>>['config'],
  getPathFromState: (state, options) =>
    basePath.slice(0, -1) + getPathFromState(withoutUnaddressed(state, screens), options),
  getStateFromPath: readPath,
});
