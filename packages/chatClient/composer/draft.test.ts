/*
 * Checks what becomes of a draft when messages fail, arrive after all or are sent again. The first
 * two tables run lists of steps from an empty draft and compare the final text. The last test runs
 * `sendDraft` against a draft that changes while it waits. Texts that come back are joined with
 * line breaks.
 */
import { type Draft, emptyDraft, giveBack, removeArrived, reopen, sendDraft, write } from './draft';

/** Each step changes the draft: the user writes, or comes back, or a message fails or arrives. */
type Step =
  ['write', text: string, shown?: string] | ['fail' | 'arrive', ...string[]] | ['come back'];

/** The request id of a message is its text. */
const steps = {
  write,
  fail: (draft: Draft, ...texts: string[]) =>
    texts.reduce((last, text) => giveBack(last, { text, reqId: text }), draft),
  // The message with the id 0 stands for one that has not been delivered; it is in the list each
  // time, next to those that have arrived, whose ids start at 1.
  arrive: (draft: Draft, ...reqIds: string[]) =>
    removeArrived(draft, [{ messageId: 0, reqId: 'not yet' }, ...reqIds.map(toMessage)]),
  'come back': reopen,
};
const toMessage = (reqId: string, index = 0) => ({ messageId: index + 1, reqId });

/**
 * Applies the steps in order, each to the draft that the last one returned. Just the visible text
 * is compared, so a text that still waits shows up after a later step, such as emptying the field.
 */
const after = (...done: Step[]) =>
  done.reduce<Draft>(
    (draft, [step, ...texts]) =>
      (steps[step] as (draft: Draft, ...texts: unknown[]) => Draft)(draft, ...texts),
    emptyDraft,
  ).text;

const dinner = 'Dinner is at six';

// The third value of a `write` is what the field showed when the user typed. In the row with '!'
// it still showed nothing although "a" had returned, so the result is "a!" and not "!".
test.each<[string, string, ...Step[]]>([
  ['texts return to an empty field', 'a\nb', ['fail', 'a', 'b']],
  ['a text waits while another is written', 'new', ['write', 'new'], ['fail', 'a']],
  ['and returns after it', 'a\nb', ['write', 'new'], ['fail', 'a', 'b'], ['write', '']],
  ['or when its writer comes back', 'a\nnew', ['write', 'new'], ['fail', 'a'], ['come back']],
  [
    'a letter comes before the field shows what has returned',
    'a!',
    ['fail', 'a'],
    ['write', '!', ''],
  ],
  ['each waits for what has returned', 'a!', ['fail', 'a'], ['write', 'a!'], ['fail', 'b']],
  [
    'nothing is lost if what has returned is as it was again',
    'a\nb\nc',
    ['fail', 'a'],
    ['write', 'a!'],
    ['fail', 'b'],
    ['write', 'a'],
    ['fail', 'c'],
  ],
])('%s', (_, text, ...done) => expect(after(...done)).toBe(text));

// A text that arrived is cut out, and what the user added to it remains. That holds where the text
// ends at a word: "Dinner is at sixteen" stays whole although it begins with "Dinner is at six". A
// text that was deleted and typed anew is the user's own and stays too.
test.each<[string, string, ...Step[]]>([
  ['one of several', 'a\nc', ['fail', 'a', 'b', 'c'], ['arrive', 'b']],
  ['the last one', 'a', ['fail', 'a', 'b'], ['arrive', 'b']],
  ['one that waits', '', ['write', 'new'], ['fail', 'a'], ['arrive', 'a'], ['write', '']],
  [
    'what was added stays',
    ', bring a chair',
    ['fail', dinner],
    ['write', `${dinner}, bring a chair`],
    ['arrive', dinner],
  ],
  [
    'also to one of several',
    'a\n, b\nc',
    ['fail', 'a', dinner, 'c'],
    ['write', `a\n${dinner}, b\nc`],
    ['arrive', dinner],
  ],
  [
    'another word is another text',
    `${dinner}teen`,
    ['fail', dinner],
    ['write', `${dinner}teen`],
    ['arrive', dinner],
  ],
  ['in every language', 'नमस्ते', ['fail', 'नमस्त'], ['write', 'नमस्ते'], ['arrive', 'नमस्त']],
  [
    'so is the same text once more',
    dinner,
    ['fail', dinner],
    ['write', ''],
    ['write', dinner],
    ['arrive', dinner],
  ],
])('what has arrived leaves the draft: %s', (_, text, ...done) =>
  expect(after(...done)).toBe(text),
);

test('a text that has returned is sent only if it has not arrived, and nobody went on writing', async () => {
  let draft = emptyDraft;
  // `get` returns the draft of this moment, so `sendDraft` can notice what was written while it
  // waited.
  const keeper = {
    get: () => draft,
    change: (update: (last: Draft) => Draft) => void (draft = update(draft)),
  };
  const sent: string[] = [];
  let failures = 0;
  const send = (findArrived: () => Promise<ReturnType<typeof toMessage>[]>) =>
    sendDraft(keeper, {
      findArrived,
      async sendText(text) {
        sent.push(text);
        return undefined;
      },
      showFailure: () => failures++,
    });

  keeper.change(last => giveBack(last, { text: dinner, reqId: '1' }));
  // If nobody can tell whether the text has arrived, it isn't sent, since it might appear twice.
  // The failure is shown and the draft stays.
  await send(async () => Promise.reject(new Error('The connection is gone')));
  // Here the user writes during the search. The text is no longer the one that was to be sent, so
  // this counts as the second failure.
  await send(async () => {
    keeper.change(last => write(last, `${dinner}, bring`));
    return [];
  });
  expect([draft.text, failures, sent]).toEqual([`${dinner}, bring`, 2, []]);

  // Two sends at once, as after a double press, send the text once.
  await Promise.all([send(async () => []), send(async () => [])]);
  expect([draft.text, failures, sent]).toEqual(['', 2, [`${dinner}, bring`]]);

  keeper.change(last => giveBack(last, { text: 'Amen', reqId: '2' }));
  // "Amen" turns out to have arrived: it leaves the draft, and `sent` still has one entry.
  await send(async () => [toMessage('2')]);
  expect([draft.text, failures, sent.length]).toEqual(['', 2, 1]);
});
