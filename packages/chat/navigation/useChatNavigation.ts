import {
  CommonActions,
  NavigationContainerRefContext,
  type NavigationState,
} from '@react-navigation/native';
import { type ContextType, useContext, useSyncExternalStore } from 'react';
import isEqual from 'react-fast-compare';

import { chatConstants } from '../chatConstants';
import { type ChatScreenName, getWay } from './chatStacks';

/** Browsers write the parameters into the address, so they are texts and numbers. */
export type ScreenParams = Record<string, string | number | boolean | undefined>;

export type ChatContainer = NonNullable<ContextType<typeof NavigationContainerRefContext>>;

/**
 * Follows the way to a screen. Returns the last stack that is mounted, and the rest of the way. With
 * `isInFront`, it follows only the pages in front.
 */
function findStack(container: ChatContainer, way: string[], isInFront = false) {
  let stack = container.getRootState() as NavigationState;
  let depth = 0;
  for (; depth < way.length - 1; depth++) {
    const routes = isInFront ? [stack.routes[stack.index]] : stack.routes;
    const inner = routes.findLast(({ name }) => name === way[depth])?.state;
    if (!inner) break;
    stack = inner as NavigationState;
  }
  return { stack, rest: way.slice(depth) };
}

/** The stack with the conversations, or undefined until it is mounted. */
export function getMainStack(container: ChatContainer) {
  if (!container.getRootState()) return undefined;
  const { stack, rest } = findStack(container, getWay(chatConstants.CHAT_SCREEN));
  return rest.length === 1 ? stack : undefined;
}

/**
 * Goes a way that begins in this stack. It must be the stack whose pages are removed: React Navigation
 * asks nobody about unsaved changes on pages that cover the stack of an action.
 */
function navigate(
  container: ChatContainer,
  stack: NavigationState,
  [name, ...rest]: string[],
  params?: object,
) {
  const nested = rest.reduceRight<object | undefined>(
    // a stack that is not mounted yet reads the rest of the way from these parameters, and
    // `initial: false` also opens its first screen, so that people can go back to it
    (inner, next) => ({ screen: next, params: inner, initial: false, pop: true }),
    params,
  );
  container.dispatch({
    ...CommonActions.navigate(name, nested, { pop: true }),
    target: stack.key,
  });
}

/**
 * Opens a screen of the chat, from wherever the user is. React Navigation itself only finds screens of
 * the current stack and of the stacks around it. If the screen is open already, this returns to it.
 */
export function openScreen(
  container: ChatContainer,
  screen: ChatScreenName,
  params?: ScreenParams,
) {
  const { stack, rest } = findStack(container, getWay(screen), true);
  navigate(container, stack, rest, params);
}

interface Page {
  key?: string;
  name: string;
  params?: object;
}

/**
 * Opens a conversation, and perhaps one of its threads above it. This is one step, because the user may
 * first be asked about unsaved changes. Another conversation is a new page: the form of an event belongs
 * to the page of its conversation.
 */
export function openConversation(
  container: ChatContainer,
  channelId: string,
  parentMessageId?: number,
) {
  const open = getMainStack(container)?.routes ?? [];
  const { CHANNEL_LIST_SCREEN, CHAT_SCREEN, CHAT_THREAD_SCREEN } = chatConstants;
  const pages: Page[] = [
    { name: CHANNEL_LIST_SCREEN },
    { name: CHAT_SCREEN, params: { channelId } },
    { name: CHAT_THREAD_SCREEN, params: { channelId, parentMessageId } },
  ];
  /** A page that is open already stays, with all that was typed there. */
  const keep = (page: Page): Page =>
    open.find(
      ({ name, params }) =>
        name === page.name && isEqual({ ...params }, { ...params, ...page.params }),
    ) ?? page;
  const routes = pages.slice(0, parentMessageId ? 3 : 2).map(keep);
  const { stack, rest } = findStack(container, getWay(CHAT_SCREEN), true);
  if (rest.length > 1) return navigate(container, stack, rest.slice(0, -1), { state: { routes } });
  container.dispatch({ ...CommonActions.reset({ routes }), target: stack.key });
}

/** The name of the screen that people see. */
export function useCurrentScreen() {
  const container = useContext(NavigationContainerRefContext);
  return useSyncExternalStore(
    onChange => container?.addListener('state', onChange) ?? (() => {}),
    () => container?.getCurrentRoute()?.name,
  );
}

/** Navigation between the screens of the chat. Use it instead of React Navigation's `useNavigation`. */
export function useChatNavigation() {
  const container = useContext(NavigationContainerRefContext);
  return {
    /** Opens a screen, or returns to it if it is open already. `channelId` is the short id. */
    open(screen: ChatScreenName, params?: ScreenParams) {
      if (container?.isReady()) openScreen(container, screen, params);
    },
  };
}
