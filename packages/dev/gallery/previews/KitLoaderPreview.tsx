/*
 * Shows the loading ring in several sizes and colours, with the progress indicator at 80 percent
 * after them.
 */
import { KitLoader, KitProgress } from '~/kit/KitComponents';

import { Examples, Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';
import { unset } from '../samples';

const propList: PropsList = [
  { name: 'color', default: 'N300', description: 'Colour of the ring.' },
  { name: 'black', default: 'false (bool)', description: 'A nearly black ring.' },
  { name: 'white', default: 'false (bool)', description: 'A white ring.' },
  { name: 'gray', default: 'false (bool)', description: 'A grey ring.' },
  { name: 'delay', default: unset, description: 'Milliseconds until it appears.' },
  { name: 'small', default: 'false (bool)', description: 'Diameter of 20 points.' },
  { name: 'large', default: 'false (bool)', description: 'Diameter of 48 points, the default.' },
];

/**
 * The first ring and the one with size 48 have the same diameter, since the table gives 48 as the
 * default. The last one appears 4000 ms, or four seconds, after the page opens, so its place looks
 * empty until then.
 */
export const KitLoaderPreview = () => (
  <Preview propList={propList}>
    <Examples>
      <KitLoader />
      <KitLoader small />
      <KitLoader size={48} />
      <KitLoader black />
      <KitLoader color="#4f63ff" />
      <KitLoader gray delay={4000} />
    </Examples>
    <KitProgress percentage={80} />
  </Preview>
);
