import { createContext, type ReactNode, useContext } from 'react';

import { RootLoader, StartFailure } from '~/kit/loader/StartStates';
import { useRetryPress } from '~/kit/loading/useRetryPress';
import type { AppRecord } from '~/service/AccountsService';

import type { LaunchProps } from './LaunchProps';
import { CurrentApp, useAppData } from './useAppData';

const RootAppContext = createContext<AppRecord | undefined>(undefined);

/**
 * The container app whose member the current app is, or the current app itself if it has no
 * container. Undefined in roots without a `RootAppContextProvider`.
 */
export const useRootAppContext = () => useContext(RootAppContext);

interface Props {
  /** The launch properties of the root. */
  props: LaunchProps;
  children?: ReactNode;
}

/** Loads the root app before its children. Must stand inside an `ApplicationContextProvider`. */
export function RootAppContextProvider({ props, children }: Props) {
  const rootAppKey = props.rootAppKey || props.appKey;
  const currentApp = useContext(CurrentApp);
  const isCurrent = currentApp?.id === rootAppKey;
  const load = useAppData(isCurrent ? undefined : rootAppKey);
  const { isRetrying, retry } = useRetryPress(load);
  const rootApp = isCurrent ? currentApp : load.data;
  if (load.status === 'failed' && !isRetrying) return <StartFailure code={550} onRetry={retry} />;
  if (!rootApp) return <RootLoader />;
  return <RootAppContext value={rootApp}>{children}</RootAppContext>;
}

const memberAppWords = { SITES: 'site', CAMPUSES: 'campus', CHURCHES: 'church' } as const;

/**
 * What the members of a root app are called. Texts about them have a variant for each word:
 * `t('searchAll', { context: getMemberAppsContext(rootApp) })`.
 */
export function getMemberAppsContext(rootApp?: AppRecord) {
  const label = rootApp?._embedded?.['container-app-info']?.member_apps_label;
  return memberAppWords[label as keyof typeof memberAppWords] ?? 'church';
}
