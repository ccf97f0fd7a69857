/*
 * Wraps the live chat in its contexts: the source of events, feature flags, size class, emoji
 * picker and safe area. The flags get the app key from the shell, so this must be rendered inside
 * the shell's context.
 */
import type { ReactNode } from 'react';

import { SOURCE_TYPES, SourceContextProvider } from '~/auth/SourceContext';
import { EmojiPickerProvider } from '~/chatClient/EmojiPickerContext';
import { featureFlagClient } from '~/kit/featureFlags/client';
import { FeatureFlagProvider } from '~/kit/featureFlags/FeatureFlagProvider';
import '~/kit/i18n';
import { KitSafeAreaProvider } from '~/kit/layout/KitSafeArea';
import { useShellContext } from '~/kit/ShellContext';
import { SizeClassContextProvider, SizeClassV2, useSizeClass } from '~/kit/sizes/SizeClass';

/** The providers that the live chat needs. */
export function LiveChatAppWrapper({ children }: { children: ReactNode }) {
  const { appKey } = useShellContext().app;
  // A hook reads the contexts above its component, so this size is not taken from the
  // SizeClassContextProvider rendered below. Sizes under L give the emoji picker its small form.
  const { sizeClassV2 } = useSizeClass();
  return (
    <SourceContextProvider source={SOURCE_TYPES.LIVE_CHAT}>
      <FeatureFlagProvider unleashInstance={featureFlagClient} appKey={appKey} source="liveChat">
        <SizeClassContextProvider>
          <EmojiPickerProvider isSmall={sizeClassV2 < SizeClassV2.L}>
            <KitSafeAreaProvider style={{ flex: 1 }}>{children}</KitSafeAreaProvider>
          </EmojiPickerProvider>
        </SizeClassContextProvider>
      </FeatureFlagProvider>
    </SourceContextProvider>
  );
}
