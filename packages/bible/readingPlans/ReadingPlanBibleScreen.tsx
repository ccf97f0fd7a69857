/*
 * Shows the passages of one plan day below a header, with a footer to mark the day as read and a
 * floating play button unless the host is the web. Marking saves a key made from the day and the
 * plan, and then closes the sheet. The mark isn't kept here: the list reads the marks and passes
 * the result in as `isRead`. The audio state comes from `usePlanAudio` and goes straight to the
 * button. Errors and the hint about the audio's translation share one snack, so a new message
 * replaces the last one.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { dateFormats, dateFormatter } from '~/kit/dates';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { hostPlatform } from '~/kit/host';
import { KitButton, KitIcon, KitLoader, KitText } from '~/kit/KitComponents';
import { KitSnackDuration } from '~/kit/overlays/KitSnackDuration';
import { KitSnackRender } from '~/kit/overlays/KitSnackRender';
import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors, KitRadius, KitShadow, KitSpacing } from '~/kit/tokens';
import { KitTouchable } from '~/kit/touch/KitTouchable';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { SheetHeader } from '../sheets/SheetHeader';
import { bibleBooksSelector } from '../store/selectors';
import { useBibleVersion } from '../versions/useBibleVersion';
import { markKeyOf, type PlanDay, titleOf } from './planDays';
import { saveReadMark } from './progress';
import { ReadingPlanContent } from './ReadingPlanContent';
import { planAudioVersion, usePlanAudio } from './usePlanAudio';

interface ReadingPlanBibleScreenProps {
  day: PlanDay;
  planId: string;
  /**
   * Chooses between the button and the note that the day is completed.
   */
  isRead: boolean;
  /** False while the sheet opens: the passages load afterwards. */
  isShown: boolean;
  /**
   * Called by the header and after a successful save. The list passes a function that only closes,
   * so a repeated call doesn't open the sheet again.
   */
  toggleModal(): void;
}

/** The passages of a day, which the user can listen to and mark as read. */
export function ReadingPlanBibleScreen({
  day,
  planId,
  isRead,
  isShown,
  toggleModal,
}: ReadingPlanBibleScreenProps) {
  const { t } = useTranslation(['bible', 'error']);
  const { bibleVersion } = useBibleVersion();
  const audio = usePlanAudio(day.osis, useSelector(bibleBooksSelector));
  const { run } = useOneAtATime<'mark'>();
  // The cast widens the type to a number, so that the state also accepts `LONG`. Hiding the snack
  // changes only `visible` and leaves the message in place.
  const [snack, setSnack] = useState({
    message: '',
    visible: false,
    duration: KitSnackDuration.SHORT as number,
  });
  const showMessage = (message: string) =>
    setSnack({ message, visible: true, duration: KitSnackDuration.LONG });

  const markAsRead = () =>
    run('mark', async () => {
      try {
        // The sheet closes only after the mark was saved. If saving fails, it stays open with a
        // message, and the user can press the button again.
        await saveReadMark(markKeyOf(day, planId));
        toggleModal();
      } catch {
        showMessage(t('error:errorMessage'));
      }
    });

  // `isInPlayer` still has its value from the render before the press. So the hint about the
  // translation appears when the audio of this day is started, but not when it is paused or
  // resumed. Only the reader's version is converted to upper case here, so `planAudioVersion` has
  // to be in upper case to match.
  function play() {
    audio.playOrPause();
    if (!audio.isInPlayer && bibleVersion.toUpperCase() !== planAudioVersion)
      showMessage(t('bible:readingPlan.audioVersion', { version: planAudioVersion }));
  }

  // The header is there from the start, while the passages wait for `isShown` and a known version.
  // In the play button, `onPress` comes after the spread audio state, so a member of the same name
  // couldn't replace `play`.
  return (
    <View style={styles.fill}>
      <SheetHeader type="back" title={titleOf(day)} onPress={toggleModal} />
      {isShown && bibleVersion ? (
        <ReadingPlanContent
          osis={day.osis}
          version={bibleVersion}
          footer={
            <View style={styles.footer}>
              {isRead ? (
                <Completed />
              ) : (
                <KitButton
                  title={t('bible:readingPlan.button', {
                    date: dateFormatter(day.date, `${dateFormats.month} ${dateFormats.dayOfMonth}`),
                  })}
                  onPress={markAsRead}
                />
              )}
            </View>
          }
        />
      ) : null}
      {hostPlatform !== 'web' && <PlayButton {...audio} onPress={play} />}
      <KitSnackRender
        {...snack}
        setVisible={visible => setSnack({ ...snack, visible })}
        marginBottom={100}
      />
    </View>
  );
}

/**
 * Takes the place of the button once the day is read. It can't be pressed, so a mark can't be
 * removed here.
 */
function Completed() {
  const { t } = useTranslation('bible');
  const { colorForScheme } = useThemeContext();
  const { textSecondary } = useSchemeColors();
  const backgroundColor = colorForScheme({ light: KitColors.N50, dark: KitColors.N900 });
  return (
    <View style={[styles.completed, { backgroundColor }]}>
      <KitIcon name="check" size={20} color={textSecondary} />
      <KitText>{t('readingPlan.completed')}</KitText>
    </View>
  );
}

/**
 * The first two names have to match those that `usePlanAudio` returns, because the parent spreads
 * its result into the button.
 */
interface PlayButtonProps {
  isPlaying: boolean;
  isWaiting: boolean;
  onPress(): void;
}

/**
 * The outer view spans the full width to centre the button. With `box-none` it takes no touches
 * itself, so the text beside the button can still be scrolled and pressed. While the audio is
 * waiting, the loader replaces the icon, but the button still reacts and keeps its label.
 */
function PlayButton({ isPlaying, isWaiting, onPress }: PlayButtonProps) {
  const { t } = useTranslation('common');
  const { colorForScheme } = useThemeContext();
  const { textSoft } = useSchemeColors();
  const { N0, N100, N900 } = KitColors;
  return (
    <View style={styles.playPlace} pointerEvents="box-none">
      <KitTouchable
        aria-label={isPlaying ? t('pause') : t('play')}
        aria-busy={isWaiting}
        onPress={onPress}
        underlayColor={colorForScheme({ light: N100, dark: N900 })}
        style={[
          styles.play,
          KitShadow.xl,
          { backgroundColor: colorForScheme({ light: N0, dark: '#121314' }) },
        ]}>
        {isWaiting ? (
          <KitLoader />
        ) : (
          <KitIcon name={isPlaying ? 'pause' : 'play'} size={24} color={textSoft} />
        )}
      </KitTouchable>
    </View>
  );
}

/**
 * The footer's large lower margin lets the user scroll its content above the floating play button.
 * A radius of 28 is just over half of 55, which makes that button round.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  footer: { marginTop: KitSpacing.xl, marginBottom: 150 },
  completed: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.s,
    padding: KitSpacing.m,
    borderRadius: KitRadius.m,
  },
  playPlace: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: KitSpacing.xxl,
    alignItems: 'center',
  },
  play: {
    width: 55,
    height: 55,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 28,
  },
});
