/** `npm run bench` sets this before the page loads. */
interface Window {
  start: { root: string; props: Record<string, unknown> };
}
