import { HeaderShownContext } from '@react-navigation/elements';
import { useContext, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import type { Edge } from 'react-native-safe-area-context';

import { getMemberAppsContext, useRootAppContext } from '~/app/RootAppContext';
import { KitTabGroup, KitTabGroupTab } from '~/kit/KitComponents';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { useShellContext } from '~/kit/ShellContext';

import { AppSearch } from './apps/AppSearch';
import { GroupSearch } from './groups/GroupSearch';
import { MediaSearch } from './media/MediaSearch';
import { getOfferedSearches } from './offeredSearches';

interface SearchTabsProps {
  /** What to offer: "library", "apps" or "groups". */
  domains?: readonly string[];
  /** Whether it is a part of another page, which already keeps it clear of the system's bars. */
  isInPage?: boolean;
  /** The text to search for at first. */
  q?: string;
  /** The type of groups to search for at first: from a command, or from the page's address. */
  typeFilterValue?: string;
  type?: string;
}

/** The searches of an app: its media, the members of its container, or its groups. */
export function SearchTabs({ domains, isInPage = false, ...props }: SearchTabsProps) {
  const { t } = useTranslation('search');
  const { appKey } = useShellContext().app;
  const rootApp = useRootAppContext();
  const [first] = useState(props); // what people type later is in the page's address, too
  const { hasMedia, hasApps, hasGroups } = getOfferedSearches(appKey, rootApp, domains);

  const media = <MediaSearch q={first.q} />;
  const apps = <AppSearch q={first.q} />;
  const groups = <GroupSearch q={first.q} type={first.type ?? first.typeFilterValue} />;
  const hasHeader = useContext(HeaderShownContext);
  const edges: Edge[] = hasHeader ? ['bottom'] : ['top', 'bottom'];

  return (
    <KitSafeAreaView edges={isInPage ? [] : edges} style={styles.page}>
      {hasMedia && hasApps ? (
        <KitTabGroup initialRouteName="Media">
          <KitTabGroupTab name="Media" options={{ title: t('tabTitle_media') }}>
            {() => media}
          </KitTabGroupTab>
          <KitTabGroupTab
            name="Apps"
            options={{ title: t('tabTitle', { context: getMemberAppsContext(rootApp) }) }}>
            {() => apps}
          </KitTabGroupTab>
        </KitTabGroup>
      ) : (
        (hasApps && apps) || (hasMedia && media) || (hasGroups && groups)
      )}
    </KitSafeAreaView>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
