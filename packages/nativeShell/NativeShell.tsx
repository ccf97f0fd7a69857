import type { ReactElement } from 'react';

import { ApplicationContextProvider } from '~/app/ApplicationContext';
import type { LaunchProps } from '~/app/LaunchProps';
import { loadWhenStarted } from '~/kit/loadWhenStarted';
import type { ModuleCommand } from '~/kit/ModuleCommand';
import { ThemeContextWrapper } from '~/kit/ThemeContext';

import { NotFoundPage } from './NotFoundPage';
import { AddPhonePrompt } from './prompts/AddPhonePrompt';
import type { AddPhonePromptProps } from './prompts/AddPhonePromptContent';
import { AppUpdatePrompt, type AppUpdatePromptProps } from './prompts/AppUpdatePrompt';
import { UnaskedPrompt } from './prompts/UnaskedPrompt';

interface NativeShellProps extends LaunchProps {
  /** The prompt to show, with its arguments. */
  moduleCommand?: ModuleCommand & AddPhonePromptProps & AppUpdatePromptProps;
}

/** The prompts, by the name of the module command that opens them. */
const prompts: Record<string, (props: NativeShellProps) => ReactElement> = {
  addPhonePrompt: props => (
    <UnaskedPrompt {...props}>
      <AddPhonePrompt {...props.moduleCommand} />
    </UnaskedPrompt>
  ),
  appUpdatePrompt: ({ rootAppKey, appKey, moduleCommand }) => (
    <AppUpdatePrompt {...moduleCommand} appKey={appKey} rootAppKey={rootAppKey} />
  ),
};

/** Prompts don't need the screens, so these load when a command opens one. */
const { StartedRoot: RouteRoot } = loadWhenStarted(
  async () => (await import('./routes/NativeShellNavigator')).RouteRoot,
);

/** Shows a prompt or a screen for the shell, or "not found" for any other command. */
export function NativeShell(props: NativeShellProps) {
  const { name = '', route } = props.moduleCommand ?? {};
  if (route !== undefined) return <RouteRoot {...props} />;
  if (Object.hasOwn(prompts, name)) return prompts[name](props);
  return (
    <ApplicationContextProvider {...props}>
      <ThemeContextWrapper>
        <NotFoundPage />
      </ThemeContextWrapper>
    </ApplicationContextProvider>
  );
}
