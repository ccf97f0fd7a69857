import { Provider } from 'react-redux';

import { ApplicationContextProvider } from '~/app/ApplicationContext';
import { featureFlagClient } from '~/kit/featureFlags/client';
import { FeatureFlagProvider } from '~/kit/featureFlags/FeatureFlagProvider';
import { KitSafeAreaProvider } from '~/kit/layout/KitSafeArea';
import { ScreenshotContextProvider } from '~/kit/ScreenshotContext';
import { SizeClassContextProvider } from '~/kit/sizes/SizeClass';
import { ThemeContextWrapper } from '~/kit/ThemeContext';

import { type BibleProps, ContentScreen } from './reader/ContentScreen';
import { bibleStore } from './store/bibleStore';

// Begins to load what a passage needs. Otherwise it loads only once the text is there. After a failure it
// loads on first use. A published page has these scripts sooner, because this file itself imports them.
for (const load of [() => import('./KitScripture/Scripture'), () => import('@native-html/render')])
  load().catch(() => {});

/** The root "Bible": the chapters of the Bible, and a reading plan. */
export const Bible = (props: BibleProps) => (
  <ApplicationContextProvider {...props}>
    <Provider store={bibleStore}>
      <ThemeContextWrapper>
        <SizeClassContextProvider>
          <KitSafeAreaProvider>
            <ScreenshotContextProvider props={props}>
              <FeatureFlagProvider
                unleashInstance={featureFlagClient}
                appKey={props.appKey}
                source="bible">
                <ContentScreen screenProps={props} />
              </FeatureFlagProvider>
            </ScreenshotContextProvider>
          </KitSafeAreaProvider>
        </SizeClassContextProvider>
      </ThemeContextWrapper>
    </Provider>
  </ApplicationContextProvider>
);
