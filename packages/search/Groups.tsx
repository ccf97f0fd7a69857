import { useTranslation } from 'react-i18next';
import { Provider } from 'react-redux';

import { AppRoot } from '~/app/AppRoot';
import type { LaunchProps } from '~/app/LaunchProps';
import { SOURCE_TYPES } from '~/auth/SourceContext';
import chatStore from '~/chatCore/store/chatStore';
import { GroupDetailScreen } from '~/groups/detail/GroupDetailScreen';
import { GroupEventDetailScreen } from '~/groups/events/GroupEventDetailScreen';
import { GroupsModuleCommandName, GroupsScreen } from '~/groups/groupsConstants';
import { useDocumentTitle } from '~/kit/hooks/useDocumentTitle';
import { useFavicon } from '~/kit/hooks/useFavicon';
import { hostPlatform } from '~/kit/host';
import type { ModuleCommand } from '~/kit/ModuleCommand';
import { DismissButton } from '~/kit/navigation/DismissButton';
import { Pages } from '~/kit/navigation/Pages';
import { useShellContext } from '~/kit/ShellContext';
import { DOMAIN_GROUPS } from '~/service/searchDomains';

import { SearchTabs } from './SearchTabs';

interface GroupsProps extends LaunchProps {
  /** The first part of the pages' addresses, as in "/CHURCH/groups/7". */
  pathPrefix?: string;
  /** False where the pages belong to another one, which keeps its address. */
  enableLinking?: boolean;
  /** Whether the search has a header. */
  headerShown?: boolean;
  /** True: the search is the first screen of the shell's own stack, so its left button closes that. */
  isNativeNavStackAtRoot?: boolean;
  /** "modal" shows every page over the one before. */
  presentationStyle?: string;
}

/** The root "Groups": people find a group, and join it. */
export const GroupsApp = (props: GroupsProps) => (
  <AppRoot {...props} theme="light" source={SOURCE_TYPES.MESSAGING}>
    <Provider store={chatStore}>
      <Groups {...props} />
    </Provider>
  </AppRoot>
);

const { SEARCH, RESULT, EVENT_DETAIL } = GroupsScreen;
const { NAVIGATE_RESULT, ...eventCommands } = GroupsModuleCommandName;

/** The page that a command of the shell opens. Without one it is the search. */
function getFirstPage({ name, ...fields }: ModuleCommand = {}) {
  if (name === NAVIGATE_RESULT) return { name: RESULT, params: fields };
  if (!Object.values<unknown>(eventCommands).includes(name)) return undefined;
  const takeAttendance = name === eventCommands.NAVIGATE_GROUP_EVENT_TAKE_ATTENDANCE;
  const { group_id: groupId, event_id: eventId } = fields;
  return { name: EVENT_DETAIL, params: { groupId, eventId, takeAttendance } };
}

/** The pages of the root, for other roots that show them too. */
export function Groups({
  moduleCommand,
  pathPrefix = '',
  enableLinking,
  headerShown = false,
  isNativeNavStackAtRoot,
  presentationStyle,
}: GroupsProps) {
  const { t } = useTranslation('groups');
  const { appKey, title } = useShellContext().app;
  const isOwnWebPage = pathPrefix === appKey;
  useDocumentTitle(isOwnWebPage ? title : undefined, t('headerTitle'));
  useFavicon(isOwnWebPage ? appKey : undefined);

  const isModal = !headerShown || presentationStyle === 'modal';
  return (
    <Pages
      pathPrefix={pathPrefix}
      enableLinking={enableLinking}
      home={SEARCH}
      first={getFirstPage(moduleCommand)}
      options={{
        headerShown: hostPlatform !== 'web',
        presentation: isModal ? 'fullScreenModal' : 'card',
      }}
      pages={{
        [SEARCH]: {
          path: 'groups',
          query: ['q', 'type'],
          title: t('headerTitle'),
          options: {
            headerShown: hostPlatform !== 'web' && headerShown && !moduleCommand?.suppressHeader,
            ...(isNativeNavStackAtRoot && { headerLeft: () => <DismissButton /> }),
          },
          render: params => (
            <SearchTabs
              domains={[DOMAIN_GROUPS]}
              isInPage={enableLinking === false}
              {...moduleCommand}
              {...params}
            />
          ),
        },
        [RESULT]: {
          path: 'groups/:id',
          query: ['invite_id'],
          render: ({ id, invite_id }) => <GroupDetailScreen staticParams={{ id, invite_id }} />,
        },
        [EVENT_DETAIL]: {
          path: 'groups/:groupId/events/:eventId',
          query: ['take_attendance', 'r'],
          options: { headerShown: false },
          render: () => <GroupEventDetailScreen />,
        },
      }}
    />
  );
}
