import { Children, type ReactElement, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ScreenVisibilityContext, useScreenVisibility } from '../ScreenVisibility';
import { KitFontSize } from '../tokens';
import { ArrowKeyGroup } from '../touch/ArrowKeyGroup';
import { KitTab } from './KitTab';

interface KitTabGroupTabProps {
  /** Also the label, unless `options` has a title. */
  name: string;
  options?: { title?: string };
  children(): ReactNode;
}

/** One tab of a `KitTabGroup`, which reads these properties. */
export const KitTabGroupTab = (_: KitTabGroupTabProps) => null;

type Tab = ReactElement<KitTabGroupTabProps> | false | null | undefined;

interface KitTabGroupProps {
  /** The name of the tab to show first. Default: the first one. */
  initialRouteName?: string;
  /** Opens a tab from outside. Needs `onOpen`. */
  routeName?: string;
  /** Called with the name of a tab that the user opens. */
  onOpen?(name: string): void;
  children: Tab | Tab[];
}

/**
 * Labels of tabs, and the content of the chosen one. A tab starts when it is first opened, and keeps
 * its state from then on.
 */
export function KitTabGroup({ initialRouteName, routeName, onOpen, children }: KitTabGroupProps) {
  const tabs = (Children.toArray(children) as ReactElement<KitTabGroupTabProps>[]).map(
    ({ props }) => props,
  );
  const [visited, setVisited] = useState([routeName ?? initialRouteName]);
  const isVisible = useScreenVisibility();
  const shown = tabs.find(({ name }) => name === visited.at(-1)) ?? tabs[0];
  const show = (name: string) => setVisited([...visited.filter(other => other !== name), name]);
  if (routeName && routeName !== visited.at(-1)) show(routeName);

  function open(name: string) {
    show(name);
    onOpen?.(name);
  }

  return (
    <View style={styles.fill}>
      <ArrowKeyGroup role="tablist" style={styles.labels}>
        {tabs.map(({ name, options }) => (
          <KitTab
            key={name}
            role="tab"
            active={name === shown?.name}
            fontSize={KitFontSize.m}
            onPress={() => open(name)}>
            {options?.title ?? name}
          </KitTab>
        ))}
      </ArrowKeyGroup>
      {tabs.map(
        ({ name, options, children: render }) =>
          (name === shown.name || visited.includes(name)) && (
            <View
              key={name}
              role="tabpanel"
              aria-label={options?.title ?? name}
              style={name === shown.name ? styles.fill : styles.hidden}>
              <ScreenVisibilityContext value={isVisible && name === shown.name}>
                {render()}
              </ScreenVisibilityContext>
            </View>
          ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  labels: { flexDirection: 'row' },
  hidden: { display: 'none' },
});
