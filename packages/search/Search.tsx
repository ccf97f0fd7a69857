import { useTranslation } from 'react-i18next';

import { AppRoot } from '~/app/AppRoot';
import { FavoriteAppsProvider, useFavoriteAppsContext } from '~/app/FavoriteAppsContext';
import type { LaunchProps } from '~/app/LaunchProps';
import { RootAppContextProvider, useRootAppContext } from '~/app/RootAppContext';
import { hostPlatform } from '~/kit/host';
import { DismissButton } from '~/kit/navigation/DismissButton';
import { Pages } from '~/kit/navigation/Pages';
import { PresentationStyle } from '~/kit/ShellAction';
import { useShellContext } from '~/kit/ShellContext';
import { searchConstants } from '~/listItems/searchConstants';

import { getDefaultAppFilterValue } from './media/appFilter';
import { getOfferedSearches } from './offeredSearches';
import { resultPage } from './resultPage';
import { type ResultCommand, resultParamsOfCommand } from './resultParams';
import { SearchTabs } from './SearchTabs';
import { browseTypes } from './tags/browseTypes';
import { type TagBrowseParams, TagBrowseScreen } from './tags/TagBrowseScreen';
import { Tour } from './tour/Tour';
import { useIsTourDue } from './tour/useIsTourDue';

type SearchCommand = ResultCommand & TagBrowseParams & { suppressHeader?: boolean };

interface SearchProps extends LaunchProps {
  moduleCommand?: SearchCommand;
  /** What the search offers: "library", "apps" or "groups". */
  domains?: string[];
  headerTitle?: string;
  headerShown?: boolean;
  /** True: the search is the first screen of the shell's own stack, so its left button closes that. */
  isNativeNavStackAtRoot?: boolean;
  presentationStyle?: PresentationStyle;
  /** The first part of the pages' addresses in browsers. */
  pathPrefix?: string;
  /** False keeps the address of the browser. */
  enableLinking?: boolean;
}

/** The root "Search": people search the app, browse its media by tag, and open one result. */
export const Search = (props: SearchProps) => (
  <AppRoot {...props} theme="light">
    <RootAppContextProvider props={props}>
      <FavoriteAppsProvider>
        <SearchPages {...props} />
      </FavoriteAppsProvider>
    </RootAppContextProvider>
  </AppRoot>
);

function SearchPages(props: SearchProps) {
  const { domains, headerTitle, isNativeNavStackAtRoot, pathPrefix, enableLinking } = props;
  const { t } = useTranslation(['search', 'carPlay', 'dynamicMedia']);
  const isHeaderHidden = useIsHeaderHidden(props);
  const isTourDue = useIsTourDue();
  const { appKey } = useShellContext().app;
  const { favoriteApps } = useFavoriteAppsContext();
  const moduleCommand = {
    ...props.moduleCommand,
    appFilterValue:
      props.moduleCommand?.appFilterValue || getDefaultAppFilterValue(favoriteApps, appKey),
  };
  const { hasApps } = getOfferedSearches(appKey, useRootAppContext(), domains);
  // the tour would replace what the address asks for, such as a text to search
  const followsAddress = hostPlatform === 'web' && Boolean(pathPrefix) && enableLinking !== false;
  const mayBeginWithTour = hasApps && !followsAddress;
  if (mayBeginWithTour && isTourDue === undefined) return null;
  return (
    <Pages
      home="Search"
      first={
        firstPageOf(moduleCommand) ?? (mayBeginWithTour && isTourDue ? { name: 'Tour' } : undefined)
      }
      // in browsers, the page around it has a header
      options={{ headerShown: hostPlatform !== 'web' || enableLinking === false }}
      pathPrefix={pathPrefix}
      enableLinking={enableLinking}
      pages={{
        Search: {
          path: 'search',
          query: ['q', 'type'],
          title: headerTitle ?? t('headerTitle'),
          options: {
            ...(isHeaderHidden && { headerShown: false }),
            ...(isNativeNavStackAtRoot && { headerLeft: () => <DismissButton /> }),
          },
          render: params => <SearchTabs domains={domains} {...moduleCommand} {...params} />,
        },
        Browse: {
          options: ({ route }) => {
            const { tagType } = route.params as TagBrowseParams;
            const type = browseTypes.find(type => type.tagType === tagType);
            return { title: type && t(type.pluralKey) };
          },
          render: params => <TagBrowseScreen {...(params as TagBrowseParams)} />,
        },
        Result: resultPage,
        Tour: {
          options: { headerShown: false, animation: 'none', gestureEnabled: false },
          render: () => <Tour />,
        },
      }}
    />
  );
}

/** The page that a command opens instead of the search. */
function firstPageOf({ name, ...command }: SearchCommand) {
  if (name === searchConstants.COMMAND_NAVIGATE_SEARCH) return { name: 'Search' };
  if (name === searchConstants.COMMAND_NAVIGATE_TOUR) return { name: 'Tour' };
  if (name === searchConstants.COMMAND_NAVIGATE_BROWSE) {
    const { appFilterValue, tagType, sortByTagCount } = command;
    return { name: 'Browse', params: { appFilterValue, tagType, sortByTagCount } };
  }
  if (name === searchConstants.COMMAND_NAVIGATE_RESULT)
    return { name: 'Result', params: resultParamsOfCommand(command) };
  return undefined;
}

/** The container app shows its search under its own top bar, unless it opens it as a modal. */
function useIsHeaderHidden({ appKey, headerShown, presentationStyle, moduleCommand }: SearchProps) {
  const rootApp = useRootAppContext();
  const isContainer = rootApp?.is_container && rootApp.id === appKey;
  const isUnderTopBar = isContainer && presentationStyle !== PresentationStyle.Modal;
  return headerShown === false || Boolean(moduleCommand?.suppressHeader) || isUnderTopBar;
}
