import drawings from '~/kit/icons/drawings.json';

/** One of Keld's icons. Its component would load the kit before the bridge is there. */
export const KitIcon = ({ name }: { name: keyof typeof drawings }) => (
  <svg
    className="kit-icon"
    viewBox="0 0 24 24"
    aria-hidden="true"
    dangerouslySetInnerHTML={{ __html: (drawings[name] as { shapes: string }).shapes }}
  />
);
