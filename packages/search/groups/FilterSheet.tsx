/*
 * Shows the filters in a modal with two levels: a summary of all filters, and a page with the
 * options of one. Local state holds just whether the sheet is open and which filter's page it
 * shows. The choices live in the owner, so they survive the change between the levels. Only the
 * summary's callbacks reach the search; the page of a filter merely leads back.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import { KitSelectTrigger } from '~/kit/fields/KitSelectTrigger';
import { KitButton, KitListItem, KitModalV2, KitText, KitTouchableIcon } from '~/kit/KitComponents';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitSpacing } from '~/kit/tokens';

import { FilterButtons } from './FilterButtons';
import { type GroupFilter, groupFilters, isOffered } from './filters';
import type { FilterPanelProps } from './GroupFilters';
import { KitMultiSelect } from './KitMultiSelect';

/** A button that opens the filters in a sheet: their list, and the options of one of them. */
export function FilterSheet(props: FilterPanelProps) {
  const [isOpen, setOpen] = useState(false);
  // Undefined stands for the summary. Opening a row sets the filter, and going back clears it.
  const [filter, setFilter] = useState<GroupFilter>();
  // Small windows get a sheet over the full height, which needs the safe areas at the top and
  // bottom. Larger ones get a card of fixed size without them.
  const isSmall = useSizeClass().sizeClass === SizeClass.Small;
  // Wraps an action in a handler that first closes the sheet. Applying and resetting start from
  // the summary, so the sheet opens there the next time.
  const closeAfter = (action: () => void) => () => {
    setOpen(false);
    action();
  };
  return (
    <>
      <KitSelectTrigger value={props.label} active={isOpen} onPress={() => setOpen(true)} />
      <KitModalV2
        coverScreen
        noScrollView
        anchorBottom={isSmall}
        isVisible={isOpen}
        onClose={() => setOpen(false)}
        modalStyle={isSmall ? styles.fullScreen : styles.card}>
        <KitSafeAreaView edges={isSmall ? ['top', 'bottom'] : []} style={styles.page}>
          {filter ? (
            <FilterPage {...props} filter={filter} onBack={() => setFilter(undefined)} />
          ) : (
            <Summary
              {...props}
              onOpen={setFilter}
              onApply={closeAfter(props.onApply)}
              onReset={closeAfter(props.onReset)}
            />
          )}
        </KitSafeAreaView>
      </KitModalV2>
    </>
  );
}

function Summary(props: FilterPanelProps & { onOpen(filter: GroupFilter): void }) {
  const { t } = useTranslation(['search', 'common']);
  // A row's subtitle joins the labels of its chosen options, such as "Monday, Tuesday". With none
  // chosen the joined text is empty, and the label for "any" takes its place.
  const { label, chosen, canApply, onOpen, onApply, onReset } = props;
  return (
    <>
      <Header icon="remove" label={t('common:buttonTitleClose')} title={label} onPress={onReset} />
      <ScrollView style={styles.page}>
        {groupFilters
          .filter(filter => isOffered(filter, chosen))
          .map(filter => (
            <KitListItem
              key={filter.key}
              title={t(`search:${filter.title}`)}
              subtitle={
                chosen[filter.key].map(option => option.label).join(', ') ||
                t('search:filterLabelAny')
              }
              capitalizeTitles={false}
              showRightIconOnAndroid
              onPress={() => onOpen(filter)}
            />
          ))}
      </ScrollView>
      <FilterButtons disabled={!canApply} onReset={onReset} onApply={onApply} />
    </>
  );
}

/**
 * Its button looks like the one that applies all filters but only returns to the summary, as each
 * toggle has already changed the draft. It needs at least one chosen option; the arrow in the
 * header leads back without one.
 */
function FilterPage(props: FilterPanelProps & { filter: GroupFilter; onBack(): void }) {
  const { t } = useTranslation(['search', 'common', 'check-in']);
  const { filter, options, chosen, onToggle, onBack } = props;
  const { key, title } = filter;
  return (
    <>
      <Header
        icon="back-ios"
        label={t('check-in:buttonTitleBack')}
        title={t(`search:${title}`)}
        onPress={onBack}
      />
      <ScrollView style={styles.page}>
        <KitMultiSelect
          options={options[key]}
          selOptions={chosen[key]}
          onToggle={option => onToggle(key, option)}
        />
      </ScrollView>
      <KitButton
        title={t('common:apply')}
        disabled={chosen[key].length === 0}
        marginTop={KitSpacing.m}
        onPress={onBack}
      />
    </>
  );
}

interface HeaderProps {
  icon: 'remove' | 'back-ios';
  /** The button's label for screen readers. */
  label: string;
  title: string;
  onPress(): void;
}

/**
 * Used by both levels of the sheet. The caller decides what the button does.
 */
const Header = ({ icon, label, title, onPress }: HeaderProps) => (
  <View style={styles.header}>
    <KitTouchableIcon name={icon} size={16} buttonSize={40} aria-label={label} onPress={onPress} />
    <KitText bold black role="heading" fontSize={18} marginLeft={KitSpacing.s}>
      {title}
    </KitText>
  </View>
);

/**
 * The icon of 16 stands in a button of 40, with (40 - 16) / 2 = 12 free at each side. The header's
 * negative margin takes that back, so the icon lines up with the content below it.
 */
const styles = StyleSheet.create({
  fullScreen: { height: '100%', borderRadius: 0, paddingBottom: KitSpacing.l },
  card: { width: 620, height: 700 },
  page: { flex: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: KitSpacing.m,
    marginLeft: -12,
  },
});
