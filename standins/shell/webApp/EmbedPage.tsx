import { MediaDetailEmbedScreen, MediaErrorLayout, MediaLoadingLayout } from '~/media';
import { useMediaItem } from '~/media/useMediaItem';

/** Shows the player alone, for an iframe on the church's own website. */
export function EmbedPage({ id }: { id: string }) {
  const { data: item, status } = useMediaItem(id);
  return (
    <div style={{ position: 'fixed', inset: 0, display: 'flex', background: '#000' }}>
      {item ? (
        <MediaDetailEmbedScreen mediaItem={item} />
      ) : status === 'loading' ? (
        <MediaLoadingLayout />
      ) : (
        <MediaErrorLayout />
      )}
    </div>
  );
}
