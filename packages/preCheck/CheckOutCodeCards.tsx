/*
 * Shows a carousel with a card for each group of check-ins that share a security code, and below
 * each code a summary of its people. Pressing the summary remembers the code and slides in a sheet
 * with the details. The sheet keeps no copy of the group but finds it by its code at each render,
 * so it shows new data as soon as the parent passes new groups.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useHouseholdMembers } from '~/checkIn/households';
import { KitCarousel } from '~/kit/carousel/KitCarousel';
import { KitText } from '~/kit/KitComponents';
import { Sheet } from '~/kit/overlays/Sheet';
import { useSizeClass } from '~/kit/sizes/SizeClass';
import { KitSpacing } from '~/kit/tokens';
import type { CheckInEvent } from '~/service/EventsService';
import type { PeopleHousehold } from '~/service/PeopleService';

import { CodeBox } from './CodeBox';
import { type CodeGroup, getPeople } from './codeGroups';
import { describeTime } from './describeTime';
import { PreCheckSecurityCodeSummary } from './PreCheckSecurityCodeSummary';
import { PreCheckSummary } from './PreCheckSummary';

interface CheckOutCodeCardsProps {
  /**
   * Each group needs at least one record, because the time on its card is taken from the first
   * one.
   */
  groups: CodeGroup[];
  event: CheckInEvent;
  household: PeopleHousehold;
  color: string;
}

/** The security codes with which parents pick up their children. */
export function CheckOutCodeCards({ groups, event, household, color }: CheckOutCodeCardsProps) {
  const { t } = useTranslation('check-in');
  const { allProfiles } = useHouseholdMembers(household);
  // The window less a margin on both sides. That is the width of the panel around it in
  // PreCheckBlock, which has the same horizontal margin, so one card fills the panel.
  const width = useSizeClass().windowWidth - 2 * KitSpacing.l;
  // Kept apart from isOpen on purpose: closing resets only isOpen, so the code remains and the
  // sheet still has its content while it slides out.
  const [openCode, setOpenCode] = useState<string>();
  const [isOpen, setOpen] = useState(false);
  // Undefined before the first press, and also if the group is gone after a reload. The sheet is
  // then hidden, even if isOpen is still true.
  const open = groups.find(({ code }) => code === openCode);

  return (
    <>
      <KitCarousel cardWidth={width}>
        {groups.map(group => {
          const people = getPeople(group.records, allProfiles);
          // The card shows a single time for the group, that of its first record, even if the
          // others were created later.
          const time = describeTime(group.records[0].created_at, event);
          return (
            <View key={group.code} style={{ width }}>
              <View style={styles.card}>
                <KitText role="heading" white bold center fontSize={20}>
                  {t('textSecurityCode')}
                </KitText>
                <KitText white center>
                  {t('textShowDuringCheckOut')}
                </KitText>
                <CodeBox code={group.code} />
              </View>
              <PreCheckSummary
                title={`${people.length} ${t('textCheckedInLower')} • ${time}`}
                profiles={people}
                color={color}
                icon="arrow-right"
                onPress={() => {
                  // React applies both updates in one render, so the sheet doesn't open with the
                  // group that was shown before.
                  setOpenCode(group.code);
                  setOpen(true);
                }}
              />
            </View>
          );
        })}
      </KitCarousel>
      <Sheet
        coverScreen
        isVisible={isOpen && Boolean(open)}
        aria-label={t('textSecurityCodeLowerCase')}
        animationIn="slideInRight"
        animationOut="slideOutRight"
        onClose={() => setOpen(false)}>
        {open && (
          <PreCheckSecurityCodeSummary
            group={open}
            people={getPeople(open.records, allProfiles)}
            event={event}
            color={color}
            onClose={() => setOpen(false)}
          />
        )}
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: KitSpacing.xs, paddingHorizontal: KitSpacing.l },
});
