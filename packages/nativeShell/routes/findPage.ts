/**
 * The page that opens first for a route of the shell, with the last part of the route as its id. The
 * app's custom path may stand before the path of the page. Of several pages that match, the first counts.
 */
export function findPage(route: string, pages: Record<string, { path: string }>) {
  const [path] = route.split(/[?#]/, 1);
  const [name = 'notFound'] =
    Object.entries(pages).find(([, page]) =>
      `${path}/`.includes(`/${page.path.replace('/:id', '')}/`),
    ) ?? [];
  return { name, params: { id: path.split('/').at(-1)! } };
}
