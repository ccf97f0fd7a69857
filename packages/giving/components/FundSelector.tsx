/*
 * Renders up to two controlled selects, one for the campus and one for the fund, and keeps no
 * state. Each choice goes through `selectCampus` or `selectFund`, which get the old selection and
 * the chosen id, and the result goes to `onChange`. The campus in `value` also decides which funds
 * are listed, so the parent has to pass the new selection back.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { SelectItem } from '~/kit/fields/selectItems';
import { KitSelect } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { type FundLists, offeredFunds, selectCampus, selectFund } from '../funds';
import type { CampusFundSelection } from '../SplitGift';

interface FundSelectorProps {
  funds: FundLists;
  value: CampusFundSelection;
  onChange(selection: CampusFundSelection): void;
  /** False if a church preselects the fund. Donors can still change it. */
  donorChooses?: boolean;
  /** The funds of all parts of the gift. Those of the other parts are not offered here. */
  selectedFundIds?: string[];
  doShowLabel?: boolean;
}

/** Selects the campus, if there are several, and the fund of a gift. */
export function FundSelector({
  funds,
  value,
  onChange,
  donorChooses = true,
  selectedFundIds = [],
  doShowLabel = false,
}: FundSelectorProps) {
  const { t } = useTranslation('giving');
  const { campus, fund } = value;
  const campusItems = funds.allCampuses.map(({ id, name }) => ({ label: name, value: id }));
  // Kept apart from `fundItems`, because this unfiltered list decides whether the fund select is
  // shown at all.
  const offered = offeredFunds(funds, campus.id);
  // A fund with sub-funds can't be selected itself: "Missions" with "Asia" and "Africa" gives
  // those two items in a group "Missions", while a fund without any gives one item. The filter
  // then drops funds used elsewhere in the gift, but keeps the one selected here, which would
  // otherwise vanish from its own select.
  const fundItems = offered
    .flatMap(({ id, name, subFunds }): SelectItem[] =>
      subFunds.length
        ? subFunds.map(subFund => ({ label: subFund.name, value: subFund.id, group: name }))
        : [{ label: name, value: id }],
    )
    .filter(({ value: id }) => id === fund.id || !selectedFundIds.includes(`${id}`));

  return (
    <View style={styles.fields}>
      {campusItems.length > 0 && (
        <View testID="campus-selector-view">
          <KitSelect
            label={doShowLabel ? t('campus') : undefined}
            placeholder={t('selectCampus')}
            placeholderTextColor={KitColors.N500}
            items={campusItems}
            value={campus.id}
            onValueChange={item =>
              onChange(selectCampus(funds, value, `${item.value}`, donorChooses))
            }
            testID="campus-selector"
          />
        </View>
      )}
      {offered.length > 0 && (
        <View testID="fund-selector-view">
          <KitSelect
            label={doShowLabel ? t('fund') : undefined}
            placeholder={t('selectFund')}
            placeholderTextColor={KitColors.N500}
            items={fundItems}
            value={fund.id}
            onValueChange={item => onChange(selectFund(funds, value, `${item.value}`))}
            testID="fund-selector"
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ fields: { gap: KitSpacing.m } });
