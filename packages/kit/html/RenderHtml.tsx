import type { RenderHTMLProps } from '@native-html/render';
import { type ReactNode, Suspense } from 'react';

import { loadOnUse } from '../loadOnUse';

/** The renderer is large and many pages have no HTML, so it is loaded on first use. */
const Renderer = loadOnUse(() => import('@native-html/render'));

interface RenderHtmlProps extends Omit<RenderHTMLProps, 'source'> {
  html: string;
  /** Shown while the renderer loads. */
  children?: ReactNode;
}

/** Renders HTML with native views. Scripts and iframes in it are ignored. */
export const RenderHtml = ({ html, children, ...props }: RenderHtmlProps) => (
  <Suspense fallback={children}>
    <Renderer source={{ html }} {...props} />
  </Suspense>
);
