import { useState } from 'react';

import { useRootAppContext } from '~/app/RootAppContext';
import { useShellContext } from '~/kit/ShellContext';
import { DOMAIN_APPS, DOMAIN_LIBRARY } from '~/service/searchDomains';

import { MediaSearch } from './media/MediaSearch';

interface SearchTabsProps {
  /** What to offer: "library", "apps" or "groups". */
  domains?: readonly string[];
  /** The text to search for at first. */
  q?: string;
  /** The type of groups to search for at first. */
  typeFilterValue?: string;
}

/** The searches of an app: its media, the members of its container, or its groups. */
export function SearchTabs({ domains = [DOMAIN_LIBRARY, DOMAIN_APPS], ...props }: SearchTabsProps) {
  const { appKey } = useShellContext().app;
  const rootApp = useRootAppContext();
  const [first] = useState(props); // what people type later is in the page's address, too
  const isContainer = Boolean(rootApp?.is_container);
  const hasMedia = domains.includes(DOMAIN_LIBRARY) && !(isContainer && rootApp?.id === appKey);
  return hasMedia ? <MediaSearch q={first.q} /> : null;
}
