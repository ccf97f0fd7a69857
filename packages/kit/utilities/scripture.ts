/*
 * Turns OSIS references into readable text, one at a time or as a list.
 */
import format from 'bible-reference-formatter/es6/en';
import debug from 'debug';

const log = debug('umo:kit:utilities:scripture');

/** Formats "John.3.16-John.3.18" as "John 3:16–18". Returns "" for an invalid reference. */
export function formatOsis(osis: string) {
  try {
    return format('niv-long', osis);
  } catch (error) {
    log('Format error: ', osis, error);
    return '';
  }
}

/**
 * Invalid references become "" and are filtered out, so they leave no stray comma; without a list
 * the result is undefined.
 */
export const formatReferences = (references?: readonly string[] | null) =>
  references?.map(formatOsis).filter(Boolean).join(', ');
