/*
 * Shows the participants in a sheet or a dialog, with a loader or an error in place of the list
 * when needed. Pressing the button of a row stores that button, reports its place in browsers and
 * then asks the parent to open the menu. The stored button is measured again when the window is
 * resized, so that the menu can follow it.
 */
import { type ComponentRef, useEffect, useEffectEvent, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform, StyleSheet, useWindowDimensions, View } from 'react-native';

import { KitLoader, KitModalV2, KitText, KitTouchableIcon } from '~/kit/KitComponents';
import { InfiniteScroll } from '~/kit/lists/InfiniteScroll';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

import { ChatError } from '../ChatError';
import type { LiveChatParticipant } from './LiveChatParticipant';
import { ParticipantRow } from './ParticipantRow';

/** Where the button of a row is in the page. */
export type MenuPosition = Partial<Pick<DOMRect, 'left' | 'top'>>;

interface ParticipantsListModalProps {
  hasFailed?: boolean;
  hasMoreItems?: boolean;
  /** Shows a button beside each participant who isn't an operator. */
  isActionMenuEnabled?: boolean;
  /**
   * Takes precedence over `hasFailed`. The list isn't mounted until this is false, so it starts
   * with the participants that are there by then as its initial data.
   */
  isLoading?: boolean;
  isSmallScreenSize?: boolean;
  isVisible?: boolean;
  loadMoreParticipants(): Promise<LiveChatParticipant[]>;
  onClose(): void;
  /** Called after the closing animation. */
  onModalHide?(): void;
  openActionMenu(participant: LiveChatParticipant): void;
  participants: LiveChatParticipant[];
  participantsCount?: number;
  /** Called in browsers, where the menu is next to the button. */
  setActionMenuCoord(position: MenuPosition): void;
}

export function ParticipantsListModal({
  hasFailed = false,
  hasMoreItems = false,
  isActionMenuEnabled = false,
  isLoading = false,
  isSmallScreenSize = false,
  isVisible = false,
  loadMoreParticipants,
  onClose,
  onModalHide,
  openActionMenu,
  participants,
  participantsCount = 0,
  setActionMenuCoord,
}: ParticipantsListModalProps) {
  const { height } = useWindowDimensions();
  // A ref is enough, since nothing that is rendered depends on it. It keeps the last button for
  // later measurements.
  const pressedButton = useRef<ComponentRef<typeof View>>(null);

  // In browsers a `View` is an HTML element, but its type doesn't say so, hence the cast. Before
  // the first press there is no button, so the position is undefined and nothing is reported.
  function placeMenu() {
    const button = pressedButton.current as unknown as Partial<HTMLElement> | null;
    const position = button?.getBoundingClientRect?.();
    if (Platform.OS === 'web' && position) setActionMenuCoord(position);
  }
  // The listener below is added only once. Through this event it still calls the latest
  // `placeMenu`, and so the parent's current `setActionMenuCoord`.
  const measure = useEffectEvent(() => placeMenu());

  useEffect(() => {
    if (Platform.OS !== 'web') return;
    const onResize = () => measure();
    window.addEventListener('resize', onResize);
    return () => window.removeEventListener('resize', onResize);
  }, []);

  // In a window 800 high, the sheet is 760 high and the dialog 720, which is 90%. In one 1000
  // high, the dialog stops at 740. While loading it is 200, as it holds just the loader.
  const card = isSmallScreenSize
    ? [styles.sheet, { height: height * 0.95 }]
    : [styles.dialog, { height: isLoading ? 200 : Math.min(740, height * 0.9) }];
  return (
    <KitModalV2
      isVisible={isVisible}
      onClose={onClose}
      onModalHide={onModalHide}
      anchorBottom={isSmallScreenSize}
      coverScreen
      noScrollView
      modalStyle={[styles.card, ...card]}>
      {isLoading ? (
        <View style={styles.centred}>
          <KitLoader />
        </View>
      ) : (
        <>
          <ParticipantsListHeader
            anchorBottom={isSmallScreenSize}
            count={participantsCount}
            onClose={onClose}
          />
          {hasFailed ? (
            <View style={styles.centred}>
              <ChatError />
            </View>
          ) : (
            <InfiniteScroll
              initialData={participants}
              hasMoreItems={hasMoreItems}
              onFetchData={loadMoreParticipants}
              dedupBy="userId"
              animationEnabled={false}
              renderItem={({ item }) => (
                <ParticipantRow
                  participant={item}
                  openActionMenu={
                    isActionMenuEnabled && !item.isOperator
                      ? (button, participant) => {
                          // This has to come first, because `placeMenu` measures the button in the
                          // ref.
                          pressedButton.current = button;
                          // The place is reported before the menu opens, so that it doesn't appear
                          // beside the button that was pressed before.
                          placeMenu();
                          openActionMenu(participant);
                        }
                      : undefined
                  }
                />
              )}
            />
          )}
        </>
      )}
    </KitModalV2>
  );
}

interface ParticipantsListHeaderProps {
  anchorBottom: boolean;
  count: number;
  onClose(): void;
}

function ParticipantsListHeader({ anchorBottom, count, onClose }: ParticipantsListHeaderProps) {
  // The first namespace is the default one. Keys from the other need the prefix `common:`.
  const { t } = useTranslation(['liveChat', 'common']);
  // One button for both layouts: at the start of the header in the sheet, and after the title in
  // the dialog.
  const closeButton = (
    <KitTouchableIcon
      name={anchorBottom ? 'close' : 'remove'}
      size={20}
      buttonSize={44}
      aria-label={t('common:buttonTitleClose')}
      onPress={onClose}
    />
  );
  return (
    <View style={styles.header}>
      {anchorBottom && <View style={styles.startButton}>{closeButton}</View>}
      <KitText
        bold
        role="heading"
        fontSize={20}
        color={KitColors.N900}
        center={anchorBottom}
        style={styles.title}>
        {t('removeParticipantTitle', { count })}
      </KitText>
      {!anchorBottom && closeButton}
    </View>
  );
}

/**
 * In the sheet the close button is positioned absolutely, so it takes no width and the title is
 * centred in the whole header. The title then lies across the same area, and `zIndex` keeps the
 * button above it.
 */
const styles = StyleSheet.create({
  card: { justifyContent: 'flex-start', padding: KitSpacing.l, borderRadius: KitRadius.xl },
  sheet: { paddingBottom: 0 },
  dialog: { width: 620, maxWidth: '100%' },
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 44, marginBottom: KitSpacing.s },
  title: { flex: 1 },
  startButton: { position: 'absolute', left: 0, zIndex: 1 },
});
