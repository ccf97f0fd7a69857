/*
 * Shows and changes where the kiosk's labels are printed, in two dialogs that take turns. The
 * first shows the settings of the own printer, or the print station in use with a way to
 * disconnect it; the second picks another station. Both work from the selected print station id in
 * the kiosk context, so storing a new id changes what they show. Choosing the own printer means
 * storing the kiosk's own station id there.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import {
  KitIcon,
  KitListItem,
  KitSelect,
  KitSelectableOption,
  KitText,
  KitToggle,
  LoadStatus,
} from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

import { DialogFooter } from '../../dialogs/DialogFooter';
import { KioskModal } from '../../dialogs/KioskModal';
import { useKioskContext } from '../../KioskContext';
import { HubRow } from '../hub/HubRow';
import { captionStyle } from './PrinterField';
import { PrinterSettingsContent } from './PrinterSettingsContent';
import { PrintingOption } from './PrintingOption';
import {
  describePrintStation,
  PrintingOptionListItem,
  PrintStationsList,
  useOtherPrintStations,
} from './PrintStationsList';
import { useLabelPrinter } from './useLabelPrinter';
import { usePushNotificationSettings } from './usePushNotificationSettings';

interface ManagerPrinterModalProps {
  isVisible: boolean;
  onClose(): void;
}

/** Where the labels of this kiosk come out: at its own printer, or at another print station. */
export function ManagerPrinterModal({ isVisible, onClose }: ManagerPrinterModalProps) {
  const { t } = useTranslation('check-in');
  const { directPrintStationId, setSelectedPrintStationId } = useKioskContext();
  const { isOwn, station, printStationsLoad } = useLabelPrinter();
  const { otherPrintStations } = useOtherPrintStations();
  // The picker waits until the first dialog has fully hidden, because on iOS one modal can't
  // reliably open while another is closing. It goes from 'closed' to 'next' in openPicker, to
  // 'open' in onModalHide, and back to 'closed' when the picker closes. An ordinary close of the
  // first dialog leaves it at 'closed'.
  const [picker, setPicker] = useState<'closed' | 'next' | 'open'>('closed');

  // Only marks the picker as next; onClose lets the first dialog hide, and that opens the picker.
  function openPicker() {
    setPicker('next');
    onClose();
  }
  const chooseOwnPrinter = () => setSelectedPrintStationId(directPrintStationId);

  // The own printer is selected before the dialog closes, so the dialog doesn't leave with the old
  // station still in use.
  async function disconnect() {
    await chooseOwnPrinter();
    onClose();
  }

  // The body has three states: the own printer's settings, the station in use, or the load status
  // while a chosen station can't be found. The type selector appears only if there is another
  // station to choose.
  return (
    <>
      <KioskModal
        enableScroll
        showCloseButton
        width={600}
        title={t('textPrinter')}
        isVisible={isVisible}
        onClose={onClose}
        onModalHide={() => setPicker(picker === 'next' ? 'open' : 'closed')}>
        <View style={styles.content}>
          {otherPrintStations.length > 0 && (
            <KitSelect
              large
              testID="select-printer-type"
              label={t('titlePrinterType')}
              labelStyle={captionStyle}
              items={[
                { label: t('textPrintingOptionWiFiTitle'), value: PrintingOption.WIFI },
                { label: t('textPrintingOptionExistingTitle'), value: PrintingOption.EXISTING },
              ]}
              value={isOwn ? PrintingOption.WIFI : PrintingOption.EXISTING}
              onValueChange={({ value }) => {
                // Choosing the own printer takes effect at once. Choosing an existing station only
                // opens the picker: the selector's value comes from isOwn, so it stays on WIFI
                // until a station is saved, and cancelling changes nothing. If a station is
                // already in use, choosing that type again does nothing.
                if (value === PrintingOption.WIFI) void chooseOwnPrinter();
                else if (isOwn) openPicker();
              }}
            />
          )}
          {isOwn && <WifiPrinterSettings onDisconnect={onClose} />}
          {!isOwn && !station && printStationsLoad && (
            <View style={styles.status}>
              <LoadStatus load={printStationsLoad} />
            </View>
          )}
          {station && (
            <View>
              <KitText style={[captionStyle, styles.caption]}>{t('titlePrintStation')}</KitText>
              <KitSelectableOption id={station.id} option={station} onSelect={openPicker}>
                <PrintingOptionListItem {...describePrintStation(station)} rightIcon="edit" />
              </KitSelectableOption>
              <KitText style={[captionStyle, styles.options]}>{t('titleOptions')}</KitText>
              <HubRow action="" icon="unlink" title={t('textDisconnect')} onPress={disconnect} />
            </View>
          )}
        </View>
      </KioskModal>
      <PrintStationPickerModal isVisible={picker === 'open'} onClose={() => setPicker('closed')} />
    </>
  );
}

/**
 * Stays mounted while hidden, so its state outlasts a closing and has to be cleared by hand.
 */
function PrintStationPickerModal({ isVisible, onClose }: ManagerPrinterModalProps) {
  const { t } = useTranslation('check-in');
  const { setSelectedPrintStationId } = useKioskContext();
  const { station } = useLabelPrinter();
  const [choice, setChoice] = useState<string>();
  // A tap wins over the station in use. With station 'a' in use and a tap on 'b', this is 'b';
  // after a cancel it is 'a' again. With neither, the save button isn't ready.
  const id = choice ?? station?.id;

  // Cancelling, closing and saving all end here, so an abandoned choice doesn't show up at the
  // next opening.
  function close() {
    setChoice(undefined);
    onClose();
  }
  // Stores the id before closing, because closing drops the choice and falls back to the station
  // in use.
  async function save() {
    await setSelectedPrintStationId(id);
    close();
  }

  return (
    <KioskModal
      enableScroll
      showCloseButton
      width={600}
      title={t('titlePrintStation')}
      isVisible={isVisible}
      onClose={close}
      footer={<DialogFooter isReady={Boolean(id)} onCancel={close} onSave={save} />}>
      <PrintStationsList
        pickerSelectedPrintStationId={id}
        onSelectPrintStation={({ id }) => setChoice(id)}
      />
    </KioskModal>
  );
}

/** A station gets its labels by push notifications, so it says when they are off. */
function WifiPrinterSettings({ onDisconnect }: { onDisconnect(): void }) {
  const { selectedKiosk } = useKioskContext();
  const { isPushNotificationsEnabled, enablePushNotifications } = usePushNotificationSettings();
  // Only a check-in station gets the notice; a configuration kiosk doesn't, even with
  // notifications off. The settings stay usable below it.
  const isDisabled = selectedKiosk?.kiosk_type === 'checkin_station' && !isPushNotificationsEnabled;
  return (
    <>
      {isDisabled && <PrintingDisabledNotifications action={enablePushNotifications} />}
      <PrinterSettingsContent onDisconnect={onDisconnect} />
    </>
  );
}

/**
 * The toggle and the item around it run the same action, so a tap anywhere on the notice works.
 * The toggle gets no value: once notifications are on, the parent removes the whole notice.
 */
function PrintingDisabledNotifications({ action }: { action(): void }) {
  const { t } = useTranslation('check-in');
  return (
    <View style={styles.notice}>
      <KitListItem
        ImageComponent={<KitIcon name="info" size={20} color={KitColors.N900} />}
        title={t('textPrintingIsDisabled')}
        isTitleBold
        capitalizeTitles={false}
        subtitle={t('textEnableNotificationsInstructions')}
        subtitleLength={3}
        onPress={action}
        rightIcon=""
        rightElement={<KitToggle aria-label={t('turnOnPushNotifications')} onToggle={action} />}
        bottomBorder={false}
        setContentMargin
      />
    </View>
  );
}

/**
 * The gap in content separates the selector from the part below it; within the station's part,
 * which is a single child, the caption and options margins do that.
 */
const styles = StyleSheet.create({
  status: { alignItems: 'center' },
  content: { gap: KitSpacing.l },
  caption: { marginBottom: KitSpacing.s },
  options: { marginTop: KitSpacing.l },
  notice: {
    paddingVertical: KitSpacing.m,
    borderRadius: KitRadius.l,
    backgroundColor: KitColors.N50,
  },
});
