/*
 * Renders the user's favourite apps as a list, opens the pressed one and offers a second sheet
 * from which a favourite can be removed. The list keeps the item chosen for that second sheet in
 * its own state; clearing it closes the sheet. Opening and removing both end by reloading the
 * favourites in the shared context, so the list changes through that context and not by local
 * edits. Success is reported in the sheet with the list, and failure in the second sheet, which
 * then stays open.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { type FavoriteApp, useFavoriteAppsContext } from '~/app/FavoriteAppsContext';
import { useUserToken } from '~/auth/useUserToken';
import { useWrite } from '~/auth/useWrite';
import { tellShell } from '~/kit/askShell';
import { dispatch } from '~/kit/dispatch';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { ActionSheetItem, KitAvatar, KitListItem, KitModalV2, KitText } from '~/kit/KitComponents';
import { KitList } from '~/kit/lists/KitList';
import { useKitModalSnack } from '~/kit/overlays/KitModalV2';
import { useShellContext } from '~/kit/ShellContext';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { within } from '~/kit/utilities/within';
import { removeMatchingFromCache } from '~/service/CacheService';
import { FavoritesService } from '~/service/FeedsService';
import { isGone } from '~/service/ServiceResponse';

/** People don't wait longer than this for the service to note which app they open. */
const touchMs = 1000;

interface FavoriteAppsListProps {
  /** Closes the sheet with the list. The app opens once it is hidden. */
  onClose(afterwards?: () => void): void;
}

/** The user's favourite apps. A press opens one. */
export function FavoriteAppsList({ onClose }: FavoriteAppsListProps) {
  const { t } = useTranslation('favorites');
  const { appKey } = useShellContext().app;
  const { favoriteApps, reloadFavorites } = useFavoriteAppsContext();
  const getToken = useUserToken();
  const { run } = useOneAtATime<string>();
  const [selected, setSelected] = useState<FavoriteApp>();
  // Hooks have to run in the same order on each render, so this return comes after them. An empty
  // list also takes the second sheet away with it, for instance once the last favourite is removed
  // and the reload has come through.
  if (!favoriteApps.length) return null;

  const open = ({ appkey, tovid, action }: FavoriteApp) =>
    run(tovid, async () => {
      // `appkey` belongs to the favourite and `appKey` to the app that is running; they differ by
      // one capital. For the running app it is enough to close the sheet, so nothing is noted,
      // reloaded or dispatched.
      if (appkey === appKey) return onClose();
      const touch = async () => {
        const token = await getToken();
        // Without a token the note to the service is skipped, and the app still opens.
        if (token) await FavoritesService.touch({ id: tovid, appKey, token });
      };
      // Waiting before the reload lets the new favourites reflect this touch. If the service needs
      // more than the 1000 ms, the reload may still bring the former state.
      await within(touchMs, touch());
      reloadFavorites();
      // A favourite without an action just closes the sheet.
      onClose(() => action && void dispatch(action));
    });

  return (
    <>
      <KitText bold color={KitColors.N900} style={styles.heading}>
        {t('favorites')}
      </KitText>
      <KitList
        data={favoriteApps}
        keyExtractor={({ tovid }) => tovid}
        ListFooterComponent={<View style={styles.footer} />}
        renderItem={({ item }) => (
          <KitListItem
            title={item.title}
            ImageComponent={
              item.image && <KitAvatar size={36} imageUrl={item.image.url} initials="" />
            }
            rightIcon=""
            rightActionIcon="action-h"
            rightActionLabel={`${t('remove')}: ${item.title}`}
            onRightActionPress={() => setSelected(item)}
            innerPaddingHorizontal={KitSpacing.l}
            onPress={() => void open(item)}
          />
        )}
      />
      <MoreActionsModal selectedItem={selected} onClose={() => setSelected(undefined)} />
    </>
  );
}

interface MoreActionsModalProps {
  selectedItem?: FavoriteApp;
  onClose(): void;
}

function MoreActionsModal({ selectedItem, onClose }: MoreActionsModalProps) {
  // On a small screen the sheet is anchored to the bottom.
  const isSmall = useSizeClass().sizeClass === SizeClass.Small;
  const [shown, setShown] = useState(selectedItem); // stays while the sheet closes
  // Setting state while rendering makes React render again at once, before the sheet could show
  // the former app. The comparison ends that loop. Example: after a press on A both values are A;
  // closing makes `selectedItem` undefined, which is skipped here, so the title of A stays while
  // `isVisible` turns false.
  if (selectedItem && selectedItem !== shown) setShown(selectedItem);
  // Called outside the KitModalV2 below, so it belongs to the surrounding sheet. RemoveButton
  // calls the same hook inside and gets the inner one.
  const listSnack = useKitModalSnack();
  if (!shown) return null;
  return (
    <KitModalV2
      aria-label={shown.title}
      isVisible={Boolean(selectedItem)}
      onClose={onClose}
      anchorBottom={isSmall}
      coverScreen>
      <View style={styles.favorite}>
        {shown.image && <KitAvatar size={64} imageUrl={shown.image.url} initials="" />}
        <KitText
          extraBold
          fontSize={24}
          lineHeight={30}
          numberOfLines={2}
          color={KitColors.N900}
          style={styles.title}>
          {shown.title}
        </KitText>
      </View>
      <RemoveButton favorite={shown} onRemoved={onClose} showMessage={listSnack.show} />
    </KitModalV2>
  );
}

interface RemoveButtonProps {
  favorite: FavoriteApp;
  onRemoved(): void;
  /** Shows a message in the sheet with the list. */
  showMessage(message: string): void;
}

function RemoveButton({ favorite, onRemoved, showMessage }: RemoveButtonProps) {
  const { t } = useTranslation(['favorites', 'messaging']);
  const { appKey } = useShellContext().app;
  const { reloadFavorites } = useFavoriteAppsContext();
  const snack = useKitModalSnack();
  const { write } = useWrite<'removing'>();
  // Two keys with different uses: `id` names the favourite for the service, `removedKey` names the
  // app for the shell and the cache.
  const { appkey: removedKey, title, tovid: id } = favorite;

  async function remove() {
    const isRemoved = await write('removing', {
      send: token => FavoritesService.remove({ id, appKey, token }),
      isDone: isGone,
      explain: () => undefined, // shown below, since the top bar has no place for messages
      onDone() {
        // A favourite may have no app key; then there are no notifications or cached entries to
        // look up for it.
        if (removedKey) {
          tellShell(shell => shell.unregisterAppFromPushNotifications(removedKey));
          void removeMatchingFromCache(removedKey);
        }
        // The message goes to the list's sheet because the next call closes this one.
        showMessage(t('removed', { appTitle: title }));
        onRemoved();
      },
    });
    if (!isRemoved) snack.show(t('messaging:errorMessage'));
    // Runs after a refused removal too, so the list shows what the service holds.
    reloadFavorites();
  }
  return (
    <ActionSheetItem
      icon="remove"
      iconColor={KitColors.N900}
      iconSize={18}
      label={t('remove')}
      onPress={() => void remove()}
    />
  );
}

const styles = StyleSheet.create({
  heading: { marginLeft: KitSpacing.l, marginBottom: KitSpacing.m },
  footer: { height: KitSpacing.xxl },
  favorite: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.l,
    marginBottom: KitSpacing.m,
  },
  title: { flex: 1, minWidth: 0 }, // otherwise a long word would make it wider than the sheet
});
