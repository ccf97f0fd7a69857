import { useSelector } from 'react-redux';

import { draftKeyOf, setDraft, useDraft } from '../conversation/composer/drafts';
import { userIdSelector } from '../store/chatSelectors';
import { usePageChannelUrl } from './usePageChannel';

/**
 * The text of a form, and a function that changes it. A press beside a popup closes it, so the text is
 * kept for the next time, until the form removes it by setting `undefined`.
 */
export function useFormDraft(form: string, initialText = '') {
  const userId = useSelector(userIdSelector);
  const channelUrl = usePageChannelUrl();
  const key = `${draftKeyOf(userId, channelUrl ?? '')}/${form}`;
  const setText = (text: string | undefined) => setDraft(key, text);
  return [useDraft(key, initialText), setText] as const;
}
