/*
 * Puts together the muted line below a title from up to three parts, and leaves out those the item
 * lacks. Speakers and passages become links in the shell, while in browsers the speakers are plain
 * text. Pressing the passages opens the scripture modal, so this must be rendered inside its
 * context provider.
 */
import { Fragment, type ReactNode } from 'react';

import { useScriptureModalContext } from '~/bible/ScriptureModal/ScriptureModalContext';
import { toOsis } from '~/bible/toOsis';
import { dateFormats, dateFormatterUTC } from '~/kit/dates';
import { hostPlatform } from '~/kit/host';
import { KitText } from '~/kit/KitComponents';
import { TextLink } from '~/kit/text/TextLink';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { formatReferences } from '~/kit/utilities/scripture';

import type { MediaItem } from '../mediaRecords';
import { searchBySpeaker } from '../searchBySpeaker';

/** The date, the speakers and the passages of a media item, in one line of text. */
export function Metadata({ mediaItem }: { mediaItem?: MediaItem }) {
  const colors = useSchemeColors();
  const { date, speaker, scriptures } = mediaItem ?? {};
  const passages = formatReferences(scriptures);
  // Absent parts are removed before the bullets are placed, so a bullet stands only between two
  // parts. Without a speaker, the line is the date, one bullet and the passages.
  const parts: ReactNode[] = [
    date && dateFormatterUTC(date, dateFormats.shortDay),
    speaker && <SpeakerLinks speakers={speaker} />,
    scriptures && passages && <ScriptureLinks scriptures={scriptures} passages={passages} />,
  ].filter(Boolean);
  return (
    <KitText fontSize={16} lineHeight={24} color={colors.textMuted}>
      {parts.map((part, index) => (
        <Fragment key={index}>
          {index > 0 && ' • '}
          {part}
        </Fragment>
      ))}
    </KitText>
  );
}

/** The names lead to the shell's search. Browsers have none, so there they are plain text. */
function SpeakerLinks({ speakers }: { speakers: string }) {
  const colors = useSchemeColors();
  // Spaces and empty entries are dropped: "Ann, Ben," gives "Ann" and "Ben", without a third,
  // empty link.
  const names = speakers
    .split(',')
    .map(name => name.trim())
    .filter(Boolean);
  if (hostPlatform === 'web') return names.join(', ');
  return names.map((name, index) => (
    <Fragment key={name}>
      {index > 0 && ', '}
      <TextLink
        text={name}
        fontSize={16}
        color={colors.text}
        onPress={() => searchBySpeaker(name)}
      />
    </Fragment>
  ));
}

function ScriptureLinks({ scriptures, passages }: { scriptures: string[]; passages: string }) {
  const colors = useSchemeColors();
  const { showScriptureModal } = useScriptureModalContext();
  // The modal gets the item's own references, not the formatted `passages`, which are only the
  // text of the link.
  const references = scriptures.join(',');

  // Converts the references on the press, not while rendering. If that fails or gives an empty
  // string, the modal gets the references as they are, so a press still opens it.
  async function show() {
    const osis = await toOsis(references).catch(() => ''); // the parser could not be loaded
    showScriptureModal(osis || references);
  }
  return <TextLink text={passages} fontSize={16} color={colors.text} onPress={() => void show()} />;
}
