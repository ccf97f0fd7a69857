/*
 * Shows the filters as dropdowns in a popup below its trigger. Each choice goes up through the
 * toggle callback and returns in the chosen options, so the popup keeps no state of its own. The
 * search stays as it is until one of the two buttons closes the popup and reports to the owner.
 */
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import { KitSelectStyles } from '~/kit/fields/KitSelectStyles';
import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitPopup } from '~/kit/overlays/KitPopup';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { FilterButtons } from './FilterButtons';
import { groupFilters, isOffered } from './filters';
import type { FilterPanelProps } from './GroupFilters';
import { KitDropdown } from './KitDropdown';
import { KitMultiSelect } from './KitMultiSelect';

/** A button that opens the filters in a popup, for large windows. */
export function FilterPopup(props: FilterPanelProps) {
  const { t } = useTranslation('search');
  // The chosen options are a draft, while the label counts the applied ones. The draft also
  // decides which filters are offered, so the list can change while people choose.
  const { label, options, chosen, onToggle, canApply, onApply, onReset } = props;
  return (
    <KitPopup
      triggerType="click"
      position="bottom right"
      aria-label={label}
      contentStyle={styles.popup}
      content={close => (
        <>
          <KitText bold black role="heading" marginBottom={KitSpacing.s}>
            {t('filtersTitle')}
          </KitText>
          <ScrollView style={styles.filters}>
            {groupFilters
              .filter(filter => isOffered(filter, chosen))
              .map(({ key, title }) => (
                <KitDropdown key={key} title={t(title)}>
                  <KitMultiSelect
                    options={options[key]}
                    selOptions={chosen[key]}
                    onToggle={option => onToggle(key, option)}
                  />
                </KitDropdown>
              ))}
          </ScrollView>
          <FilterButtons
            disabled={!canApply}
            onReset={() => {
              // Resetting also starts a search, since the owner applies the empty set of filters
              // at once.
              close();
              onReset();
            }}
            onApply={() => {
              // Takes no argument, because the owner already holds the draft from the toggles.
              close();
              onApply();
            }}
          />
        </>
      )}>
      <View style={[KitSelectStyles.viewContainer, styles.trigger]}>
        <KitText color={KitColors.N900} style={styles.fill}>
          {label}
        </KitText>
        <View aria-hidden>
          <KitIcon name="arrow-down" size={16} color={KitColors.N900} />
        </View>
      </View>
    </KitPopup>
  );
}

/**
 * The popup is at most 440 high. The filters may shrink and scroll within it, which keeps the
 * title and the buttons in view.
 */
const styles = StyleSheet.create({
  trigger: { width: 300, flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
  popup: { width: 308, maxHeight: 440 },
  filters: { flexShrink: 1 },
});
