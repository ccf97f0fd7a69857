/*
 * Thanks the donor, ends the stored gift so that the next one counts as a further gift, and makes
 * a kiosk ready for somebody else. Ending the gift needs the donor's id, so it has to come before
 * the sign-out. A kiosk then returns to the giving page by itself, or earlier if the button is
 * pressed.
 */
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useDocumentTitle } from '~/kit/hooks/useDocumentTitle';
import { KitButton, KitContainer, KitIcon, KitText } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { WhitePage } from '../components/WhitePage';
import { useDonor } from '../hooks/useDonor';
import { useGivingMode } from '../hooks/useGivingMode';
import { useThanks } from '../hooks/useThanks';
import { buildWebRoutes } from '../Routes';
import { endGift } from '../sendGift';

/** After this time a kiosk is ready for the next donor. */
const kioskTimeoutMs = 45_000;

/** Thanks the donor after a gift. */
export function GiveSuccessScreen() {
  const { t } = useTranslation('giving');
  const { app, url, dispatchEvent } = useShellContext();
  const { isKiosk } = useGivingMode();
  const { isSignedIn } = useDonor();
  const router = useRouter();
  useDocumentTitle(app.title, t('pageTitleGiftReceived'));
  // before a kiosk signs the donor out
  useThanks(userId => void endGift({ appKey: app.appKey, userId }));

  const startNewGift = () => router.push(buildWebRoutes(url.customPath, isKiosk).main);

  // Reads isSignedIn without making it a dependency of the effect. Otherwise the sign-out itself
  // would run the effect again and restart the timer.
  const releaseKiosk = useEffectEvent(() => {
    // otherwise the next donor would pay with the payment methods of this one
    if (isSignedIn) dispatchEvent({ type: 'DEAUTHENTICATE_USER' });
    return setTimeout(() => startNewGift(), kioskTimeoutMs);
  });
  useEffect(() => {
    // Elsewhere the donor stays signed in, and the thanks stay until they leave.
    if (!isKiosk) return;
    const timer = releaseKiosk();
    // Without this, a donor who starts a new gift after 10 seconds could be interrupted 35 seconds
    // later, when the old timer navigates again.
    return () => clearTimeout(timer);
  }, [isKiosk]);

  // The icon is hidden from screen readers, as the heading gives the thanks in words.
  return (
    <WhitePage>
      <KitContainer size="s" style={styles.page}>
        <View aria-hidden>
          <KitIcon name="completed-circle-sm" size={72} color={KitColors.G300} />
        </View>
        <KitText h1 center role="heading" aria-level={1} marginTop={KitSpacing.l}>
          {t('thanksForYourGift')}
        </KitText>
        <KitText center marginTop={KitSpacing.s}>
          {t('checkYourEmailForAReceipt')}
        </KitText>
        <KitButton
          secondary
          marginTop={KitSpacing.xl}
          title={t(isKiosk ? 'buttonTitleStartANewGift' : 'buttonTitleGiveAnotherGift')}
          onPress={startNewGift}
        />
      </KitContainer>
    </WhitePage>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', justifyContent: 'center', paddingVertical: KitSpacing.xxxl },
});
