/** What `npm run bench` starts the page with. */
interface Window {
  start: { root: string; props: Record<string, unknown> };
}
