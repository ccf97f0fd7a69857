/*
 * Prints labels for a small family and compares what people would read on them. Each test changes
 * a few fields of a shared input, and `print` turns the queued HTML into plain texts in the order
 * of printing: first the labels of the people, then those for picking up the children. The queue
 * is shared by all tests, so it has to be emptied before each run.
 */
import type { CheckIn } from '~/service/CheckInService';
import type { PeopleProfile } from '~/service/PeopleService';

import { PrintQueue } from '../printing/PrintQueue';
import { LabelTemplateID } from './labelTemplateIds';
import { type CheckInLabelsInput, printCheckInLabels } from './printCheckInLabels';

/**
 * Profile and end user get different ids on purpose: check-ins refer to the end user, so a match
 * by the profile's id would find nobody.
 */
const person = (id: string, fields: Partial<PeopleProfile> = {}): PeopleProfile => ({
  id: `profile ${id}`,
  first_name: id,
  last_name: 'Hart',
  household_role: 'child',
  _embedded: { 'end-user': { id } },
  ...fields,
});

const checkIn = (id: string, label_code?: string): CheckIn => ({
  id: `check-in ${id}`,
  action_type: 'check-in',
  label_code,
  _embedded: { 'end-user': { id }, session: { id: 'nursery' } },
});

const input: CheckInLabelsInput = {
  adultCheckingIn: { first_name: 'Evelyn', last_name: 'Hart', phone: '3035550142' },
  checkIns: [checkIn('Mia', 'K7W4')],
  event: { id: 'event', title: 'Sunday Gathering' },
  labelSizeId: 'DK-1202',
  printer: { name: 'Printer', url: '192.168.1.20' },
  profiles: [person('Mia'), person('Noah'), person('Evelyn', { household_role: 'parent' })],
  securityCodesEnabled: true,
  sessions: [
    { id: 'nursery', title: 'Nursery' },
    { id: 'kids', title: 'Kids' },
  ],
};

/** The texts of the labels that the input makes, as people read them. */
function print(changes: Partial<CheckInLabelsInput>) {
  PrintQueue.queue = [];
  const count = printCheckInLabels({ ...input, ...changes });
  // `[^]*` also matches line breaks, so everything up to the body goes. Tags become spaces to keep
  // neighbouring texts apart; entities such as "&lt;" stay as they are.
  const texts = PrintQueue.queue.map(({ html }) =>
    html
      .replace(/^[^]*<body>/, '')
      .replace(/<[^>]+>/g, ' ')
      .replace(/\s+/g, ' ')
      .trim(),
  );
  expect(count).toBe(texts.length);
  return texts;
}

// Months count from 0, so this is January 3, the date on the parents' label.
beforeEach(() => jest.useFakeTimers({ now: new Date(2027, 0, 3, 9) }));
afterEach(() => jest.useRealTimers());

const parentLabel = 'K7W4 Jan 3, 2027 Evelyn Hart Keep this label for secure check-out';

test('a family gets a label for each person, and one to pick up the children', () => {
  // "Nobody" has no profile and gets no label. The code is the same for all, so one label for the
  // parents is enough.
  const checkIns = ['Mia', 'Evelyn', 'Nobody'].map(id => checkIn(id, 'K7W4'));
  expect(print({ checkIns })).toEqual([
    'Mia Hart K7W4 Sunday Gathering • Nursery Contact: Evelyn Hart • (303) 555-0142',
    'Evelyn Hart Sunday Gathering • Nursery',
    parentLabel,
  ]);
  expect(PrintQueue.queue[0]).toMatchObject({
    printerURL: '192.168.1.20',
    labelId: 'DK-1202',
    isLandscape: true,
    pdfOptions: { width: 283.5, height: 175.77 },
  });
});

test('the code comes from the first person who has one', () => {
  // Noah has no code, so the parents' label has to take it from Mia, who comes second.
  const checkIns = [checkIn('Noah'), checkIn('Mia', 'K7W4')];
  expect(print({ checkIns }).at(-1)).toBe(parentLabel);
  expect(print({ checkIns, printSecurityLabelOnly: true })).toEqual([parentLabel]);
  expect(print({ checkIns, printSecurityLabel: false })).toHaveLength(2);
  // Without codes, Mia's label is the only one left.
  const [label, ...others] = print({ securityCodesEnabled: false });
  expect([label.includes('K7W4'), others]).toEqual([false, []]);
});

test('parents get a label for each code with which their children have come', () => {
  const checkIns = [checkIn('Mia', 'K7W4'), checkIn('Noah', 'P3XD')];
  expect(print({ checkIns }).slice(2)).toEqual([parentLabel, parentLabel.replace('K7W4', 'P3XD')]);
});

test('without a common contact, each label names who has checked the person in', () => {
  const brought = (id: string, first_name: string) => ({
    ...checkIn(id, 'K7W4'),
    _embedded: {
      ...checkIn(id)._embedded,
      'by-profile-snapshot': person(first_name, { phone: null }),
    },
  });
  // Sofia is not among the profiles, so her name stands without a number. Evelyn is, and gets the
  // number of Amos, the other parent.
  const checkIns = [brought('Mia', 'Sofia'), brought('Noah', 'Evelyn')];
  // Evelyn has the number of her husband
  const husband = person('Amos', { household_role: 'parent', phone: '3035550142' });
  const profiles = [...input.profiles, husband];
  const [mia, noah, parents] = print({ adultCheckingIn: undefined, checkIns, profiles });
  expect([mia, noah]).toEqual([
    expect.stringMatching(/Contact: Sofia Hart$/),
    expect.stringMatching(/Contact: Evelyn Hart • \(303\) 555-0142$/),
  ]);
  // Both children share a code, so there is one label for the parents, with the name from the
  // first check-in.
  expect(parents).toContain('Sofia Hart');
});

// Notes are cut after 40 characters. The emoji takes two UTF-16 units, the 40th and the 41st, so
// the cut would split it and it is dropped whole. Markup in a note is escaped and printed as text.
test.each([
  ['a'.repeat(40), 'a'.repeat(40)],
  ['a'.repeat(41), `${'a'.repeat(40)}...`],
  [`${'a'.repeat(39)}😀`, `${'a'.repeat(39)}...`],
  ['<b>nuts</b>', '&lt;b&gt;nuts&lt;&#x2F;b&gt;'],
])('allergies of "%s" are printed as "%s"', (allergy_notes, printed) => {
  const [label] = print({ profiles: [person('Mia', { allergy_notes, care_notes: null })] });
  expect(label.split('Allergies: ')[1]).toBe(printed);
  expect(label).not.toContain('Care notes');
});

// A second note takes the place of the contact.
test.each([
  [{ allergy_notes: 'Nuts' }, true],
  [{ allergy_notes: 'Nuts', care_notes: 'Naps at ten' }, false],
])('small paper has room for two notes, or for one and the contact: %j', (notes, hasContact) => {
  const [label] = print({ labelSizeId: 'DK-1201', profiles: [person('Mia', notes)] });
  expect(label.includes('Contact: Evelyn Hart')).toBe(hasContact);
});

test('the only session of an event is not printed', () => {
  expect(print({ sessions: [input.sessions[0]] })[0]).toContain('Sunday Gathering Contact');
});

test('layouts of the church replace the built-in ones, and a broken one prints nothing', () => {
  const { CHILD, SECURITY } = LabelTemplateID();
  // Only the child's layout is replaced, so the parents' label stays the built-in one.
  const labelTemplates = { [CHILD]: { body: '<body>{{first_name}} {{security_code}}' } };
  expect(print({ labelTemplates })).toEqual(['Mia K7W4', parentLabel]);

  // on small paper, theirs would lose the code
  expect(print({ labelTemplates, labelSizeId: 'DK-1201' })[0]).toContain('Sunday Gathering');
  // `print` leaves its jobs in the queue, so their paper can be checked: 90 mm at 2.835 points
  // each make 255.15.
  expect(PrintQueue.queue[0].html).toContain('size: 90mm 28.9mm');
  expect(PrintQueue.queue[0].pdfOptions).toMatchObject({ width: 255.15, height: 81.9315 });

  PrintQueue.queue = [];
  // The section is never closed, so the template can't be parsed. Mia's label comes earlier and is
  // fine, yet it must not be queued either.
  const broken = { [SECURITY]: { body: '{{#date}}' } };
  expect(() => printCheckInLabels({ ...input, labelTemplates: broken })).toThrow();
  expect(PrintQueue.queue).toEqual([]);
});
