import { useSelector } from 'react-redux';

import { draftKeyOf, setDraft, useDraft } from '../conversation/composer/drafts';
import { channelSelector, userIdSelector } from '../store/chatSelectors';

/**
 * The text of a form, and a function that changes it. A press beside a popup closes it, so the text is
 * kept for the next time, until the form removes it by setting `undefined`.
 */
export function useFormDraft(form: string, initialText = '') {
  const userId = useSelector(userIdSelector);
  const channel = useSelector(channelSelector);
  const key = `${draftKeyOf(userId, channel?.url ?? '')}/${form}`;
  const setText = (text: string | undefined) => setDraft(key, text);
  return [useDraft(key, initialText), setText] as const;
}
