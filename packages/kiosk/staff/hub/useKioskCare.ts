/*
 * Keeps the kiosk held by this tablet in step with what the services report: it assigns a first
 * kiosk, refreshes the assigned record, falls back from a missing print station and resets a
 * deleted kiosk. The hooks boil loaded data down to a condition or a record, and act in an effect
 * when that changes. The actions are effect events, so they use the latest context values without
 * making the effects run again. They share the kiosk context, which they both read and change.
 */
import { Image } from 'expo-image';
import { useEffect, useEffectEvent } from 'react';

import { bodyOf } from '~/kit/loading/bodyOf';
import { jsonOf } from '~/kit/loading/jsonOf';
import { isNotFound } from '~/kit/utilities/failures';
import { CheckInService } from '~/service/CheckInService';
import { ZedozProxyService } from '~/service/ZedozProxyService';

import type { AssignedKiosk } from '../../device/kioskSettings';
import { useKioskContext } from '../../KioskContext';
import { getKioskPictureUrl } from '../../start/AttractPicture';
import { useKioskLoad } from '../../useKioskLoad';
import type { KioskRead } from '../../withKioskToken';
import { useAssignKiosk } from '../kioskType/useAssignKiosk';
import type { useKioskTypes } from '../kioskType/useKioskTypes';
import { useLabelPrinter } from '../printer/useLabelPrinter';
import { usePrintStations } from '../usePrintStations';

/** Gives a new kiosk its first configuration, or else its oldest station. */
export function useFirstKiosk({ data }: ReturnType<typeof useKioskTypes>) {
  const { loading, selectedKiosk } = useKioskContext();
  const assign = useAssignKiosk();
  const [kiosk_config] = data?.kioskConfigs ?? [];
  // The spread copies the list because sort works in place and would reorder the loaded data.
  // Stations created in May and March give the March one.
  const [checkin_station] = [...(data?.checkInStations ?? [])].sort(
    (a, b) => Date.parse(a.created_at) - Date.parse(b.created_at),
  );

  const begin = useEffectEvent(() => {
    if (kiosk_config) void assign({ kiosk_type: 'kiosk-config', kiosk_config });
    else if (checkin_station) void assign({ kiosk_type: 'checkin_station', checkin_station });
  });
  // While the context loads, a missing kiosk doesn't yet mean that there is none. Without this
  // check, a first choice could replace the one that the tablet already has.
  const isFree = !loading && !selectedKiosk;
  useEffect(() => {
    if (isFree && data) begin();
  }, [isFree, data]);
}

/**
 * The two kinds come from different services. Each result carries its kind beside its record, so
 * it can be passed to updateSelectedKiosk as it is.
 */
const readKiosk = async (
  read: KioskRead,
  kiosk_type: AssignedKiosk['kiosk_type'],
  id: string,
): Promise<AssignedKiosk> =>
  kiosk_type === 'kiosk-config'
    ? { kiosk_type, kiosk_config: jsonOf(await CheckInService.GetKiosk({ ...read, id })) }
    : {
        kiosk_type,
        checkin_station: jsonOf(await ZedozProxyService.getCheckinStation({ ...read, id })),
      };

/** Keeps the kiosk's record up to date, which the church changes in its dashboard. */
export function useCurrentRecord() {
  const { selectedKiosk, updateSelectedKiosk } = useKioskContext();
  const { kiosk_type, kiosk_config, checkin_station } = selectedKiosk ?? {};
  const id = (kiosk_config ?? checkin_station)?.id;
  // The parts after the first become the arguments of readKiosk: 'checkin_station' and '7' ask for
  // station 7. Without a kiosk there is no key.
  const { data } = useKioskLoad(kiosk_type && id && ['assigned-kiosk', kiosk_type, id], readKiosk);

  // The update changes the context that this hook reads. As an effect event it isn't a dependency,
  // so only new data leads to another update.
  const update = useEffectEvent(updateSelectedKiosk);
  useEffect(() => {
    if (!data) return;
    void update(data);
    const picture = data.kiosk_config?._embedded?.['background-image'];
    if (picture) void Image.prefetch(getKioskPictureUrl(picture.id));
  }, [data]);
}

/** Returns to the kiosk's own printer when the church has removed the print station that it used. */
export function useRemovedPrintStation() {
  const { directPrintStationId, setSelectedPrintStationId } = useKioskContext();
  const { isOwn, station, printStationsLoad: load } = useLabelPrinter();
  // A station that isn't found counts as removed only after a load that finished without failure.
  // Before that, it may be absent just because the list is.
  const isRemoved = !isOwn && !station && load?.status === 'ready' && !load.failure;
  const chooseOwn = useEffectEvent(() => void setSelectedPrintStationId(directPrintStationId));
  useEffect(() => {
    if (isRemoved) chooseOwn();
  }, [isRemoved]);
}

/** Resets the kiosk if the church has deleted it, or the print station that it is. */
export function useDeletion(isInFront: boolean) {
  const { selectedKiosk, kioskDeviceId, directPrintStationId, resetKioskState } = useKioskContext();
  const { printStations, printStationsLoad } = usePrintStations();
  const hasConfig = selectedKiosk?.kiosk_type === 'kiosk-config';
  // Only the failure of this load is used. The kiosk's own device record is read to learn whether
  // it still exists.
  const { failure } = useKioskLoad(
    hasConfig && kioskDeviceId && ['kiosk-device', kioskDeviceId],
    async (read, id) => bodyOf(await CheckInService.GetKioskDevice({ ...read, id })) ?? {},
  );
  // while the list loads again, and after a failure, it may be older than the kiosk's own station
  const hasLostStation =
    directPrintStationId &&
    !printStationsLoad?.isLoading &&
    !printStationsLoad?.failure &&
    printStations.length > 0 &&
    !printStations.some(({ id }) => id === directPrintStationId);
  // A configuration kiosk is judged by its device record, the others by the list. With own station
  // 'a', the list 'b', 'c' means a reset, but an empty list doesn't.
  const isDeleted = hasConfig ? isNotFound(failure ?? {}) : Boolean(hasLostStation);

  const reset = useEffectEvent(() => void resetKioskState());
  // A deletion found while the kiosk isn't in front waits: the effect runs again when isInFront
  // turns true.
  useEffect(() => {
    if (isInFront && isDeleted) reset();
  }, [isInFront, isDeleted]);
}
