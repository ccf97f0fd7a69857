/*
 * Nests the providers around a page's children and hands the remaining props to
 * `PresentationWrapper`. The order counts: the card that `PresentationWrapper` may show reads the
 * size class and the safe area insets, so their providers stand outside it. Feature flags, the
 * scripture modal and screen visibility stand inside it, around the page's content.
 */
import { ScriptureModalContextProvider } from '~/bible/ScriptureModal/ScriptureModalContext';
import { featureFlagClient } from '~/kit/featureFlags/client';
import { FeatureFlagProvider } from '~/kit/featureFlags/FeatureFlagProvider';
import { KitSafeAreaProvider } from '~/kit/layout/KitSafeArea';
import { EnsureRootWrapper } from '~/kit/RootWrapper';
import { ScreenVisibilityContextProvider } from '~/kit/ScreenVisibility';
import { SizeClassContextProvider } from '~/kit/sizes/SizeClass';
import { type Theme, ThemeContextWrapper } from '~/kit/ThemeContext';

import { PresentationWrapper, type PresentationWrapperProps } from './PresentationWrapper';

/**
 * The props that aren't named in the component's parameters go on to `PresentationWrapper` as they
 * are, so a new prop of that wrapper needs no change here.
 */
export interface BlockPageWrapperProps extends PresentationWrapperProps {
  /**
   * Used here for the feature flags alone. `PageBlock` takes the `appKey` for its blocks from the
   * page context.
   */
  appKey?: string;
  theme?: Theme;
  /** Another name of the screen in the shell's events, in addition to its id. */
  nativeEventKey?: string;
}

/** The providers that every page of blocks needs. */
export const BlockPageWrapper = ({
  appKey,
  theme,
  nativeEventKey,
  children,
  ...presentation
}: BlockPageWrapperProps) => (
  <EnsureRootWrapper>
    <ThemeContextWrapper theme={theme}>
      <KitSafeAreaProvider>
        <SizeClassContextProvider>
          <PresentationWrapper {...presentation}>
            <FeatureFlagProvider
              unleashInstance={featureFlagClient}
              appKey={appKey}
              source="blocks">
              <ScriptureModalContextProvider>
                <ScreenVisibilityContextProvider nativeEventKey={nativeEventKey}>
                  {children}
                </ScreenVisibilityContextProvider>
              </ScriptureModalContextProvider>
            </FeatureFlagProvider>
          </PresentationWrapper>
        </SizeClassContextProvider>
      </KitSafeAreaProvider>
    </ThemeContextWrapper>
  </EnsureRootWrapper>
);
