/** A native view that React Native has asked for. */
interface View {
  tag: number;
  props: Record<string, unknown> | null;
  /** React's record of the view. */
  fiber: { memoizedProps?: Record<string, unknown> };
  children: View[];
}

const frame = { x: 0, y: 0, width: 390, height: 844 };
const whole = Object.values(frame);

/** What a view hears as soon as it is on the screen. */
const firstEvents = {
  Layout: { layout: frame },
  InsetsChange: { frame, insets: { top: 50, right: 0, bottom: 34, left: 0 } },
};

const joinText = (views: View[]): string =>
  views.map(({ props, children }) => `${props?.text ?? ''}${joinText(children)}`).join('');

/** Stands for the native side of React Native's renderer. Each view fills the screen. */
export function createViews() {
  const roots: Record<number, View[]> = {};
  const placed = new Set<number>();
  let send: (fiber: View['fiber'], event: string, payload: object) => void;

  function place({ tag, fiber, children }: View) {
    children.forEach(place);
    if (placed.has(tag)) return;
    placed.add(tag);
    for (const [event, payload] of Object.entries(firstEvents)) {
      if (fiber.memoizedProps?.[`on${event}`])
        setTimeout(() => send(fiber, `top${event}`, { ...payload, target: tag }));
    }
  }

  const withProps = (view: View, props: object): View => ({
    ...view,
    props: { ...view.props, ...props },
  });
  const renderer = {
    createNode: (tag: number, _type: string, _root: number, props: object, fiber: object) => ({
      tag,
      props,
      fiber,
      children: [],
    }),
    cloneNodeWithNewChildren: (view: View) => ({ ...view, children: [] }),
    cloneNodeWithNewProps: withProps,
    cloneNodeWithNewChildrenAndProps: (view: View, props: object) => ({
      ...withProps(view, props),
      children: [],
    }),
    createChildSet: () => [],
    appendChild: (view: View, child: View) => void view.children.push(child),
    appendChildToSet: (views: View[], view: View) => void views.push(view),
    completeRoot(root: number, views: View[]) {
      roots[root] = views;
      views.forEach(place);
    },
    registerEventHandler: (handler: typeof send) => void (send = handler),
    measure: (_: View, done: (...frame: number[]) => void) => done(...whole, 0, 0),
    measureInWindow: (_: View, done: (...frame: number[]) => void) => done(...whole),
  };
  const buttonsIn = (views: View[]): View[] =>
    views.flatMap(view => [
      ...(view.fiber.memoizedProps?.onClick ? [view] : []),
      ...buttonsIn(view.children),
    ]);
  return {
    renderer,
    getText: (root: number) => joinText(roots[root] ?? []),
    /** Presses a button, counted from the top. Returns false if there are fewer. */
    press(root: number, index: number) {
      const button = buttonsIn(roots[root])[index];
      if (button) send(button.fiber, 'topClick', {});
      return Boolean(button);
    },
  };
}
