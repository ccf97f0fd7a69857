import { getBranding } from '~/app/buildShellData';
import { useRootAppContext } from '~/app/RootAppContext';
import { useShellContext } from '~/kit/ShellContext';

/** The URL template of the logo that is shown until a picture has loaded. */
export function useRootLogo() {
  const { branding } = useShellContext().app;
  const rootApp = useRootAppContext();
  return (rootApp && getBranding(rootApp)?.silhouetteLogo) || branding?.silhouetteLogo;
}
