/*
 * Holds the text of a message field as a draft, in React state for rendering and in a ref for
 * reading between renders. Typed text, changes that the parent makes through the handle and the
 * removal of arrived messages all go through one function, which updates both copies and then
 * reports the text.
 */
import {
  type ComponentProps,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';

import type { ChatMessage } from '~/chatClient/ChatClient';
import {
  type Draft,
  type DraftKeeper,
  emptyDraft,
  removeArrived,
  write,
} from '~/chatClient/composer/draft';
import { MessageField } from '~/chatClient/composer/MessageField';
import type { MessageFieldHandle } from '~/chatClient/composer/MessageFieldProps';

export type OwnTextHandle = DraftKeeper & Pick<MessageFieldHandle, 'insert' | 'focus'>;

interface OwnTextFieldProps extends Omit<ComponentProps<typeof MessageField>, 'ref' | 'value'> {
  ref: Ref<OwnTextHandle>;
  messages: readonly ChatMessage[];
}

/** A `MessageField` that keeps its text itself: a letter re-renders nothing else. */
export function OwnTextField({ ref, onChangeText, messages, ...props }: OwnTextFieldProps) {
  const field = useRef<MessageFieldHandle>(null);
  const [draft, storeDraft] = useState(emptyDraft);
  const latest = useRef(draft); // several changes can come before the next render

  function change(update: (last: Draft) => Draft) {
    const changed = update(latest.current);
    // An update that returns the same object ends here. The effect below runs again after each new
    // draft, so this is also what brings it to rest.
    if (changed === latest.current) return;
    latest.current = changed;
    storeDraft(changed);
    onChangeText(changed.text);
  }

  const removeLate = useEffectEvent(() => change(last => removeArrived(last, messages)));
  useEffect(() => removeLate(), [draft, messages]);

  useImperativeHandle(ref, () => ({
    // Reads the ref and not the state, so that a caller sees a change that isn't rendered yet.
    get: () => latest.current,
    change,
    insert: added => field.current!.insert(added),
    focus: () => field.current!.focus(),
  }));

  return (
    <MessageField
      {...props}
      ref={field}
      value={draft.text}
      onChangeText={text => change(last => write(last, text, draft.text))}
    />
  );
}
