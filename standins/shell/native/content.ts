import { onlyRootProps } from '../address';
import { type RootRow, rootTable } from '../rootTable';
import { isRegistered } from './roots';
import type { NewScreen } from './screens';

/** The content of a screen: one of Keld's roots, a web page, or a note from the shell. */
export type Content = RootContent | Note | { url: string };

interface RootContent {
  root: string;
  props: Record<string, unknown>;
}

interface ThemeProps {
  theme?: string;
  moduleCommand?: { route?: string };
}

interface Note {
  note: string;
  details?: Record<string, unknown>;
}

/** A root, or the reason why it cannot start. */
export const rootContent = (root: string, props: RootContent['props']): RootContent | Note =>
  isRegistered(root)
    ? { root, props: { ...rootTable[root]?.props, ...props } }
    : {
        note: `“${root}” can’t start: no root is registered under that name.`,
        details: props,
      };

/** A root with additional launch properties from the URL. */
export function addressedContent(root: string, props: RootContent['props'] = {}) {
  try {
    return rootContent(root, { ...props, ...JSON.parse(onlyRootProps) });
  } catch (error) {
    return {
      note: 'The “props” in the address are not valid JSON.',
      details: { props: onlyRootProps, error: String(error) },
    };
  }
}

/** The bars around a root. */
export const getBars = (root: string) => ({
  title: rootTable[root]?.name ?? root,
  hasTopBar: rootTable[root]?.topBar !== 'own',
  isBelowTopBar: rootTable[root]?.topBar === 'above',
  hasTabBar: rootTable[root]?.hasTabBar ?? true,
});

/** The theme of a root that ignores the phone's, because of its props or by itself. */
export function getOwnTheme(root: string, content: Content) {
  const { theme, moduleCommand } = 'props' in content ? (content.props as ThemeProps) : {};
  const row: RootRow | undefined = rootTable[root];
  const routes = Object.entries(row?.routeThemes ?? {});
  const ofRoute = routes.find(([route]) => moduleCommand?.route?.startsWith(route))?.[1];
  return theme ?? ofRoute ?? row?.theme;
}

export function rootScreen(root: string, props: RootContent['props']): NewScreen {
  const content = rootContent(root, props);
  const bars = getBars(root);
  return { content, ...bars, hasTopBar: bars.hasTopBar || 'note' in content };
}
