import { useState } from 'react';
import isEqual from 'react-fast-compare';

import type { BlockData } from '../BlockData';
import { useBlockPageContext } from './BlockPageContext';

/** Returns the same object until its content changes, so that the block doesn't re-render. */
function useUnchanged<Value>(value: Value) {
  const [current, setCurrent] = useState(value);
  if (isEqual(current, value)) return current;
  setCurrent(value);
  return value;
}

/** Renders a block of a page. Its props are its own data and the values of the page. */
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
  // a newly loaded page is usually equal to the stored one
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
