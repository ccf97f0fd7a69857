export enum PrintingOption {
  /** A printer that this tablet reaches itself. */
  WIFI = 'wifi_printer',
  /** Another computer of the church that has a printer. */
  EXISTING = 'existing_print_station',
}
