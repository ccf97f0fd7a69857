import { useState } from 'react';

import { type Place, ScripturePage, type ScripturePageProps } from './ScripturePage';
import { VersesProvider, type VersesProps } from './verses';

export interface ScriptureProps extends VersesProps, Omit<ScripturePageProps, 'place' | 'onLeave'> {
  /** "John.3.16", or several passages joined by commas. */
  osis?: string;
  /** Called when people go on to the whole chapter, and when they come back. */
  onOsisChange?(osis: string): void;
}

export default function Scripture({ osis = '', onOsisChange, ...props }: ScriptureProps) {
  const [asked, setAsked] = useState(osis);
  const [place, setPlace] = useState<Place>({ osis });
  if (osis !== asked) {
    setAsked(osis);
    // a parent that follows `onOsisChange` only repeats what is shown
    if (osis !== place.osis) setPlace({ osis });
  }

  function leaveFor(next: Place) {
    setPlace(next);
    onOsisChange?.(next.osis);
  }

  return (
    <VersesProvider {...props}>
      <ScripturePage key={place.osis} {...props} place={place} onLeave={leaveFor} />
    </VersesProvider>
  );
}
