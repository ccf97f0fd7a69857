import { ApplicationContextProvider } from '~/app/ApplicationContext';
import { loadWhenStarted } from '~/kit/loadWhenStarted';
import { ThemeContextWrapper } from '~/kit/ThemeContext';

import { NotFoundPage } from './NotFoundPage';
import { type PromptProps, prompts } from './prompts/prompts';

/** Prompts don't need the screens, so these load when a command opens one. */
const { StartedRoot: RouteRoot } = loadWhenStarted(
  async () => (await import('./routes/NativeShellNavigator')).RouteRoot,
);

/** Shows a prompt or a screen for the shell, or "not found" for any other command. */
export function NativeShell(props: PromptProps) {
  const { name = '', route } = props.moduleCommand ?? {};
  if (Object.hasOwn(prompts, name)) return prompts[name](props);
  if (route) return <RouteRoot {...props} />;
  return (
    <ApplicationContextProvider {...props}>
      <ThemeContextWrapper>
        <NotFoundPage />
      </ThemeContextWrapper>
    </ApplicationContextProvider>
  );
}
