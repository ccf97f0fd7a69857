import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { useSettledText } from '~/kit/hooks/useSettledText';
import { hostPlatform } from '~/kit/host';

import { useForgetTyped } from './useForgetTyped';

/** How long people pause before a search starts. */
const pauseMs = 500;

/**
 * The text of a search field. `query` is what to search for: it follows when people stop typing, and
 * at once when they empty the field. In browsers the page's address keeps it.
 */
export function useSearchText(initialText = '') {
  const [text, setText] = useState(initialText);
  useForgetTyped(() => setText(''));
  const typed = text.trim();
  const settled = useSettledText(typed, typed ? pauseMs : 0);
  const query = typed && settled;
  useAddressParam('q', query);
  return { text, setText, query };
}

/** Keeps a value in the page's address, without a new entry in the browser's history. */
export function useAddressParam(name: string, value: string) {
  const navigation = useNavigation();
  useEffect(() => {
    if (hostPlatform === 'web') navigation.setParams({ [name]: value || undefined } as never);
  }, [navigation, name, value]);
}
