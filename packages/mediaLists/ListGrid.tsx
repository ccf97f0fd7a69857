/*
 * Shows one named media list as a grid, or a centred message in its place. The name goes to
 * `useMediaList`, which returns the paged list and whether this user is barred from it, and the
 * message text depends on the same name.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { NATIVE_EVENT_KEY } from '~/kit/constants';
import { KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';

import { MediaGrid } from './MediaGrid';
import { useMediaList } from './useMediaList';

/** One of the media lists, by the `nativeEventKey` of the root. */
export function ListGrid({ name }: { name: string }) {
  const { t } = useTranslation(['continuePlaying', 'search']);
  const { list, isForbidden } = useMediaList(name);
  const { branding } = useShellContext().app;
  const isHistory = name === NATIVE_EVENT_KEY.CONTINUE_PLAYING;
  const empty = (
    <View style={styles.empty}>
      <KitText center>
        {t(isHistory ? 'continuePlaying:emptyPlayHistoryMessage' : 'search:noResultsTitle_browse')}
      </KitText>
    </View>
  );
  // Only the play history can be forbidden, so a signed-out user sees its empty message.
  return isForbidden ? (
    empty
  ) : (
    <MediaGrid list={list} empty={empty} logo={branding?.silhouetteLogo} />
  );
}

const styles = StyleSheet.create({
  empty: { flex: 1, justifyContent: 'center', padding: KitSpacing.l },
});
