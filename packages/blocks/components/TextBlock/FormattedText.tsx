/*
 * Turns a text with tags into a row of texts and links. Each part between separators goes through
 * `readTag`, which returns nothing for plain text, a kind with its value for a tag, or an error
 * for a tag that can't be read. `Part` then picks what to render, and an error goes to
 * `BrokenTag`, so the other parts still appear.
 */
import { Fragment, useEffect } from 'react';

import { logError } from '~/kit/crashReporter';
import { inZone } from '~/kit/dates';
import { KitText } from '~/kit/KitComponents';
import type { KitTextProps } from '~/kit/text/KitText';

import { type LinkLook, ScriptureLink, SpeakerLinks } from './links';

type Look = Pick<KitTextProps, 'h1' | 'body1'>;

interface FormattedTextProps extends Look {
  /** Applies to links only. */
  subtitle?: boolean;
  /** "Grace in June • %{"date":{"value":"2020-06-07T14:00:00Z"}}%" */
  content: string;
}

const separator = ' • ';

/** The parts of a text, separated by " • ". A part with a tag shows only the tag's value. */
export const FormattedText = ({ content, subtitle, ...look }: FormattedTextProps) =>
  content.split(separator).map((part, index) => (
    <Fragment key={index}>
      {index > 0 && <KitText>{separator}</KitText>}
      <Part part={part} text={look} link={{ ...look, subtitle }} />
    </Fragment>
  ));

function Part({ part, text, link }: { part: string; text: Look; link: LinkLook }) {
  const tag = readTag(part);
  if (!tag) return <KitText {...text}>{part}</KitText>;
  const { kind, value, error } = tag;
  switch (kind) {
    case 'date':
      return <KitText {...text}>{formatDay(value)}</KitText>;
    case 'scriptures':
      return <ScriptureLink reference={value} look={link} />;
    case 'speaker':
      return <SpeakerLinks names={value} look={link} />;
    default:
      return error ? <BrokenTag error={error} /> : null;
  }
}

/** Reads the first tag of a part: {"date": {"value": "…"}}. */
function readTag(part: string): { kind?: string; value: string; error?: unknown } | undefined {
  // The lazy match ends at the first `}%`, so braces inside the JSON don't cut it short, and the
  // `s` flag lets a tag contain line breaks.
  const json = /%(\{.*?\})%/s.exec(part)?.[1];
  if (!json) return undefined;
  try {
    // `{}` has no first entry, so taking it apart throws a `TypeError`, which ends in the same
    // `catch` as the `SyntaxError` for bad JSON.
    const [[kind, tag]] = Object.entries<{ value?: unknown }>(JSON.parse(json));
    return { kind, value: String(tag.value ?? '') };
  } catch (error) {
    return { value: '', error };
  }
}

function formatDay(value: string) {
  const date = inZone(value);
  return date.isValid() ? date.format('LL') : '';
}

/** Renders nothing, and reports the error once. */
function BrokenTag({ error }: { error: unknown }) {
  useEffect(() => {
    logError(error instanceof Error ? error : new Error('Failed to format tags for text block'));
  }, [error]);
  return null;
}
