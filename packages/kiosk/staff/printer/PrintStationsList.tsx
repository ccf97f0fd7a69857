/*
 * Joins the kiosk's own station id with the loaded print stations, drops the tablet's own one and
 * offers the rest as a radio group. The choice isn't kept here: the parent passes the selected id
 * in and gets the whole station back on a press. While the list loads or has failed, a status
 * takes its place. The filter, the texts of a station and the row are exported too, so they work
 * without the list.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { dateFormats, dateFormatter } from '~/kit/dates';
import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitListItem, KitSelectableOption, LoadStatus } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';
import type { PrintStation } from '~/service/ZedozProxyService';

import { useKioskContext } from '../../KioskContext';
import { usePrintStations } from '../usePrintStations';

interface PrintStationsListProps {
  /**
   * Undefined, or an id that isn't in the list, leaves each row unselected.
   */
  pickerSelectedPrintStationId?: string;
  onSelectPrintStation(station: PrintStation): void;
}

/** The print stations of the church, without that of this tablet. */
export function PrintStationsList(props: PrintStationsListProps) {
  const { t } = useTranslation('check-in');
  const { printStationsLoad: load, otherPrintStations } = useOtherPrintStations();
  // An absent load doesn't block the list; only one that exists and isn't ready does.
  if (load && load.status !== 'ready') {
    return (
      <View style={styles.status}>
        <LoadStatus load={load} />
      </View>
    );
  }
  return (
    <View role="radiogroup" aria-label={t('textChooseAPrintStation')} style={styles.list}>
      {otherPrintStations.map(station => (
        <KitSelectableOption
          key={station.id}
          id={station.id}
          option={station}
          isSelected={station.id === props.pickerSelectedPrintStationId}
          onSelect={(_, station) => props.onSelectPrintStation(station)}>
          <PrintingOptionListItem
            isSelected={station.id === props.pickerSelectedPrintStationId}
            {...describePrintStation(station)}
          />
        </KitSelectableOption>
      ))}
    </View>
  );
}

export function useOtherPrintStations() {
  const { directPrintStationId } = useKioskContext();
  const { printStations, printStationsLoad } = usePrintStations();
  // With the stations 'own' and 'office' and the direct id 'own', 'office' remains. A tablet
  // without a direct id filters nothing out.
  const otherPrintStations = printStations.filter(({ id }) => id !== directPrintStationId);
  return { printStationsLoad, otherPrintStations };
}

/**
 * A missing `platform` becomes an empty text, so the subtitle doesn't read "null" or "undefined".
 */
export const describePrintStation = ({ title, platform, created_at }: PrintStation) => ({
  title,
  subtitle: `${platform ?? ''} • Created ${dateFormatter(created_at, dateFormats.shortDay)}`,
});

interface PrintingOptionListItemProps {
  isSelected?: boolean;
  title: string;
  subtitle: string;
  /** Default: a computer. */
  icon?: IconName;
  rightIcon?: IconName;
}

/**
 * `texts` collects the title and the subtitle for the row. `isSelected` merely darkens the icon
 * here; the press and the selection belong to the option around the row.
 */
export const PrintingOptionListItem = ({
  isSelected,
  icon = 'laptop',
  rightIcon,
  ...texts
}: PrintingOptionListItemProps) => (
  <KitListItem
    {...texts}
    // the card around the row takes the press, and a row without one shows no `rightIcon`
    rightElement={rightIcon && <KitIcon name={rightIcon} size={20} color={KitColors.N500} />}
    ImageComponent={
      <KitIcon name={icon} size={24} color={isSelected ? KitColors.N900 : KitColors.N300} />
    }
    isTitleBold
    titleFontSize={18}
    subtitleFontSize={18}
    subtitleLength={3}
    capitalizeTitles={false}
    bottomBorder={false}
    minHeight={76}
    innerPaddingVertical={KitSpacing.m}
    setContentMargin
  />
);

const styles = StyleSheet.create({
  status: { alignItems: 'center' },
  list: { gap: KitSpacing.m },
});
