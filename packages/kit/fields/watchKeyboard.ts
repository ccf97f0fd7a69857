/** The height that the on-screen keyboard covers. On a zoomed page it can't be measured. */
const getCovered = ({ height, offsetTop, scale }: VisualViewport) =>
  scale > 1 ? 0 : Math.max(0, window.innerHeight - height - offsetTop);

/**
 * For browsers: calls back with the height that the on-screen keyboard covers, whenever it may have
 * changed. Returns a function that ends this.
 */
export function watchKeyboard(onChange: (covered: number) => void) {
  const viewport = window.visualViewport;
  if (!viewport) return undefined;
  const update = () => onChange(getCovered(viewport));
  viewport.addEventListener('resize', update);
  viewport.addEventListener('scroll', update);
  return () => {
    viewport.removeEventListener('resize', update);
    viewport.removeEventListener('scroll', update);
  };
}
