import { StackActions, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';

import { useIsWide } from '~/chatCore/navigation/useIsWide';

import { chatConstants } from '../chatConstants';
import { Discover } from './Discover';

const { CHANNEL_LIST_SCREEN, DISCOVER_TAB } = chatConstants;

/** The page of wide screens with the groups. On narrow ones it leads to their tab. */
export function DiscoverScreen() {
  const isWide = useIsWide();
  const navigation = useNavigation();
  useEffect(() => {
    if (isWide) return;
    navigation.dispatch(StackActions.popTo(CHANNEL_LIST_SCREEN, { tab: DISCOVER_TAB }));
  }, [isWide, navigation]);
  return isWide ? <Discover /> : null;
}
