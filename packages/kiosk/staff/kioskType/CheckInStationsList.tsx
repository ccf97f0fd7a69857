/*
 * Merges the configurations and the check-in stations of a church into one radio list, and reports
 * the tapped entry to the caller as a kiosk ready to assign. A configuration is described by its
 * calendars, a station by its creation date. The setup page and the type dialog both use the list,
 * and each keeps the pending choice itself.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { dateFormats, dateFormatter } from '~/kit/dates';
import { KitBadge, KitIcon, KitListItem, KitSelectableOption } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';
import type { KioskConfig } from '~/service/CheckInService';
import type { CheckInStation } from '~/service/ZedozProxyService';

import { type AssignedKiosk, isSameKiosk } from '../../device/kioskSettings';
import { CalendarLists } from './CalendarLists';

interface CheckInStationsListProps {
  kioskConfigs: KioskConfig[];
  checkInStations: CheckInStation[];
  /**
   * Both callers pass the pending choice here, or else the kiosk in use, so the mark moves on a
   * tap before anything is saved.
   */
  selected?: AssignedKiosk | null;
  onSelectKiosk(kiosk: AssignedKiosk): void;
}

/**
 * Sorts a copy, because sort would otherwise reorder the caller's loaded data.
 */
const newestFirst = <Item extends { created_at?: string }>(items: Item[]) =>
  [...items].sort((a, b) => Date.parse(b.created_at ?? '') - Date.parse(a.created_at ?? ''));

/** The kinds of kiosk that staff can choose. */
export function CheckInStationsList(props: CheckInStationsListProps) {
  const { t } = useTranslation('check-in');
  // Each group is sorted by itself, with the configurations first. Configurations from March and
  // May and a station from June come out as May, March, June. The const assertions keep each kind
  // a literal, which ties it to its own record in the type.
  const kiosks: AssignedKiosk[] = [
    ...newestFirst(props.kioskConfigs).map(
      kiosk_config => ({ kiosk_type: 'kiosk-config', kiosk_config }) as const,
    ),
    ...newestFirst(props.checkInStations).map(
      checkin_station => ({ kiosk_type: 'checkin_station', checkin_station }) as const,
    ),
  ];
  return (
    <View role="radiogroup" aria-label={t('titleKioskTypes')} style={styles.list}>
      {kiosks.map(kiosk => {
        // One of the two is set, and the parts of the row test which. A station gets the legacy
        // badge only beside configurations; a church that has only stations sees no badge.
        const { kiosk_config: config, checkin_station: station } = kiosk;
        const { id, title } = config ?? station;
        // The key includes the kind because the ids come from two services and could coincide.
        return (
          <KitSelectableOption
            key={`${kiosk.kiosk_type} ${id}`}
            id={id}
            option={kiosk}
            isSelected={isSameKiosk(kiosk, props.selected)}
            onSelect={(_, kiosk) => props.onSelectKiosk(kiosk)}
            showGradient={config?.print_labels}>
            <KitListItem
              ImageComponent={<KitIcon name="settings-filter" size={20} color={KitColors.N300} />}
              title={title}
              titleFontSize={18}
              isTitleBold
              capitalizeTitles={false}
              sectionUnderTitle={config && <ConfigDetails config={config} />}
              subtitle={station && describeStation(t('textCreated'), station)}
              subtitleFontSize={18}
              rightElement={
                station &&
                props.kioskConfigs.length > 0 && <KitBadge size="l" text={t('textLegacy')} />
              }
              bottomBorder={false}
              minHeight={76}
              setContentMargin
            />
          </KitSelectableOption>
        );
      })}
    </View>
  );
}

/**
 * Takes the translated word as an argument, since a plain function called inside a map can't use
 * the translation hook.
 */
export const describeStation = (created: string, { created_at }: CheckInStation) =>
  `${created} ${dateFormatter(created_at, dateFormats.longDay)}`;

/**
 * A configuration without embedded calendars passes undefined on, which CalendarLists shows as all
 * calendars.
 */
export const ConfigDetails = ({ config }: { config: KioskConfig }) => (
  <CalendarLists calendarsIds={config._embedded?.calendars} labelPrinting={config.print_labels} />
);

const styles = StyleSheet.create({ list: { gap: KitSpacing.m } });
