import { type ComponentProps, type Ref, useImperativeHandle, useRef, useState } from 'react';

import { MessageField } from '~/chatClient/composer/MessageField';
import type { MessageFieldHandle } from '~/chatClient/composer/MessageFieldProps';

export interface OwnTextHandle extends Pick<MessageFieldHandle, 'insert' | 'focus'> {
  getText(): string;
  setText(text: string): void;
}

interface OwnTextFieldProps extends Omit<ComponentProps<typeof MessageField>, 'ref' | 'value'> {
  ref: Ref<OwnTextHandle>;
}

/** A `MessageField` that keeps its text itself: a letter re-renders nothing else. */
export function OwnTextField({ ref, onChangeText, ...props }: OwnTextFieldProps) {
  const field = useRef<MessageFieldHandle>(null);
  const [text, storeText] = useState('');

  function setText(newText: string) {
    storeText(newText);
    onChangeText(newText);
  }

  useImperativeHandle(ref, () => ({
    getText: () => text,
    setText,
    insert: added => field.current!.insert(added),
    focus: () => field.current!.focus(),
  }));

  return <MessageField {...props} ref={field} value={text} onChangeText={setText} />;
}
