import { Fragment, useState } from 'react';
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

/**
 * A React key that changes when another page with another block replaces this one. The new block must
 * not take over the state of the old one, such as a typed text.
 */
function useBlockKey(block: BlockData, pageUrl?: string) {
  const [last, setLast] = useState({ block, pageUrl, key: 0 });
  if (last.block === block && last.pageUrl === pageUrl) return last.key;
  const isOther = last.block !== block && last.pageUrl !== pageUrl;
  const key = last.key + (isOther ? 1 : 0);
  setLast({ block, pageUrl, key });
  return key;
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
    shownPageUrl,
  } = useBlockPageContext();
  // a newly loaded page is usually equal to the stored one
  const block = useUnchanged(newest);
  const key = useBlockKey(block, shownPageUrl);
  const place = useUnchanged({
    index,
    insetStyle: getInsetStyleForBlock(index),
    ...getBlockExtensions(index),
  });

  const rendered = renderBlock(block, {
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
  return <Fragment key={key}>{rendered}</Fragment>;
}
