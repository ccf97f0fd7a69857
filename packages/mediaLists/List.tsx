import { useTranslation } from 'react-i18next';

import { AppRoot } from '~/app/AppRoot';
import type { LaunchProps } from '~/app/LaunchProps';
import { Pages } from '~/kit/navigation/Pages';

import { ListGrid } from './ListGrid';

interface ListProps extends LaunchProps {
  /** Which list to show: "continuePlaying" or "listMediaSeries". */
  nativeEventKey?: string;
}

/** The root "List": all items of a media row, which the user opens from the title of the row. */
export const List = (props: ListProps) => (
  <AppRoot {...props} theme="light">
    <ListPages {...props} />
  </AppRoot>
);

const titles = {
  continuePlaying: 'continuePlayingTitle',
  listMediaSeries: 'listMediaSeriesTitle',
  listMediaItemsPerSeries: 'listMediaItemsPerSeriesTitle',
} as const;

function ListPages({ moduleCommand, nativeEventKey = '' }: ListProps) {
  const { t } = useTranslation('list');
  const titleKey = titles[nativeEventKey as keyof typeof titles];
  const title = (moduleCommand?.title as string) || (titleKey ? t(titleKey) : '');
  return <Pages pages={{ List: { title, render: () => <ListGrid name={nativeEventKey} /> } }} />;
}
