/*
 * Chooses one element of the top bar by its name and wraps it in just the providers it needs. The
 * search button gets the bar's theme alone, the account button also the app, and the title the
 * root app's context as well. The launch props are handed on whole, so each provider picks its own
 * from them.
 */
import type { ReactNode } from 'react';

import { ApplicationContextProvider } from '~/app/ApplicationContext';
import type { LaunchProps } from '~/app/LaunchProps';
import { RootAppContextProvider } from '~/app/RootAppContext';
import { SOURCE_TYPES, SourceContextProvider } from '~/auth/SourceContext';
import { IsStartSilent } from '~/kit/loader/StartStates';
import { ScreenshotContextProvider } from '~/kit/ScreenshotContext';
import type { NativeTopBarStyle } from '~/kit/ShellAction';
import { ThemeContextWrapper } from '~/kit/ThemeContext';

import { AccountMenuButton } from './AccountMenuButton';
import { MediaSearchButton } from './MediaSearchButton';
import { TitleView } from './TitleView';
import { TopBarThemeContextWrapper } from './TopBarTheme';

interface NativeHeaderProps extends LaunchProps {
  /**
   * The last member admits any string, while editors still suggest the three known names.
   */
  element?: 'title_view' | 'button_account_menu' | 'button_media_search' | (string & {});
  topBarStyle?: NativeTopBarStyle;
  screenshotAppKey?: string;
}

/**
 * The root "NativeHeader": one element of the shell's own top bar. The shell starts it once for each.
 * A bar has no room for loaders and errors.
 */
export const NativeHeader = (props: NativeHeaderProps) => (
  <IsStartSilent value>
    <Element {...props} />
  </IsStartSilent>
);

function Element(props: NativeHeaderProps) {
  const { appKey, element, rootAppKey } = props;
  if (element === 'button_media_search') {
    // needs no app, so it appears at once
    return <OnTopBar {...props}>{<MediaSearchButton />}</OnTopBar>;
  }
  if (element === 'button_account_menu') {
    return (
      <WithApp {...props}>
        <OnTopBar {...props}>
          <AccountMenuButton />
        </OnTopBar>
      </WithApp>
    );
  }
  // A missing or unknown name renders nothing.
  if (element !== 'title_view') return null;
  // Switching needs a root app other than the running one. With root 'a', app 'b' can switch,
  // while app 'a' can't; without a root key nobody can.
  return (
    <WithApp {...props}>
      <RootAppContextProvider props={props}>
        <OnTopBar {...props}>
          <TitleView
            appSwitcherEnabled={Boolean(rootAppKey) && appKey !== rootAppKey}
            rootAppKey={rootAppKey}
          />
        </OnTopBar>
      </RootAppContextProvider>
    </WithApp>
  );
}

/**
 * The source is outermost, so that the application context and everything in it can read it.
 */
const WithApp = ({ children, ...props }: NativeHeaderProps & { children: ReactNode }) => (
  <SourceContextProvider source={SOURCE_TYPES.APP}>
    <ApplicationContextProvider {...props}>
      <ScreenshotContextProvider props={props}>{children}</ScreenshotContextProvider>
    </ApplicationContextProvider>
  </SourceContextProvider>
);

/**
 * The bar's theme falls back on the app's colour scheme, so it has to sit inside the theme
 * context. `topBarStyle` counts for the first render only: the wrapper keeps it as state and then
 * follows the shell.
 */
const OnTopBar = ({ topBarStyle, children }: NativeHeaderProps & { children: ReactNode }) => (
  <ThemeContextWrapper>
    <TopBarThemeContextWrapper initialTopBarStyle={topBarStyle}>
      {children}
    </TopBarThemeContextWrapper>
  </ThemeContextWrapper>
);
