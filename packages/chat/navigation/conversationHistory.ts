import type {
  NavigationAction,
  ParamListBase,
  Router,
  StackNavigationState,
} from '@react-navigation/native';

type State = StackNavigationState<ParamListBase>;

/** The last parameters of a screen that now shows another conversation. */
interface Switch {
  key: string;
  params?: object;
}

const getSwitches = ({ history = [] }: State) =>
  history.filter((step): step is Switch => typeof step === 'object');

/** React Navigation compares the lengths of the histories to add or remove steps in the browser. */
const withSwitches = (state: State, switches: Switch[]): State => ({
  ...state,
  history: [...state.routes.map(({ key }) => key), ...switches],
});

const channelOf = ({ params }: { params?: object }) =>
  (params as { channelId?: string } | undefined)?.channelId;

/**
 * Lets the browser's back button return to the conversation before. One screen shows them all, and by
 * itself React Navigation only adds a step for a new screen.
 *
 * The way back opens the screen anew: a form asks about unsaved changes only when its screen is removed.
 */
export const withConversationHistory = <Action extends NavigationAction>(
  router: Router<State, Action>,
): Pick<Router<State, Action>, 'getStateForAction' | 'getRehydratedState'> => ({
  // without a history, React Navigation would put back the old state instead of going back
  getRehydratedState(state, options) {
    const next = router.getRehydratedState(state, options);
    return withSwitches(next, getSwitches(next));
  },

  getStateForAction(state, action, options) {
    const front = state.routes[state.index];
    const switches = getSwitches(state);
    const last = switches.at(-1);
    if (action.type === 'GO_BACK' && last?.key === front.key) {
      const key = `${front.key}-${switches.length}`;
      const routes = [...state.routes.slice(0, -1), { ...front, key, params: last.params }];
      const others = switches
        .slice(0, -1)
        .map(one => (one.key === front.key ? { ...one, key } : one));
      return withSwitches({ ...state, routes } as State, others);
    }

    const next = router.getStateForAction(state, action, options);
    if (next?.stale !== false) return next;
    const nextFront = next.routes[next.index!];
    const hasSwitched = nextFront.key === front.key && channelOf(nextFront) !== channelOf(front);
    const { key, params } = front;
    return withSwitches(next as State, [
      ...switches.filter(one => next.routes.some(route => route.key === one.key)),
      ...(hasSwitched ? [{ key, params }] : []),
    ]);
  },
});
