import { LinearGradient } from 'expo-linear-gradient';
import { type ComponentRef, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { noonOf, toNumericDay } from '~/kit/dates';
import { KitDatePicker, KitIcon, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { ArrowKeyGroup } from '~/kit/touch/ArrowKeyGroup';
import { Hoverable } from '~/kit/touch/Hoverable';

import { type FrequencyName, useFrequencies } from '../frequencies';

export interface Schedule {
  frequency: FrequencyName;
  /** As in "01/31/2027". */
  startDate: string;
}

interface FrequencySelectorProps extends Omit<Schedule, 'frequency'> {
  /** Undefined for a gift with a rule of another kind. */
  frequency?: FrequencyName;
  onChange(schedule: Schedule): void;
  /** Hides the start date, which the donor then selects on the next page. */
  isEmbed?: boolean;
  /** For a scheduled gift: the date is that of the next transaction, and "One-time" is disabled. */
  isEdit?: boolean;
  /** Hides "One-time". */
  isAlwaysRecurring?: boolean;
  /** The last possible start date, as in "01/31/2027". */
  maxStartDate?: string;
}

/** In points. */
interface Sizes {
  /** The width of the visible part. */
  view: number;
  content: number;
  chips: Partial<Record<FrequencyName, { x: number; width: number }>>;
}

const arrowWidth = 64;

/** The outline of the focused chip is set off from its dark border. */
const outlineRoom = 6;

/** This close to the end, the arrow stands on the left. */
const nearEnd = KitSpacing.xl;

/** Where the chips must be scrolled to, so that the arrow doesn't cover this one. */
function findOffset({ view, content, chips }: Sizes, name: FrequencyName) {
  const chip = chips[name];
  if (!chip || !view || !content) return undefined;
  const end = content - view;
  if (chip.x + chip.width <= view - arrowWidth) return 0;
  if (chip.x >= end + arrowWidth) return end;
  return Math.min(chip.x - outlineRoom, end - nearEnd - 1);
}

/** Selects how often a gift repeats and, for a repeating gift, when it starts. */
export function FrequencySelector({
  frequency,
  startDate,
  onChange,
  isEmbed,
  isEdit,
  isAlwaysRecurring,
  maxStartDate,
}: FrequencySelectorProps) {
  const { t } = useTranslation(['giving']);
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const sizes = useRef<Sizes>({ view: 0, content: 0, chips: {} });
  const [isAtEnd, setAtEnd] = useState(false);
  const frequencies = useFrequencies().filter(({ rrule }) => rrule || !isAlwaysRecurring);

  const scrollToStart = () => scroll.current?.scrollTo({ x: 0 });
  const scrollToEnd = () => scroll.current?.scrollToEnd();

  /** Called with each new size: a chip grows when it is selected. */
  function measure(changes: Partial<Sizes>) {
    Object.assign(sizes.current, changes);
    const x = frequency && findOffset(sizes.current, frequency);
    if (x !== undefined) scroll.current?.scrollTo({ x });
  }

  return (
    <View>
      <KitText {...caption}>{t('frequencyLabel')}</KitText>
      <View>
        <ScrollView
          ref={scroll}
          horizontal
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={50}
          onLayout={({ nativeEvent }) => measure({ view: nativeEvent.layout.width })}
          onContentSizeChange={content => measure({ content })}
          onScroll={({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) =>
            setAtEnd(contentOffset.x > contentSize.width - layoutMeasurement.width - nearEnd)
          }
          style={styles.scroll}>
          <ArrowKeyGroup role="radiogroup" aria-label={t('frequencyLabel')} style={styles.chips}>
            {frequencies.map(({ name, label }) => (
              <View
                key={name}
                onLayout={({ nativeEvent: { layout } }) =>
                  measure({ chips: { ...sizes.current.chips, [name]: layout } })
                }>
                <Chip
                  title={t(label)}
                  isSelected={name === frequency}
                  isDisabled={isEdit && name === 'once'}
                  onPress={() => onChange({ frequency: name, startDate })}
                />
              </View>
            ))}
          </ArrowKeyGroup>
        </ScrollView>
        <Arrow isLeft={isAtEnd} onPress={isAtEnd ? scrollToStart : scrollToEnd} />
      </View>
      {frequency && frequency !== 'once' && !isEmbed && (
        <KitDatePicker
          label={t(isEdit ? 'nextTransaction' : 'startDate')}
          date={noonOf(startDate).toDate()}
          minimumDate={new Date()}
          maximumDate={maxStartDate ? noonOf(maxStartDate).toDate() : undefined}
          onChange={(_, date) => date && onChange({ frequency, startDate: toNumericDay(date) })}
          style={styles.date}
          testID={isEdit ? 'editStartDate' : 'startDate'}
        />
      )}
    </View>
  );
}

interface ChipProps {
  title: string;
  isSelected: boolean;
  isDisabled?: boolean;
  onPress(): void;
}

const Chip = ({ title, isSelected, isDisabled, onPress }: ChipProps) => (
  <Hoverable>
    {isHovered => (
      <KitTouchable
        role="radio"
        aria-checked={isSelected}
        aria-disabled={isDisabled}
        onPress={isDisabled ? undefined : onPress}
        borderRadius={KitRadius.m}
        style={[
          styles.chip,
          isHovered && !isDisabled && styles.hovered,
          isSelected && styles.selected,
          isDisabled && styles.disabled,
        ]}>
        <KitText black bold={isSelected} fontSize={14} numberOfLines={1}>
          {title}
        </KitText>
      </KitTouchable>
    )}
  </Hoverable>
);

/** Scrolls the chips. The keyboard and screen readers don't need it. */
const Arrow = ({ isLeft, onPress }: { isLeft: boolean; onPress(): void }) => (
  <Pressable
    aria-hidden
    accessible={false}
    tabIndex={-1}
    onPress={onPress}
    style={[styles.arrow, isLeft ? styles.left : styles.right]}>
    <LinearGradient
      colors={['rgba(255,255,255,0)', KitColors.N0, KitColors.N0]}
      start={{ x: isLeft ? 1 : 0, y: 0 }}
      end={{ x: isLeft ? 0 : 1, y: 0 }}
      style={styles.fade}>
      <KitIcon name={isLeft ? 'chevron-left' : 'chevron-right'} size={20} />
    </LinearGradient>
  </Pressable>
);

const caption = {
  fontSize: 14,
  lineHeight: 18,
  semiBold: true,
  color: KitColors.N500,
  marginBottom: KitSpacing.s,
};

const styles = StyleSheet.create({
  // room for the outline of the focused chip; on the right it would let a modal scroll sideways
  scroll: { marginLeft: -outlineRoom },
  chips: {
    flexDirection: 'row',
    gap: KitSpacing.s,
    padding: outlineRoom,
    paddingRight: KitSpacing.xxl,
  },
  chip: {
    height: 44,
    justifyContent: 'center',
    paddingHorizontal: KitSpacing.l,
    borderWidth: 1,
    borderColor: KitColors.N150,
    borderRadius: KitRadius.m,
    outlineOffset: 4, // browsers draw about two points of it further in
  },
  hovered: { backgroundColor: KitColors.N50 },
  selected: {
    borderWidth: 2,
    paddingHorizontal: KitSpacing.l - 1,
    borderColor: KitColors.N900,
    backgroundColor: KitColors.N50, // unlike the chip that has the focus
  },
  disabled: { opacity: 0.5 },
  arrow: { position: 'absolute', top: 0 },
  fade: {
    height: 44 + 2 * outlineRoom,
    width: arrowWidth,
    justifyContent: 'center',
    alignItems: 'center',
  },
  left: { left: -outlineRoom },
  right: { right: 0 },
  date: { marginTop: KitSpacing.l },
});
