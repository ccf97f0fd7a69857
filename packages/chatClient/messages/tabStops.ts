const controls = '[tabindex="0"], a[href], button, input';

function turnOff(control: HTMLElement) {
  control.dataset.tabStop = '';
  control.tabIndex = -1;
}

function turnOn(control: HTMLElement) {
  control.tabIndex = 0;
}

/**
 * Makes a list of messages a single tab stop, so that the Tab key doesn't move through the links and
 * buttons of all messages. Those of the focused message stay reachable. Returns a clean-up function.
 */
export function keepOneTabStop(list: HTMLElement) {
  let current: Element | null = null;

  const update = (parent: Element) =>
    parent.querySelectorAll<HTMLElement>(controls).forEach(control => {
      if (!current?.contains(control)) turnOff(control);
    });

  function focus({ target }: FocusEvent) {
    const message = (target as Element).closest('[data-message]');
    if (message === current) return;
    const last = current;
    current = message;
    if (last) update(last);
    message?.querySelectorAll<HTMLElement>('[data-tab-stop]').forEach(turnOn);
  }

  update(list);
  // also called for each message and reaction that is added
  const observer = new MutationObserver(changes =>
    changes.forEach(({ target, addedNodes }) => addedNodes.length && update(target as Element)),
  );
  observer.observe(list, { childList: true, subtree: true });
  list.addEventListener('focusin', focus);
  return () => {
    observer.disconnect();
    list.removeEventListener('focusin', focus);
  };
}
