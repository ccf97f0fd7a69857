import { Children, type ReactElement, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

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
  children: Tab | Tab[];
}

/**
 * Labels of tabs, and the content of the chosen one. A tab starts when it is first opened, and keeps
 * its state from then on.
 */
export function KitTabGroup({ initialRouteName, children }: KitTabGroupProps) {
  const tabs = (Children.toArray(children) as ReactElement<KitTabGroupTabProps>[]).map(
    ({ props }) => props,
  );
  const [visited, setVisited] = useState([initialRouteName]);
  const shown = tabs.find(({ name }) => name === visited.at(-1)) ?? tabs[0];
  const open = (name: string) => setVisited([...visited.filter(other => other !== name), name]);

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
              {render()}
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
