import { type ComponentRef, useEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native';

const controls = '[role=radio], [role=tab], [role=button], button';
const disabled = ':disabled, [aria-disabled=true]';
const chosen =
  '[aria-checked=true], [aria-selected=true], [aria-pressed=true], [aria-current=page]';

const isVisibleIn = (group: HTMLElement) => (control: Element) =>
  control.getBoundingClientRect().top >= group.getBoundingClientRect().top;

/** The next control to the left or right, or the closest one in the row above or below. */
function findNext(all: HTMLElement[], from: HTMLElement, key: string) {
  const step = ['ArrowRight', 'ArrowDown'].includes(key) ? 1 : -1;
  const start = from.getBoundingClientRect();
  const isInRow = (control: Element) => control.getBoundingClientRect().top === start.top;
  const neighbour = all[all.indexOf(from) + step];
  if (['ArrowLeft', 'ArrowRight'].includes(key) || all.every(isInRow)) return neighbour;

  const ahead = all.filter(control => (control.getBoundingClientRect().top - start.top) * step > 0);
  const distance = (control: Element) => {
    const { left, top } = control.getBoundingClientRect();
    return 1000 * Math.abs(top - start.top) + Math.abs(left - start.left);
  };
  return ahead.sort((one, other) => distance(one) - distance(other))[0];
}

/**
 * Makes its buttons, tabs or radio buttons one stop of the Tab key, as people expect it of a group. The
 * arrow keys move between them, and choose a radio button.
 */
export function ArrowKeyGroup(props: ViewProps) {
  const ref = useRef<ComponentRef<typeof View>>(null);

  useEffect(() => {
    const group = ref.current as unknown as HTMLElement;
    let last: Element | null = null;
    const findAll = () =>
      Array.from(group.querySelectorAll<HTMLElement>(controls)).filter(
        control => !control.matches(disabled),
      );

    /** Only one control can be reached with the Tab key: the chosen one, or else the last one used. */
    function update() {
      const all = findAll();
      const isInside = group.contains(document.activeElement);
      const used = all.find(control => control === last);
      const stop =
        (isInside ? used : undefined) ??
        all.find(control => control.matches(chosen)) ??
        used ??
        all.find(isVisibleIn(group)) ??
        all[0];
      for (const control of all) {
        const tabIndex = control === stop ? 0 : -1;
        if (control.tabIndex !== tabIndex) control.tabIndex = tabIndex;
      }
    }

    function press(event: KeyboardEvent) {
      const from = event.target as HTMLElement;
      if (!event.key.startsWith('Arrow') || !from.matches(controls)) return;
      event.preventDefault(); // or the page would scroll
      const next = findNext(findAll(), from, event.key);
      next?.focus();
      if (next?.role === 'radio') next.click();
    }

    function focus(event: FocusEvent) {
      last = event.target as Element;
      update();
    }

    update();
    const observer = new MutationObserver(update);
    const attributeFilter = ['aria-checked', 'aria-selected', 'aria-pressed', 'aria-current'];
    observer.observe(group, { childList: true, subtree: true, attributeFilter });
    group.addEventListener('keydown', press);
    group.addEventListener('focusin', focus);
    return () => {
      observer.disconnect();
      group.removeEventListener('keydown', press);
      group.removeEventListener('focusin', focus);
    };
  }, []);

  return <View {...props} ref={ref} />;
}
