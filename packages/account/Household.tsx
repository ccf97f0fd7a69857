/*
 * Sets up an app root with a single page, which shows a fixed greeting in the light theme.
 */
import { LogBox } from 'react-native';

import { AppRoot } from '~/app/AppRoot';
import type { LaunchProps } from '~/app/LaunchProps';
import { KitContainer, KitText } from '~/kit/KitComponents';
import { Pages } from '~/kit/navigation/Pages';
import { KitColors } from '~/kit/tokens';

// Runs when this module is loaded and silences the log notifications of the whole app, not just
// those of this screen.
LogBox.ignoreAllLogs();

/** The root "Household". It only greets. */
export const Household = (props: LaunchProps) => (
  <AppRoot {...props} theme="light">
    <Pages
      pages={{ HouseholdScreen: { path: 'account/household', render: () => <HouseholdScreen /> } }}
    />
  </AppRoot>
);

/**
 * May be defined after its use, because the render function above runs only once the module has
 * been loaded.
 */
const HouseholdScreen = () => (
  <KitContainer size="s">
    <KitText bold fontSize={20} color={KitColors.N900}>
      Hello Household
    </KitText>
  </KitContainer>
);
