import { type ReactNode, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';

import { hostPlatform } from '~/kit/host';
import { KitIcon, KitText, KitTouchableIcon } from '~/kit/KitComponents';
import {
  dispatchAction,
  getNativeBottomBarHeight,
  isCurrentNavigationControllerModal,
} from '~/kit/NativeHelpers';
import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors, KitRadius, KitShadow, KitSpacing } from '~/kit/tokens';
import { PlatformTouchable } from '~/kit/touch/PlatformTouchable';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { findBook } from '../books';
import { BibleNavModal } from '../navigation/BibleNavModal';
import { generatePlaylistAction } from '../playlist';
import { ReadingPlanModal } from '../readingPlans/ReadingPlanModal';
import { bibleBooksSelector, bibleLocationSelector } from '../store/selectors';
import { bibleVersions } from '../versions/bibleVersions';
import { useBibleVersion } from '../versions/useBibleVersion';
import { useVersionAudio } from '../versions/useVersionAudio';
import { VersionSelectionModal } from '../versions/VersionSelectionModal';

/** The height of the shell's tab bar, which covers the reader on iOS. */
function useTabBarHeight(bottomInset: number) {
  const [height, setHeight] = useState(0);
  useEffect(() => {
    if (hostPlatform !== 'ios') return;
    let isCurrent = true;
    const ask = async () =>
      (await isCurrentNavigationControllerModal()) ? 0 : getNativeBottomBarHeight();
    ask()
      .catch(() => 0)
      .then(height => isCurrent && setHeight(height));
    return () => {
      isCurrent = false;
    };
  }, [bottomInset]);
  return height;
}

/** The reader's floating bar. It opens the sheets for the place, the plan and the translation. */
export function BottomBibleBar() {
  const { t } = useTranslation(['bible', 'common']);
  const { colorForScheme } = useThemeContext();
  const { textSoft } = useSchemeColors();
  const { bookName, chapter } = useSelector(bibleLocationSelector);
  const books = useSelector(bibleBooksSelector);
  const hasAudio = useVersionAudio();
  const { bibleVersion } = useBibleVersion();
  const [sheet, setSheet] = useState<'place' | 'plan' | 'version'>();
  const { bottom } = useSafeAreaInsets();
  const tabBarHeight = useTabBarHeight(bottom);
  const { width: windowWidth } = useWindowDimensions();

  const code = bibleVersion.toUpperCase();
  // the code if the translation is no longer offered: the button must show, so that users can switch
  const version = bibleVersions.find(({ id }) => id === code)?.abbreviation ?? code;
  if (!version) return null;

  const book = findBook(books, bookName);
  // the bar of a small phone has room only for short names, and not for the name of each button
  const isSmall = windowWidth < 375;
  const isLong = book && book.display.length > (isSmall ? 4 : 10);
  const name = (isLong ? book.abbreviation : book?.display) ?? bookName;
  const place = `${name} ${chapter}`;
  const close = () => setSheet(undefined);
  const play = () =>
    dispatchAction(
      generatePlaylistAction('bible', 'default', version, books, book?.osis ?? '', chapter - 1),
    );

  return (
    <>
      <View
        pointerEvents="box-none"
        style={[
          styles.place,
          { bottom: KitSpacing.xl + (tabBarHeight > 0 ? tabBarHeight : bottom) },
        ]}>
        <View
          style={[
            styles.bar,
            KitShadow.xxl,
            { backgroundColor: colorForScheme({ light: KitColors.N0, dark: barOnDark }) },
          ]}>
          <View style={styles.shrinking}>
            <BarButton
              // begins with what is shown, so that people can say it
              aria-label={isLong ? `${place}, ${book.display}` : place}
              onPress={() => setSheet('place')}
              opensList>
              <View style={[styles.chapter, styles.shrinking]}>
                <KitText semiBold color={textSoft} numberOfLines={1} style={styles.shrinking}>
                  {name}
                </KitText>
                <KitText semiBold color={textSoft}>
                  {`\u00a0${chapter}`}
                </KitText>
              </View>
            </BarButton>
          </View>
          {hasAudio && hostPlatform !== 'web' && (
            <KitTouchableIcon
              name="play"
              aria-label={t('common:play')}
              buttonSize={40}
              color={textSoft}
              onPress={play}
            />
          )}
          <BarButton aria-label={t('bible:readingPlan.plan')} onPress={() => setSheet('plan')}>
            <View aria-hidden>
              <KitIcon name="calendar" size={20} color={textSoft} />
            </View>
            {!isSmall && (
              <KitText semiBold color={textSoft}>
                {t('bible:readingPlan.plan')}
              </KitText>
            )}
          </BarButton>
          <BarButton onPress={() => setSheet('version')} opensList>
            <KitText semiBold color={textSoft} numberOfLines={1}>
              {version}
            </KitText>
          </BarButton>
        </View>
      </View>
      <BibleNavModal visible={sheet === 'place'} toggleModal={close} />
      <ReadingPlanModal visible={sheet === 'plan'} toggleModal={close} />
      <VersionSelectionModal
        bibleVersion={version}
        visible={sheet === 'version'}
        toggleModal={close}
      />
    </>
  );
}

interface BarButtonProps {
  /** If the text of the button is shortened, or missing. */
  'aria-label'?: string;
  onPress(): void;
  /** Shows an arrow. */
  opensList?: boolean;
  children: ReactNode;
}

function BarButton({ opensList, children, ...props }: BarButtonProps) {
  const { colorForScheme } = useThemeContext();
  const { N100, N400, N500, N900 } = KitColors;
  return (
    <PlatformTouchable
      {...props}
      underlayColor={colorForScheme({ light: N100, dark: N900 })}
      style={styles.button}>
      {children}
      {opensList && (
        <View aria-hidden>
          <KitIcon
            name="chevron-down"
            size={15}
            color={colorForScheme({ light: N400, dark: N500 })}
          />
        </View>
      )}
    </PlatformTouchable>
  );
}

/** Lighter than the page, so that the bar stands out. */
const barOnDark = '#121314';

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: '92%',
    maxWidth: 400,
    height: 48,
    paddingHorizontal: KitSpacing.s,
    borderRadius: 40,
  },
  /** Leaves room for the other buttons when people use large texts. */
  shrinking: { flexShrink: 1 },
  /**
   * The name of the book may be cut off, but not the number. The space between them is text, so that the
   * button's text is the same as its label.
   */
  chapter: { flexDirection: 'row' },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: KitSpacing.s,
    paddingVertical: 7,
    borderRadius: KitRadius.s,
  },
});
