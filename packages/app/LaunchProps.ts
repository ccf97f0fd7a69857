import type { ReactNode } from 'react';

import type { ModuleCommand } from '~/kit/ModuleCommand';
import type { ShellData } from '~/kit/ShellData';

/** The launch properties that the shell passes to every root. Some roots have more. */
export interface LaunchProps {
  appKey?: string;
  /** The key of the container app, if this app is part of one. */
  rootAppKey?: string;
  /** Set while screenshots for the app stores are taken. */
  screenshotAppKey?: string;
  moduleCommand?: ModuleCommand;
  loginWithPhoneSupportedCountriesUrl?: string;
  captchaConfig?: ShellData['captchaConfig'];
  /** A refresh token. */
  tovToken?: string;
  children?: ReactNode;
}
