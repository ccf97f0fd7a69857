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

interface FrequencySelectorProps extends Schedule {
  onChange(schedule: Schedule): void;
  /** Hides the start date, which the donor then selects on the next page. */
  isEmbed?: boolean;
}

/** Selects how often a gift repeats and, for a repeating gift, when it starts. */
export function FrequencySelector({
  frequency,
  startDate,
  onChange,
  isEmbed,
}: FrequencySelectorProps) {
  const { t } = useTranslation(['giving']);
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const [isAtEnd, setAtEnd] = useState(false);
  const frequencies = useFrequencies();

  const scrollToStart = () => scroll.current?.scrollTo({ x: 0 });
  const scrollToEnd = () => scroll.current?.scrollToEnd();

  function select(name: FrequencyName) {
    if (name === '2week') scrollToEnd();
    if (name === 'once') scrollToStart();
    onChange({ frequency: name, startDate });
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
          onScroll={({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) =>
            setAtEnd(contentOffset.x + layoutMeasurement.width > contentSize.width - KitSpacing.xl)
          }
          style={styles.scroll}>
          <ArrowKeyGroup role="radiogroup" aria-label={t('frequencyLabel')} style={styles.chips}>
            {frequencies.map(({ name, label }) => (
              <Chip
                key={name}
                title={t(label)}
                isSelected={name === frequency}
                onPress={() => select(name)}
              />
            ))}
          </ArrowKeyGroup>
        </ScrollView>
        <Arrow isLeft={isAtEnd} onPress={isAtEnd ? scrollToStart : scrollToEnd} />
      </View>
      {frequency !== 'once' && !isEmbed && (
        <KitDatePicker
          label={t('startDate')}
          date={noonOf(startDate).toDate()}
          minimumDate={new Date()}
          onChange={(_, date) => date && onChange({ frequency, startDate: toNumericDay(date) })}
          style={styles.date}
          testID="startDate"
        />
      )}
    </View>
  );
}

interface ChipProps {
  title: string;
  isSelected: boolean;
  onPress(): void;
}

const Chip = ({ title, isSelected, onPress }: ChipProps) => (
  <Hoverable>
    {isHovered => (
      <KitTouchable
        role="radio"
        aria-checked={isSelected}
        onPress={onPress}
        borderRadius={KitRadius.m}
        style={[styles.chip, isHovered && styles.hovered, isSelected && styles.selected]}>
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
  // room for the outline of the focused chip
  scroll: { marginHorizontal: -3 },
  chips: { flexDirection: 'row', gap: KitSpacing.s, padding: 3, paddingRight: KitSpacing.xxl },
  chip: {
    height: 44,
    justifyContent: 'center',
    paddingHorizontal: KitSpacing.l,
    borderWidth: 1,
    borderColor: KitColors.N150,
    borderRadius: KitRadius.m,
  },
  hovered: { backgroundColor: KitColors.N50 },
  selected: {
    borderWidth: 2,
    paddingHorizontal: KitSpacing.l - 1,
    borderColor: KitColors.N900,
    backgroundColor: KitColors.N50, // unlike the chip that has the focus
  },
  arrow: { position: 'absolute', top: 0 },
  fade: { height: 50, width: 64, justifyContent: 'center', alignItems: 'center' },
  left: { left: -3 },
  right: { right: -3 },
  date: { marginTop: KitSpacing.l },
});
