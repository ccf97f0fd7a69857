import { useState } from 'react';
import isEqual from 'react-fast-compare';

import type { BlockData } from '../BlockData';
import { useBlockPageContext } from './BlockPageContext';

/** The value as it was first, for as long as newer ones say the same: what uses it isn't drawn again. */
function useUnchanged<Value>(value: Value) {
  const [held, setHeld] = useState(value);
  if (isEqual(held, value)) return held;
  setHeld(value);
  return value;
}

/** A block in its place, with what the page adds to the block's own data. */
export function PageBlock({ block: newest, index }: { block: BlockData; index: number }) {
  const {
    authProviderId,
    guestToken,
    appKey,
    addressRequired,
    clientBrandColor,
    includeLogoutButton,
    largeSaveButtonEnabled,
    isBlockPageLoading,
    onDismiss,
    setIsBlockPageEdited,
    setIsBlockPageLoading,
    setIsBlockPageRefreshing,
    submitActionRef,
    renderBlock,
    getInsetStyleForBlock,
    getBlockExtensions,
  } = useBlockPageContext();
  // a fresh page is mostly the stored one again
  const block = useUnchanged(newest);
  const place = useUnchanged({
    index,
    insetStyle: getInsetStyleForBlock(index),
    ...getBlockExtensions(index),
  });

  return renderBlock(block, {
    ...block?.props,
    ...place,
    authProviderId,
    guestToken,
    appKey,
    addressRequired,
    clientBrandColor,
    includeLogoutButton,
    largeSaveButtonEnabled,
    isLoading: isBlockPageLoading,
    onDismiss,
    setIsEdited: setIsBlockPageEdited,
    setIsLoading: setIsBlockPageLoading,
    setRefreshing: setIsBlockPageRefreshing,
    submitActionRef,
  });
}
