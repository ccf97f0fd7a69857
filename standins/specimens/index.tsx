import { type ComponentType, lazy, Suspense } from 'react';
import { AppRegistry, ScrollView, Text } from 'react-native';

import { inRootWrapper } from '~/kit/RootWrapper';
import { ThemeContextWrapper } from '~/kit/ThemeContext';
import { getSchemeColors } from '~/kit/useSchemeColors';

import { isDark } from '../shell/address';

/**
 * Pages with examples of components, one file each in `pages/`. Open a page by its file name:
 * `/?device=web&root=Specimens&props={"page":"text"}`, and add `&theme=dark` for dark colours.
 */
const files = require.context('./pages', false, /\.tsx$/, 'lazy');

export const specimenPages: string[] = files.keys().map((file: string) => file.slice(2, -4));

const pages: Record<string, ComponentType<object>> = Object.fromEntries(
  specimenPages.map(name => [name, lazy(() => files(`./${name}.tsx`))]),
);

function Specimens({ page, ...launchProps }: { page?: string }) {
  const Page = pages[page ?? ''];
  const theme = isDark ? 'dark' : 'light';
  return (
    <ThemeContextWrapper theme={theme}>
      <ScrollView
        tabIndex={0} // lets the keyboard scroll a page without controls
        style={{ backgroundColor: getSchemeColors(theme).background }}>
        <Suspense>
          {Page ? <Page {...launchProps} /> : <Text>{specimenPages.join('\n')}</Text>}
        </Suspense>
      </ScrollView>
    </ThemeContextWrapper>
  );
}

const wrapped = inRootWrapper(Specimens);
AppRegistry.registerComponent('Specimens', () => wrapped);
