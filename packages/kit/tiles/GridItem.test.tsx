/*
 * Renders tiles and checks which texts and accessible names a user would find. The last table
 * calls the radius function directly, without rendering.
 */
import { screen, show } from '#test';

import { DurationLabel } from './DurationLabel';
import { getRadiusForStyle } from './getRadiusForStyle';
import { GridItem } from './GridItem';

// 125,000 ms are 125 s, shown as 02:05. A missing percentage and a percentage of 0 both leave out
// the progress band, so one tile of the three has the label.
test('shows the duration of an item only after the user has started it', async () => {
  const item = { duration: 125_000 };
  await show(
    <>
      <GridItem data={item} />
      <GridItem data={{ ...item, percentage: 0 }} />
      <GridItem data={{ ...item, percentage: 10 }} />
      <DurationLabel duration={-1} />
    </>,
  );
  expect(screen.getAllByText('02:05')).toHaveLength(1);
  expect(screen.queryByText('00:00')).toBeNull();
});

// 02:00 UTC on 3 November is still 18:00 on 2 November in Los Angeles, hence the day 02.
test('shows the date in the time zone of the event, and a rank only on a picture', async () => {
  const startDate = '2026-11-03T02:00:00Z';
  await show(
    <>
      <GridItem data={{ startDate, timeZone: 'America/Los_Angeles' }} />
      <GridItem data={{ position: 7 }} />
      <GridItem data={{ position: 8, image: 'https://images/8' }} />
    </>,
  );
  for (const text of ['NOV', '02', '8']) screen.getByText(text);
  expect(screen.queryByText('7')).toBeNull();
});

// An overlaid title is drawn with a picture. Hope has none, so its name has to come from the
// label.
test('has the title as its accessible name when it shows no title', async () => {
  await show(
    <>
      <GridItem data={{ title: 'Faith' }} textPosition="none" onPress={() => {}} />
      <GridItem data={{ title: 'Hope' }} textPosition="overlay" onPress={() => {}} />
    </>,
  );
  for (const name of ['Faith', 'Hope']) {
    screen.getByRole('button', { name });
    expect(screen.queryByText(name)).toBeNull();
  }
});

// A circle takes half of the shorter side: 30 / 2 = 15.
test.each([
  ['small', 4],
  ['xl', 32],
  ['circle', 15],
  ['none', 0],
  [undefined, 0],
])('a picture of 40 by 30 points with %s corners has the radius %d', (style, radius) =>
  expect(getRadiusForStyle(style, 40, 30)).toBe(radius),
);
