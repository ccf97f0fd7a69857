/** A text whose message could not be sent. Only the response may have been lost. */
export interface Unsent {
  text: string;
  /** The id of the request. The message has it, too, if it has arrived. */
  reqId?: string;
}

/** What somebody is writing in a conversation. Each function below returns a new draft. */
export interface Draft {
  /** What the field shows. */
  text: string;
  /** What has returned to the field. Each text begins a line, until the user changes it. */
  returned: readonly Unsent[];
  /** What returns later, because the user is writing something else. */
  waiting: readonly Unsent[];
}

export const emptyDraft: Draft = { text: '', returned: [], waiting: [] };

const joinTexts = (texts: readonly Unsent[]) => texts.map(({ text }) => text).join('\n');

/**
 * The user has changed the text that the field has `shown`. What was returned or removed a moment ago may
 * not be in the field yet. What waits returns as soon as the field is empty.
 */
export function write({ text: last, returned, waiting }: Draft, text: string, shown = last): Draft {
  const isAddition = shown !== last && text.startsWith(shown);
  const changed = isAddition ? last + text.slice(shown.length) : text;
  if (changed) return { text: changed, returned, waiting };
  return { text: joinTexts(waiting), returned: waiting, waiting: [] };
}

/**
 * Takes a text that could not be sent. While the user writes something else, it waits: the cursor would
 * jump, and phones would drop it again with the next letter.
 */
export function giveBack(draft: Draft, unsent: Unsent): Draft {
  const { text, returned } = draft;
  const waiting = [...draft.waiting, unsent];
  if (text !== joinTexts(returned)) return { ...draft, waiting };
  return write({ ...draft, waiting: [...returned, ...waiting] }, '');
}

/** The user comes back to the field. What waits is put before the text. */
export function reopen(draft: Draft): Draft {
  const { text, returned, waiting } = draft;
  if (!waiting.length) return draft;
  const texts = text ? [...waiting, { text }] : waiting;
  return { text: joinTexts(texts), returned: [...waiting, ...returned], waiting: [] };
}

/**
 * Where a returned text stands in the draft, or -1 if the user has changed it. More words may follow it,
 * but "sixteen" is another text than "six".
 */
function findReturned(draft: string, { text }: Unsent) {
  const isAtPlace = (place: number) => {
    const rest = draft.slice(place + text.length);
    const hasLongerWord = /[\p{L}\p{M}\p{N}]$/u.test(text) && /^[\p{L}\p{M}\p{N}]/u.test(rest);
    return (!place || draft[place - 1] === '\n') && !hasLongerWord;
  };
  let place = draft.indexOf(text);
  while (place >= 0 && !isAtPlace(place)) place = draft.indexOf(text, place + 1);
  return place;
}

const returnedIdsOf = ({ text, returned }: Draft) =>
  returned.flatMap(unsent => (findReturned(text, unsent) < 0 ? [] : (unsent.reqId ?? [])));

function removeText(draft: string, unsent: Unsent) {
  const place = findReturned(draft, unsent);
  if (place < 0) return draft;
  const before = draft.slice(0, place);
  const after = draft.slice(place + unsent.text.length);
  // an empty line goes, too
  if (after.startsWith('\n')) return before + after.slice(1);
  return after ? before + after : before.slice(0, -1);
}

interface Message {
  /** 0 until it has arrived. */
  messageId: number;
  reqId?: string;
}

/** Takes those texts out of a draft whose messages have arrived after all. What the user has added stays. */
export function removeArrived(draft: Draft, messages: readonly Message[]): Draft {
  const { text, returned, waiting } = draft;
  if (!returned.length && !waiting.length) return draft;
  const arrivedIds = new Set(messages.map(({ messageId, reqId }) => messageId && reqId));
  const hasArrived = ({ reqId }: Unsent) => Boolean(reqId) && arrivedIds.has(reqId);
  const isMissing = (unsent: Unsent) => !hasArrived(unsent);
  if ([...returned, ...waiting].every(isMissing)) return draft;
  const left = returned.filter(hasArrived).reduce(removeText, text);
  const rest = { returned: returned.filter(isMissing), waiting: waiting.filter(isMissing) };
  return write({ text, ...rest }, left.trim() && left);
}

/** Where a draft is kept. */
export interface DraftKeeper {
  get(): Draft;
  change(update: (draft: Draft) => Draft): void;
}

interface Sender {
  /** Looks for messages by the ids of their requests. Rejects if nobody can tell whether they have arrived. */
  findArrived(reqIds: string[]): Promise<readonly Message[]>;
  /** Resolves to what could not be sent. */
  sendText(text: string): Promise<Unsent | undefined>;
  showFailure(): void;
}

/**
 * Sends the text of a field. What has returned to the field before is not sent again if it has arrived after
 * all. If nobody can tell, or if the user goes on writing meanwhile, the text stays in the field.
 */
export async function sendDraft(
  { get, change }: DraftKeeper,
  { findArrived, sendText, showFailure }: Sender,
) {
  const draft = get();
  const returnedIds = returnedIdsOf(draft);
  if (returnedIds.length) {
    const arrived = await findArrived(returnedIds).catch(() => undefined);
    if (arrived) change(last => removeArrived(last, arrived));
    if (!arrived || get() !== draft) return get().text ? showFailure() : undefined;
  }
  change(last => write(last, ''));
  const unsent = await sendText(draft.text);
  if (!unsent) return;
  showFailure();
  change(last => giveBack(last, unsent));
}
