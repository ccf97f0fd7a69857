import {
  CommonActions,
  NavigationContainerRefContext,
  type NavigationState,
} from '@react-navigation/native';
import { type ContextType, useContext, useSyncExternalStore } from 'react';

import { chatConstants } from '../chatConstants';
import { type ChatScreenName, getWay } from './chatStacks';

/** Browsers write the parameters into the address, so they are texts and numbers. */
export type ScreenParams = Record<string, string | number | boolean | undefined>;

export type ChatContainer = NonNullable<ContextType<typeof NavigationContainerRefContext>>;

/** Follows the way to a screen. Returns the last stack that is mounted, and the rest of the way. */
function findStack(container: ChatContainer, way: string[]) {
  let stack = container.getRootState() as NavigationState;
  let depth = 0;
  for (; depth < way.length - 1; depth++) {
    const inner = stack.routes.findLast(({ name }) => name === way[depth])?.state;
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
 * Opens a screen of the chat, from wherever the user is. React Navigation itself only finds screens of
 * the current stack and of the stacks around it. If the screen is open already, this returns to it.
 */
export function openScreen(
  container: ChatContainer,
  screen: ChatScreenName,
  params?: ScreenParams,
) {
  const {
    stack,
    rest: [name, ...rest],
  } = findStack(container, getWay(screen));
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
