/*
 * Loads an event by its address and shows it as a scrolling page, or a load status while there is
 * no event to show. `useEvent` may run its loader once for the cache and once for the network, and
 * remembers which address has had its view counted. The screen then decides whether data left from
 * an earlier address may still be shown.
 */
import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { LoadStatus } from '~/kit/KitComponents';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { bodyOf, LoadError } from '~/kit/loading/bodyOf';
import type { Read } from '~/kit/loading/loader';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { readAsGuest } from '~/service/readAsGuest';

import { EventDetail, useEventColumns } from './EventDetail';
import type { EventDetailFeed } from './eventFeed';

/**
 * An empty object is no event either; `loadEvent` turns it into a failure instead of a blank page.
 */
const isEvent = (body: unknown): body is EventDetailFeed =>
  body instanceof Object && Object.keys(body).length > 0;

/** An event that was opened before is shown at once, also without a connection. */
function useEvent(url?: string) {
  const { appKey } = useShellContext().app;
  const countedUrl = useRef<string>(undefined);

  async function loadEvent({ getFromCache, signal }: Read, url: string) {
    // A missing address fails like an unknown one, without a request.
    if (!url) throw new LoadError({ status: 404, data: null });
    // True until a network read for this address has finished, so loading the same event again
    // doesn't ask for a second view.
    const impression = countedUrl.current !== url;
    const response = await readAsGuest({
      url,
      appKey,
      impression,
      revalidate: true,
      getFromCache,
      signal,
    });
    // A cached or aborted read must not set this, or the network read that follows would go out
    // without its impression.
    if (!getFromCache && !signal.aborted) countedUrl.current = url;
    const body = bodyOf(response);
    if (!isEvent(body)) throw new LoadError({ status: response.status ?? 0, data: null });
    return body;
  }

  return useLoad(['event', url ?? ''], loadEvent, { storedFirst: true, isPublic: true });
}

export function EventScreen({ url }: { url?: string }) {
  const colors = useSchemeColors();
  const { hasTwoColumns } = useEventColumns();
  const event = useEvent(url);
  // if a new address fails, people must not register for the event of the last one
  const load: typeof event =
    event.isPrevious && event.failure
      ? { ...event, status: 'failed', data: undefined, failure: event.failure }
      : event;
  // Decided by the data and not by the status: when refreshing the same address fails, an event
  // that is already there stays readable.
  return (
    <KitSafeAreaView style={[styles.screen, { backgroundColor: colors.background }]}>
      {load.data ? (
        <ScrollView contentContainerStyle={[styles.content, hasTwoColumns && styles.twoColumns]}>
          <EventDetail eventDetail={load.data} />
        </ScrollView>
      ) : (
        <View style={styles.status}>
          <LoadStatus load={load} />
        </View>
      )}
    </KitSafeAreaView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { paddingTop: KitSpacing.m, paddingBottom: KitSpacing.xxl },
  twoColumns: { paddingTop: KitSpacing.xxl },
  status: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
