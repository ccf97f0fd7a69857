/*
 * Turns the table of previews into pages, each with its name as route, path and title, and puts
 * the list in front as home.
 */
import { Pages, type PageTable } from '~/kit/navigation/Pages';

import { GalleryList } from './GalleryList';
import { previews } from './previews';

const pages: PageTable = {
  Gallery: { path: '', title: 'Gallery', render: () => <GalleryList /> },
  ...Object.fromEntries(
    Object.entries(previews).map(([name, Preview]) => [
      name,
      { path: name, title: name, render: () => <Preview /> },
    ]),
  ),
};

export const GalleryScreens = () => <Pages home="Gallery" pathParam="component" pages={pages} />;
