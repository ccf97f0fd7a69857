/*
 * Loads the reader's plan, turns it into dated rows and opens the passages of a pressed day in a
 * sheet. The plan id comes from the store, and without one an error view takes the place of the
 * list. The read marks are fetched once here and serve both the rows and the open day. Three
 * states drive the sheet: which day it shows, whether it is open, and whether its opening
 * animation has ended.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { logError } from '~/kit/crashReporter';
import { dateFormats, dateFormatter, inZone } from '~/kit/dates';
import { KitErrorView, KitIcon, KitText, LoadStatus } from '~/kit/KitComponents';
import { usePageEnd } from '~/kit/layout/usePageEnd';
import { KitList } from '~/kit/lists/KitList';
import { bodyOf, LoadError } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { PlatformTouchable } from '~/kit/touch/PlatformTouchable';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { logEvent } from '~/kit/utilities/logEvent';
import { ReadingPlanService } from '~/service/ReadingPlanService';

import { column } from '../pageLayout';
import { FullScreenSheet } from '../sheets/FullScreenSheet';
import { readingPlanIdSelector } from '../store/selectors';
import { formatPlanDays, isDayRead, type PlanDay, titleOf } from './planDays';
import { useReadMarks } from './progress';
import { ReadingPlanBibleScreen } from './ReadingPlanBibleScreen';

/** The error codes on the screen if there is no plan, or one without a start. */
const NOT_FOUND = 404;
const NO_START = 550;

/**
 * Loads the plan from the store on the device first. A plan without a start becomes an error here,
 * because `formatPlanDays` would throw for it in the middle of a render.
 */
const useReadingPlan = (planId: string) =>
  useLoad(
    planId && ['reading-plan', planId],
    async (read, id) => {
      const plan = bodyOf(await ReadingPlanService.getOne({ id, ...read }));
      // An empty cache doesn't mean that the plan is missing, so this read ends without an error.
      if (!plan && read.getFromCache) return undefined;
      // Covers a plan without a start, cached or not, and also an answer without any plan.
      if (!plan?.start_date) {
        logError(new Error('Reading plan missing start_date'));
        throw new LoadError({ status: NO_START, data: null });
      }
      return plan;
    },
    { storedFirst: true, isPublic: true },
  );

/** The days of the reader's plan until today. A press opens the passages of a day. */
export function ReadingPlanList({ showTitle = false }) {
  const { t } = useTranslation('bible');
  const { text } = useSchemeColors();
  const end = usePageEnd(KitSpacing.xxl);
  const planId = useSelector(readingPlanIdSelector);
  const plan = useReadingPlan(planId);
  const marks = useReadMarks();
  // Kept apart from `isOpen`, and not cleared on closing, so the sheet still has its content while
  // it moves away.
  const [openDay, setOpenDay] = useState<PlanDay>();
  const [isOpen, setOpen] = useState(false);
  // loads the passages after the opening animation, which would stutter otherwise
  const [isShown, setShown] = useState(false);

  // This return and the next one have to stay below all hooks. From here on `planId` isn't empty,
  // as `isDayRead` and the sheet need it.
  if (!planId)
    return (
      <Centred>
        <KitErrorView errorCode={NOT_FOUND} />
      </Centred>
    );
  if (plan.status !== 'ready')
    return (
      <Centred>
        <LoadStatus load={plan} />
      </Centred>
    );

  function open(day: PlanDay) {
    // A day without passages has an empty `osis`. Its row is listed, but a press neither opens the
    // sheet nor logs an event.
    if (!day.osis) return;
    logEvent('bible_reading_plan_accessed', { plan_title: titleOf(day) });
    setOpenDay(day);
    setOpen(true);
  }

  // Opening runs in two steps: `isOpen` starts the animation, and `onModalShow` then lets the
  // passages load. `onModalHide` takes that back, so the next day starts without passages again.
  // The list has a row for each date, which makes the date a unique key.
  return (
    <>
      <KitList
        data={formatPlanDays(plan.data)}
        keyExtractor={({ date }) => date.toISOString()}
        animationEnabled={false}
        contentContainerStyle={[column, end]}
        ListHeaderComponent={
          showTitle ? (
            <KitText role="heading" semiBold center fontSize={18} color={text} style={styles.title}>
              {t('pageTitleReadingPlan')}
            </KitText>
          ) : undefined
        }
        renderItem={({ item: day }) => (
          <DayRow day={day} isRead={isDayRead(day, planId, marks)} onPress={() => open(day)} />
        )}
      />
      <FullScreenSheet
        isVisible={isOpen}
        onClose={() => setOpen(false)}
        onModalShow={() => setShown(true)}
        onModalHide={() => setShown(false)}>
        {openDay && (
          <ReadingPlanBibleScreen
            day={openDay}
            planId={planId}
            isRead={isDayRead(openDay, planId, marks)}
            isShown={isShown}
            toggleModal={() => setOpen(false)}
          />
        )}
      </FullScreenSheet>
    </>
  );
}

const Centred = ({ children }: { children: React.ReactNode }) => (
  <View style={styles.centred}>{children}</View>
);

interface DayRowProps {
  day: PlanDay;
  isRead: boolean;
  onPress(): void;
}

/**
 * The current day is called today, and the others get their weekday. The comparison is by calendar
 * day, so the time doesn't matter. The check mark is an icon without text, so its wrapper carries
 * the label for screen readers.
 */
function DayRow({ day, isRead, onPress }: DayRowProps) {
  const { t } = useTranslation('bible');
  const colors = useSchemeColors();
  const { date, reference } = day;
  return (
    <PlatformTouchable onPress={onPress} underlayColor={colors.pressed} style={styles.row}>
      <View style={styles.date}>
        <KitText bold fontSize={12} color={colors.textSecondary}>
          {dateFormatter(date, dateFormats.shortMonth).toUpperCase()}
        </KitText>
        <KitText bold fontSize={20} color={colors.text}>
          {dateFormatter(date, dateFormats.dayOfMonth)}
        </KitText>
      </View>
      <View style={styles.texts}>
        <KitText semiBold color={colors.text}>
          {date.isSame(inZone(undefined), 'day')
            ? t('readingPlan.today')
            : dateFormatter(date, dateFormats.weekday)}
        </KitText>
        <KitText numberOfLines={1}>{reference}</KitText>
      </View>
      {isRead && (
        <View role="img" aria-label={t('readingPlan.completed')}>
          <KitIcon name="check" size={22} color={KitColors.brand} />
        </View>
      )}
    </PlatformTouchable>
  );
}

/**
 * The fixed width of the date keeps the texts of all rows aligned. With `minWidth: 0` a long
 * reference is cut off instead of pushing the check mark out of the row.
 */
const styles = StyleSheet.create({
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  title: { marginVertical: KitSpacing.l },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.l,
    paddingHorizontal: KitSpacing.l,
    paddingVertical: KitSpacing.m,
  },
  date: { width: 36, alignItems: 'center' },
  texts: { flex: 1, minWidth: 0 },
});
