import type { RenderHTMLProps } from '@native-html/render';
import { lazy, type ReactNode, Suspense } from 'react';

/** It is large, and many pages have no HTML, so it loads when the first does. */
const Renderer = lazy(() => import('@native-html/render'));

interface RenderHtmlProps extends Omit<RenderHTMLProps, 'source'> {
  html: string;
  /** Keeps the place while the renderer loads. */
  children?: ReactNode;
}

/** Draws HTML with the views of the platform. Scripts and frames in it are left out. */
export const RenderHtml = ({ html, children, ...props }: RenderHtmlProps) => (
  <Suspense fallback={children}>
    <Renderer source={{ html }} {...props} />
  </Suspense>
);
