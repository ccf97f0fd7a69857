import type { ReactElement } from 'react';

import type { LaunchProps } from '~/app/LaunchProps';
import { loadWhenStarted } from '~/kit/loadWhenStarted';
import type { ModuleCommand } from '~/kit/ModuleCommand';

import type { AddPhonePromptProps } from './AddPhonePromptContent';
import type { AppUpdatePromptProps } from './AppUpdatePrompt';
import { UnaskedPrompt } from './UnaskedPrompt';

export interface PromptProps extends LaunchProps {
  /** The prompt to show, with its arguments. */
  moduleCommand?: ModuleCommand & AddPhonePromptProps & AppUpdatePromptProps;
}

// These stand in a file of their own: a link to a sermon preloads all that `NativeShell.tsx` itself loads.
const { StartedRoot: AddPhonePrompt } = loadWhenStarted(
  async () => (await import('./AddPhonePrompt')).AddPhonePrompt,
);
const { StartedRoot: AppUpdatePrompt } = loadWhenStarted(
  async () => (await import('./AppUpdatePrompt')).AppUpdatePrompt,
);

/** The prompts, by the name of the module command that opens them. */
export const prompts: Record<string, (props: PromptProps) => ReactElement> = {
  addPhonePrompt: props => (
    <UnaskedPrompt {...props}>
      <AddPhonePrompt {...props.moduleCommand} />
    </UnaskedPrompt>
  ),
  appUpdatePrompt: ({ rootAppKey, appKey, moduleCommand }) => (
    <AppUpdatePrompt {...moduleCommand} appKey={appKey} rootAppKey={rootAppKey} />
  ),
};
