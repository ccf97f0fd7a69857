import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';

import { GoogleCaptchaProvider } from '~/auth/captcha/GoogleCaptchaProvider';
import { useDocumentTitle } from '~/kit/hooks/useDocumentTitle';
import { KitContainer, LoadStatus } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';

import { GivingMaintenanceNotice } from '../components/GivingMaintenanceNotice';
import { WhitePage } from '../components/WhitePage';
import { useGivingMode } from '../hooks/useGivingMode';
import { useTerminal } from '../hooks/useTerminal';
import { buildWebRoutes } from '../Routes';
import { GivePage } from './GivePage';

/** The page on which people give. The URL holds the gift, so it survives a reload. */
export function MainScreen() {
  const { t } = useTranslation('giving');
  const { app, url, featureFlags } = useShellContext();
  const { isKiosk } = useGivingMode();
  const router = useRouter();
  const terminal = useTerminal();
  useDocumentTitle(app.title, t('pageTitleGive'));

  // donors without an account can't sign in at a kiosk before they give
  const needsAccount = isKiosk && terminal.data && !terminal.data.guest_giving_enabled;
  useEffect(() => {
    if (!needsAccount) return;
    router.push(buildWebRoutes(url.customPath).main);
    router.refresh();
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the router is new in each render
  }, [needsAccount, url.customPath]);

  if (terminal.status !== 'loading' && featureFlags?.includes('MaintenanceBanner'))
    return <GivingMaintenanceNotice />;
  return (
    <WhitePage>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <KitContainer size="s" noFlex>
          {terminal.data ? (
            // only around the form: reCAPTCHA would delay the first load of the page
            <GoogleCaptchaProvider feature="giving" hideBadge>
              <GivePage key={String(isKiosk)} terminal={terminal.data} />
            </GoogleCaptchaProvider>
          ) : (
            <LoadStatus load={terminal} />
          )}
        </KitContainer>
      </ScrollView>
    </WhitePage>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, paddingVertical: KitSpacing.xxl },
});
