/*
 * Shows option lists, check boxes, tabs and a carousel on a white page. Each group takes its
 * current value from state in `ChoicesPage` and hands changes back through a setter, so the
 * components don't decide the selection themselves. The carousel is given no such state, just a
 * width computed from the window.
 */
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { KitCarousel } from '~/kit/carousel/KitCarousel';
import { KitCheckmark } from '~/kit/controls/KitCheckmark';
import { KitOptionSelector } from '~/kit/controls/KitOptionSelector';
import { KitSelectableOption } from '~/kit/controls/KitSelectableOption';
import { KitTab } from '~/kit/controls/KitTab';
import { OnWhite } from '~/kit/OnWhite';
import { KitText } from '~/kit/text/KitText';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { ArrowKeyGroup } from '~/kit/touch/ArrowKeyGroup';

import { Specimen } from '../Specimen';

/**
 * The entries range from full to bare: the first has an avatar and a subtitle, the second lacks
 * the avatar, and the last has neither but a long name.
 */
const family = [
  { id: 'ruth', title: 'Ruth Adeyemi', subtitle: 'Parent', avatar: 'portrait-ruth' },
  { id: 'eli', title: 'Eli Adeyemi', subtitle: 'Child of the household, allergic to peanuts' },
  { id: 'maximilian', title: 'Maximilian-Alexander Featherstonehaugh the Younger' },
];
/**
 * The title doubles as the id, so 'Boy' becomes `{ id: 'Boy', title: 'Boy' }` and the titles have
 * to be unique.
 */
const answers = ['Boy', 'Girl', 'Not given'].map(title => ({ id: title, title }));

export default function ChoicesPage() {
  // Selections are held as positions in the options, so 0 starts with Ruth.
  const [person, setPerson] = useState(0);
  // The answers have positions 0 to 2, so -1 matches none of them and the row starts without a
  // selection.
  const [answer, setAnswer] = useState(-1);
  // Two check boxes share this value and show opposite states. The first hands its new value
  // straight to the setter, while the second ignores the argument and flips the state, so ticking
  // one clears the other.
  const [isChecked, setChecked] = useState(true);
  // The selected tab is stored by name and compared with each mapped name, so the initial value
  // has to match one of them exactly. 'Cancelled' stands outside the mapped list and can't become
  // active.
  const [tab, setTab] = useState('Upcoming');
  // The window counts for at most 600, and 36 is taken off afterwards: a window of 390 gives 354
  // and one of 1200 gives 564. The stage, the carousel and the cards must share this number, or
  // the cards would no longer fill the stage. The hook renders the page again when the window
  // changes size.
  const cardWidth = Math.min(useWindowDimensions().width, 600) - 36;
  return (
    // these components are designed for white pages only
    <View style={styles.page}>
      <OnWhite>
        <Specimen title="Options">
          <KitOptionSelector
            options={family}
            selectedOption={person}
            onSelectOption={setPerson}
            optionHeight={86}
            fontSize={18}
            rowMargin={KitSpacing.s}
          />
          <KitOptionSelector
            row
            dynamicBoldStyle
            options={answers}
            selectedOption={answer}
            onSelectOption={setAnswer}
            optionHeight={54}
          />
          <KitSelectableOption id="desk" option="desk" onSelect={() => {}} showGradient>
            <KitText numberOfLines={1} style={styles.long}>
              Front desk of the north entrance, beside the coffee bar and the lifts
            </KitText>
          </KitSelectableOption>
        </Specimen>
        <Specimen title="Check boxes">
          <View style={styles.row}>
            <KitCheckmark checked={isChecked} onToggle={setChecked} aria-label="Cover the fee" />
            <KitCheckmark
              checked={!isChecked}
              onToggle={() => setChecked(!isChecked)}
              aria-label="Stay anonymous"
            />
            <KitCheckmark checked />
          </View>
        </Specimen>
        <Specimen title="Tabs">
          <ArrowKeyGroup style={styles.row}>
            {['Upcoming', 'Past'].map(name => (
              <KitTab key={name} active={name === tab} onPress={() => setTab(name)}>
                {name}
              </KitTab>
            ))}
            <KitTab disabled>Cancelled</KitTab>
          </ArrowKeyGroup>
        </Specimen>
        <Specimen title="Carousel">
          <View style={[styles.stage, { width: cardWidth }]}>
            <KitCarousel cardWidth={cardWidth}>
              {['K7Q', 'B2M', 'X4T'].map(code => (
                <View key={code} style={[styles.card, { width: cardWidth }]}>
                  <KitText bold fontSize={20}>
                    Security Code
                  </KitText>
                  <KitText extraBold black fontSize={36}>
                    {code}
                  </KitText>
                </View>
              ))}
            </KitCarousel>
          </View>
        </Specimen>
      </OnWhite>
    </View>
  );
}

/**
 * The bottom padding of `stage` leaves a strip of its own background below the carousel.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: KitColors.N0 },
  row: { flexDirection: 'row', alignItems: 'center' },
  long: { padding: KitSpacing.xl },
  stage: {
    paddingBottom: KitSpacing.xxl,
    borderRadius: KitRadius.l,
    backgroundColor: KitColors.A4,
  },
  card: { alignItems: 'center', padding: KitSpacing.xl, backgroundColor: KitColors.N100 },
});
