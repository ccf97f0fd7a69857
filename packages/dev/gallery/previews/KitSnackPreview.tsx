/*
 * Shows a short and a long message, each at the press of a button, through calls to KitSnack.show
 * instead of an element on the page.
 */
import { KitButton, KitInput, KitSnack } from '~/kit/KitComponents';

import { Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';

const propList: PropsList = [
  { name: 'message', default: "''", description: 'The text of the message.' },
  {
    name: 'duration',
    default: 'SHORT',
    description: 'How long it stays: SHORT (2000 ms), LONG (3500 ms) or SUPER_LONG (10000 ms).',
  },
];

/**
 * By the table these are 2000 and 3500 ms, so the longer text stays 1.5 seconds longer.
 */
const { SHORT, LONG } = KitSnack.duration;

export const KitSnackPreview = () => (
  <Preview propList={propList}>
    <KitInput aria-label="Plain" />
    <KitButton
      title="Show Short Snack"
      onPress={() => KitSnack.show('Your answer was saved.', SHORT)}
    />
    <KitButton
      title="Show Long Snack"
      onPress={() => KitSnack.show('You will hear from the group’s leader by Sunday.', LONG)}
    />
  </Preview>
);
