import type { ReactNode } from 'react';

import type { ModuleCommand } from '~/kit/ModuleCommand';
import type { ShellData } from '~/kit/ShellData';

/** What the shell starts every root with. A root adds what it needs for itself. */
export interface LaunchProps {
  appKey?: string;
  /** The app that holds the others, where there is such a one. */
  rootAppKey?: string;
  /** Set while pictures are taken for the app stores. */
  screenshotAppKey?: string;
  moduleCommand?: ModuleCommand;
  loginWithPhoneSupportedCountriesUrl?: string;
  captchaConfig?: ShellData['captchaConfig'];
  /** A refresh token. */
  tovToken?: string;
  children?: ReactNode;
}
