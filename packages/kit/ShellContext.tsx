import { createContext, type ReactNode, useContext } from 'react';

import { QUENTERRA_AUTH_PROVIDER_ID } from './authProviders';
import { defaultShellData, type ShellData } from './ShellData';

export const ShellContext = createContext<ShellData>(defaultShellData);

export const useShellContext = () => useContext(ShellContext);

export function ShellContextProvider(props: { shellData: ShellData; children?: ReactNode }) {
  return <ShellContext value={props.shellData}>{props.children}</ShellContext>;
}

export { ShellContextProvider as WebShellContextProvider };

/** For a root in a web page that passes `shellData` as a launch property. */
export function WebShellAppProvider(props: {
  rootProps: { shellData?: ShellData };
  children?: ReactNode;
}) {
  const { shellData = defaultShellData } = props.rootProps;
  return (
    <ShellContextProvider shellData={withAccessToken(shellData)}>
      {props.children}
    </ShellContextProvider>
  );
}

/** Without `accessTokens`, `tokens.user` is the access token of the platform's own provider. */
function withAccessToken(shellData: ShellData): ShellData {
  const { user, accessTokens } = shellData.tokens;
  if (!user || Object.keys(accessTokens ?? {}).length) return shellData;
  return {
    ...shellData,
    tokens: { ...shellData.tokens, accessTokens: { [QUENTERRA_AUTH_PROVIDER_ID]: user } },
  };
}
