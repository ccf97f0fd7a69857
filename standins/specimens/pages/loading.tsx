/*
 * Shows sermons loaded with useLoad, and two buttons that change their order. A press sets sort,
 * which is part of the load key, so each order is a load of its own.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitButton, KitText, LoadStatus } from '~/kit/KitComponents';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { KitSpacing } from '~/kit/tokens';
import { MediaItemService } from '~/service/MediaItemService';

import { Specimen } from '../Specimen';

/**
 * Maps button titles to the sort values sent to the service; the minus in '-date' asks for
 * descending order.
 */
const orders = { 'Newest first': '-date', 'By title': 'title' };

/** A list that is stored on the device: it still shows after a reload without the services. */
export default function LoadingPage() {
  const [sort, setSort] = useState('-date');
  const sermons = useLoad(
    ['sermons', sort],
    async (read, sort) => bodyOf(await MediaItemService.getAll({ sorts: [sort], ...read })),
    { storedFirst: true },
  );

  // 'ready' doesn't mean that loading is over, because stored data may show first. The text
  // therefore tests isLoading before failure, and 'As you last saw them' appears only when loading
  // has ended with a failure.
  return (
    <Specimen title="Sermons">
      <View style={styles.row}>
        {Object.entries(orders).map(([title, order]) => (
          <KitButton key={order} small title={title} onPress={() => setSort(order)} />
        ))}
      </View>
      <LoadStatus load={sermons} />
      {sermons.status === 'ready' && (
        <>
          <KitText role="status">
            {sermons.isLoading
              ? 'Looking for newer ones'
              : sermons.failure
                ? 'As you last saw them'
                : 'Up to date'}
          </KitText>
          {sermons.data._embedded['media-items'].map(({ id, title }: any) => (
            <KitText key={id}>{title}</KitText>
          ))}
        </>
      )}
    </Specimen>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: KitSpacing.s } });
