import { feedsUrl } from '../native/app';

/** Example launch properties for roots that need more than an app key. */
const examples: Record<string, object> = {
  Auth: { appKey: 'CHURCH', presentationStyle: 'modal' },
  BlockPage: { url: `${feedsUrl}/list/home` },
  BlockPageEditor: { panelDirection: 'column' },
  Chat: { appKey: 'CHURCH', brandColor: '#4F63FF' },
  Common: { moduleCommand: { name: 'app_launch' } },
  DynamicMedia: { listId: 'media-tab' },
  List: { nativeEventKey: 'listMediaSeries' },
  NativeShell: { moduleCommand: { route: '/media/d/table23' } },
  Specimens: { page: 'text' },
};

/** This root redirects the whole page. */
const isRedirect = (root: string) => root === 'AuthRedirect';

export const rootExamples = (roots: readonly string[]) =>
  Object.fromEntries(
    roots
      .filter(root => !isRedirect(root))
      .map(root => [root, examples[root] ?? { appKey: 'CHURCH' }]),
  );
