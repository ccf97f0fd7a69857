import { StyleSheet, View } from 'react-native';

import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import {
  ErrorNotice,
  KitButton,
  KitListItem,
  KitLoader,
  KitSnack,
  KitText,
  LoadStatus,
} from '~/kit/KitComponents';
import { KitList } from '~/kit/lists/KitList';
import { KitRefreshControl } from '~/kit/lists/KitRefreshControl';
import { bodyOf } from '~/kit/loading/bodyOf';
import { invalidate } from '~/kit/loading/invalidate';
import { usePages } from '~/kit/loading/usePages';
import { KitSpacing } from '~/kit/tokens';
import { type MediaPlay, MediaPlayService } from '~/media/MediaPlayService';

import { Specimen } from '../Specimen';

const pageSize = 3;

/** The latest plays of all users, newest first. */
const usePlays = () =>
  usePages(
    ['plays'],
    async ({ page, ...read }) => {
      const answer = await MediaPlayService.getAll({
        pages: [
          ['number', page],
          ['size', pageSize],
        ],
        sorts: ['-updated_at'],
        includes: ['media-item'],
        ...read,
      });
      const items = bodyOf(answer)?._embedded?.['media-plays'];
      return items && { items, next: items.length === pageSize ? page + 1 : undefined };
    },
    { storedFirst: true },
  );

const titleOf = ({ _embedded }: MediaPlay) => _embedded['media-item'].title;

/**
 * Example of a list that loads page by page, with a write that changes it. Scroll to the end to load
 * more, pull the list down to refresh it, and stop the services to see it fail.
 */
export default function PagedListPage() {
  const plays = usePlays();
  const { running, run } = useOneAtATime();

  async function play() {
    const answer = await MediaPlayService.create({
      data: {
        app_key: 'CHURCH',
        progress_ms: 0,
        duration_ms: 1_902_000,
        _embedded: { 'end-user': { id: 'evelyn-hart' }, 'media-item': { id: 'my-shepherd' } },
      },
    });
    if (answer.ok === false) KitSnack.show('Could not play it');
    else invalidate('plays');
  }

  return (
    <Specimen title="Played last">
      <KitButton
        title="Play another one"
        onPress={() => run('play', play)}
        isLoading={running === 'play'}
      />
      <LoadStatus load={plays} />
      {plays.status === 'ready' && plays.failure && (
        <ErrorNotice message="These plays may be old: could not refresh them" />
      )}
      {plays.status === 'ready' && (
        <KitList
          tabIndex={0} // lets the keyboard scroll a list without controls
          style={styles.list}
          data={plays.data}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => <KitListItem title={titleOf(item)} />}
          ListEmptyComponent={<KitText center>Nothing has been played yet</KitText>}
          refreshControl={
            <KitRefreshControl refreshing={plays.isRefreshing} onRefresh={plays.refresh} />
          }
          onEndReached={plays.onEndReached}
          ListFooterComponentStyle={styles.more}
          ListFooterComponent={
            plays.moreFailure ? (
              <KitButton small title="Try again" onPress={plays.loadMore} />
            ) : plays.hasMore ? (
              <View style={styles.loader}>{plays.isLoadingMore && <KitLoader small />}</View>
            ) : undefined
          }
        />
      )}
    </Specimen>
  );
}

const styles = StyleSheet.create({
  list: { height: 220 },
  more: { padding: KitSpacing.l },
  /** Keeps the place of the loader free, so that the list doesn't jump. */
  loader: { height: 32 },
});
