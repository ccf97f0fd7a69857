import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';

import { userIdSelector } from '~/chatCore/store/chatSelectors';

import {
  draftKeyOf,
  reopenFormDraft,
  returnFormDraft,
  setDraft,
  useDraft,
} from '../conversation/composer/drafts';
import { usePageChannelUrl } from './usePageChannel';

/**
 * The text of a form, a function that changes it, and one that removes it before it is sent. A press
 * beside a popup closes it, so the text is kept for the next time.
 */
export function useFormDraft(form: string, initialText = '') {
  const userId = useSelector(userIdSelector);
  const channelUrl = usePageChannelUrl();
  const key = `${draftKeyOf(userId, channelUrl ?? '')}/${form}`;
  const draft = useDraft(key, initialText);
  useEffect(() => reopenFormDraft(key), [key]);
  /** Still shown, but a form that is opened meanwhile must not offer to send it again. */
  const [sentText, setSentText] = useState<string>();

  function setText(text: string) {
    if (sentText === undefined) setDraft(key, text);
  }

  /** Returns a function to call with the result. It brings a text back that could not be sent. */
  function removeText() {
    setSentText(draft);
    setDraft(key, undefined);
    return (isSent: boolean) => {
      setSentText(undefined);
      if (!isSent) returnFormDraft(key, draft);
    };
  }
  return [sentText ?? draft, setText, removeText] as const;
}
