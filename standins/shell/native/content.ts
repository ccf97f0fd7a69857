import { onlyRootProps } from '../address';
import { isRegistered } from './roots';
import type { NewScreen } from './screens';

/** The content of a screen: one of Keld's roots, a web page, or a note from the shell. */
export type Content = RootContent | Note | { url: string };

interface RootContent {
  root: string;
  props: Record<string, unknown>;
}

interface Note {
  note: string;
  details?: Record<string, unknown>;
}

/** Launch properties that only one root gets. */
const ownProps: Record<string, object> = {
  Bible: { readingPlanId: 'john-and-psalms' },
  DynamicMedia: { listId: 'media-tab', topBarStyle: 'transparentOnDark' },
};

/** A root, or the reason why it cannot start. */
export const rootContent = (root: string, props: RootContent['props']): RootContent | Note =>
  isRegistered(root)
    ? { root, props: { ...ownProps[root], ...props } }
    : {
        note: `“${root}” is not part of this build yet: no root is registered under that name.`,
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

/** Roots that render their own top bar, so the shell shows none. */
const withOwnTopBar = [
  'Auth',
  'Chat',
  'CheckInKiosk',
  'Groups',
  'List',
  'NativeShell',
  'Schedule',
  'Search',
];

/** Roots that extend below the top bar, so that their content doesn't move when they hide it. */
const belowTopBar = ['Bible', 'DynamicMedia'];

export function rootScreen(root: string, props: RootContent['props']): NewScreen {
  const content = rootContent(root, props);
  return {
    title: root,
    content,
    hasTopBar: 'note' in content || !withOwnTopBar.includes(root),
    isBelowTopBar: belowTopBar.includes(root),
  };
}
