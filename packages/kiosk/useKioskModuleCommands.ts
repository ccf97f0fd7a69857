/*
 * Takes the shell's current command from the module command context and runs the handler that a
 * table holds under its name. It waits until the navigator has a current page and the kiosk has
 * finished loading, then clears the command and starts the handler. Handlers change the kiosk's
 * state, print labels or open a page, and most report through the snackbar or by the page they
 * open.
 */
import type { NavigationContainerRef, ParamListBase } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

import type { ModuleCommand } from '~/kit/ModuleCommand';
import { useModuleCommandContext } from '~/kit/ModuleCommandContext';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';

import { useKioskContext } from './KioskContext';
import { usePrintStationLabels } from './labels/usePrintStationLabels';
import type { PageName } from './navigation/pages';
import { needsPin } from './settings';

const screens: Record<string, PageName | undefined> = {
  get_started: 'GetStarted',
  find_and_scan: 'FindAndScan',
  connect_a_printer: 'ConnectAPrinter',
};

/** Carries out the commands of the shell, once the kiosk shows a page. Says which pages they open. */
export function useKioskModuleCommands(
  current: string | undefined,
  navigation: NavigationContainerRef<ParamListBase>,
  onOpen: (page: PageName) => void,
) {
  const { showSnackbar } = useSnackbarContext();
  const { moduleCommand, setModuleCommand } = useModuleCommandContext();
  const kiosk = useKioskContext();
  const printLabels = usePrintStationLabels();

  function open(page?: PageName) {
    // a new church has other screens by now, which open their first page themselves
    if (!navigation.isReady()) return;
    // An unknown screen name arrives here as undefined and opens nothing. The page that already
    // shows is left alone, so `onOpen` does not hear of it either.
    if (!page || page === current) return;
    onOpen(page);
    // With `pop`, a page that is already in the stack is returned to, instead of a second copy
    // being pushed on top.
    navigation.navigate(page, undefined, { pop: true });
  }

  async function setUp({ app_key, org_key, long_code }: Partial<Record<string, string>>) {
    try {
      const token = await kiosk.handleSetupCode({ app_key, org_key, long_code });
      open(token ? 'KioskManager' : 'FindAndScan');
    } catch {
      // the kiosk is as it was
      if (!kiosk.token) open('FindAndScan');
      else open(needsPin(kiosk) ? 'PinScreen' : 'KioskManager');
    }
  }

  async function testRefresh() {
    await kiosk.invalidateToken();
    try {
      // `Promise.all` rejects as soon as one of the 15 checks does, so a single failure is enough
      // to show the error and open `FindAndScan`.
      await Promise.all(Array.from({ length: 15 }, () => kiosk.checkRefreshToken()));
      showSnackbar('Token refresh succeeded');
    } catch (error) {
      showSnackbar(`Error: ${(error as Error).message}`);
      open('FindAndScan');
    }
  }

  const commands: Record<string, (command: ModuleCommand) => unknown> = {
    navigate: ({ screen }) => open(screens[String(screen)]),
    setup: setUp as (command: ModuleCommand) => Promise<void>,
    print_label: ({ label_content_url }) => printLabels(String(label_content_url ?? '')),
    test_rapid_refresh_token: testRefresh,
    async invalidate_access_token() {
      await kiosk.invalidateToken();
      showSnackbar('Invalidated access token');
    },
    async clear_selected_kiosk() {
      await kiosk.setSelectedKiosk();
      showSnackbar('Cleared selected kiosk');
    },
    reset: kiosk.resetKioskState,
  };

  const run = useEffectEvent((command: ModuleCommand) => {
    // Clears the command before its handler runs, so that a slow handler doesn't hold up the next
    // command. Handlers can therefore overlap.
    void setModuleCommand();
    void commands[command.name ?? '']?.(command);
  });
  // A command that arrives too early stays in the context, and the effect runs it when this turns
  // true.
  const isReady = Boolean(current) && !kiosk.loading;
  useEffect(() => {
    if (isReady && moduleCommand) run(moduleCommand);
  }, [isReady, moduleCommand]);
}
