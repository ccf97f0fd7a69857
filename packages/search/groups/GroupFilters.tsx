import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { hostPlatform } from '~/kit/host';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';

import { FilterPopup } from './FilterPopup';
import { countFilters, type FilterOption, type FilterOptions, noFilters, toggle } from './filters';
import { FilterSheet } from './FilterSheet';

interface GroupFiltersProps {
  options: FilterOptions;
  /** The filters of the current search. */
  applied: FilterOptions;
  onApply(chosen: FilterOptions): void;
}

/** What the sheet and the popup need. */
export interface FilterPanelProps {
  /** The text of the button that opens the panel. */
  label: string;
  options: FilterOptions;
  chosen: FilterOptions;
  onToggle(key: keyof FilterOptions, option: FilterOption): void;
  /** False while there is nothing to apply or to reset. */
  canApply: boolean;
  onApply(): void;
  onReset(): void;
}

/** The filters for groups. Choices take effect when people apply them. */
export function GroupFilters({ options, applied, onApply }: GroupFiltersProps) {
  const { t } = useTranslation('search');
  const isSmall = useSizeClass().sizeClass === SizeClass.Small;
  const [chosen, setChosen] = useState(applied);
  const count = countFilters(applied);

  function apply(filters: FilterOptions) {
    setChosen(filters);
    onApply(filters);
  }

  const panel: FilterPanelProps = {
    label: count ? t('filtersTitleWithCount', { count }) : t('filtersTitle'),
    options,
    chosen,
    onToggle: (key, option) => setChosen(last => toggle(last, key, option)),
    canApply: count + countFilters(chosen) > 0,
    onApply: () => apply(chosen),
    onReset: () => apply(noFilters),
  };
  return hostPlatform === 'web' && !isSmall ? (
    <FilterPopup {...panel} />
  ) : (
    <FilterSheet {...panel} />
  );
}
