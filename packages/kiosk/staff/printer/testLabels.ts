/*
 * Holds the sample content of test prints in two forms: check-in records, from which labels are
 * built like real ones, and finished HTML for stations, looked up by paper size. The HTML is put
 * together once, when the module loads.
 */
import type { LabelSizeId } from '../../device/kioskSettings';
import type { CheckInLabelsInput } from '../../labels/printCheckInLabels';

/**
 * Shared by the check-in, event, session and child, so their references match. The second session
 * has another id and so isn't the one checked in to.
 */
const id = '00000000-0000-0000-0000-000000000000';

/** The child on the test label. */
export const testLabelSampleData: Omit<CheckInLabelsInput, 'labelSizeId' | 'printer'> = {
  adultCheckingIn: { first_name: 'Parent', last_name: 'Name', phone: '5555550123' },
  checkIns: [
    {
      id,
      org_key: 'sample',
      action_type: 'check-in',
      created_at: '',
      label_code: '1234',
      _embedded: { event: { id }, session: { id }, 'end-user': { id } },
    },
  ],
  event: { id, title: 'Event' },
  profiles: [
    {
      id,
      first_name: 'First',
      last_name: 'Last',
      allergy_notes: 'Peanuts, milk',
      care_notes: 'Needs a nap at ten',
      _embedded: { 'end-user': { id } },
    },
  ],
  securityCodesEnabled: true,
  sessions: [
    { id, title: 'Session' },
    { id: '11111111-1111-1111-1111-111111111111', title: 'Other session' },
  ],
};

/**
 * Each line reads "style|text": 'font-size: 5mm|A note' becomes a `d` element with that style and
 * text. A leading '|' means no style. Parts after a second '|' would be lost, so neither half may
 * contain one.
 */
const createNameTag = (lines: string[]) => `<div class="nametag">
${lines.map(line => `<d style="${line.split('|')[0]}">${line.split('|')[1]}</d>`).join('\n')}
<d style="position: absolute; right: 1mm; bottom: 1mm; padding: 1mm; border-radius: 3mm; background: black; color: white; font-size: 6mm; font-weight: 800">1234</d>
</div>`;

const bold = 'font-weight: 800';
const firstName = `font-size: 12mm; ${bold}|First`;
const time = '|9:45a January 3rd, 2027';

/**
 * Serves two paper sizes. The label for 'DK-1201' has one line less, as it leaves out the full
 * name.
 */
const large = createNameTag([
  firstName,
  '|First Last',
  `${bold}|Class (1st grade)`,
  time,
  'font-size: 5mm|A note about the child...',
]);

/** The test labels of a station. They stand on its own page, like all of its labels. */
export const printStationTestLabels: Record<LabelSizeId, string> = {
  'DK-1201': createNameTag([
    firstName,
    '|Class (1st grade)',
    `${bold}|A note about the child...`,
    time,
  ]),
  'DK-1202': large,
  'DK-2205': large,
};
