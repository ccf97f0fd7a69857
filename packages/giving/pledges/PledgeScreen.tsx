/*
 * Shows a campaign by the id in the address and decides whether people can pledge to it.
 * useCampaign loads the campaign together with the terminal that takes its payments, and nothing
 * but the load status appears until both are there. An active campaign gets the PledgeForm, and
 * one in another state gets a heading that says so and a button to the general giving page.
 */
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';

import { GoogleCaptchaProvider } from '~/auth/captcha/GoogleCaptchaProvider';
import { useDocumentTitle } from '~/kit/hooks/useDocumentTitle';
import { KitBadge, KitButton, KitContainer, KitText, LoadStatus } from '~/kit/KitComponents';
import { jsonOf } from '~/kit/loading/jsonOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';

import { useDonorToken } from '../hooks/useDonorToken';
import { buildWebRoutes } from '../Routes';
import { DonationsService } from '../services/DonationsService';
import { loadTerminal } from '../services/loadTerminal';
import { PledgeForm } from './PledgeForm';

/**
 * Without an id the key itself is empty, so no key is built around an undefined id.
 */
function useCampaign(campaignId?: string) {
  const { app } = useShellContext();
  const getToken = useDonorToken();
  return useLoad(
    campaignId && ['campaign', campaignId],
    async ({ signal }, id) => {
      // The token is awaited while the array is being built, so both requests start after it and
      // then run side by side. If either fails the whole load fails, and the form never gets a
      // campaign without its terminal. The fund is included because the form, the gift and the
      // page of thanks use its id or name.
      const [campaign, terminal] = await Promise.all([
        DonationsService.GetCampaign({
          id,
          token: await getToken(),
          includes: ['fund'],
          signal,
        }).then(jsonOf),
        loadTerminal({ appKey: app.appKey, signal }),
      ]);
      return { campaign, terminal };
    },
    { isPublic: true, keepsLast: false },
  );
}

/** The page of a campaign, on which people pledge an amount. Guests can see it too. */
export function PledgeScreen() {
  const { t } = useTranslation('giving');
  const { app } = useShellContext();
  const { id } = useRouter<{ id: string }>().params;
  const load = useCampaign(id);
  useDocumentTitle(app.title, t('textMakeAPledge'));

  const { campaign, terminal } = load.data ?? {};
  const isActive = campaign?.state === 'active';
  // A state other than active or done counts as unavailable. That is also the value before the
  // campaign has loaded, but the heading is not rendered then.
  const heading = isActive
    ? 'textMakeAPledge'
    : campaign?.state === 'done'
      ? 'textEndedCampaign'
      : 'textUnavailableCampaign';
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      <KitContainer size="s" noFlex style={styles.column}>
        <LoadStatus load={load} />
        {campaign && terminal && (
          <>
            <KitText h1 center role="heading" aria-level={1}>
              {t(heading)}
            </KitText>
            <KitBadge
              size="l"
              text={campaign.title}
              textStyle={{ textTransform: 'none' }}
              style={styles.badge}
            />
            {isActive ? (
              // reCAPTCHA is only for the form that adds a card
              <GoogleCaptchaProvider feature="giving" hideBadge>
                <PledgeForm campaign={campaign} terminal={terminal} />
              </GoogleCaptchaProvider>
            ) : (
              <GiveInstead />
            )}
          </>
        )}
      </KitContainer>
    </ScrollView>
  );
}

/**
 * Leads to the main giving page without choosing a fund, as the campaign no longer takes pledges
 * or doesn't take them now.
 */
function GiveInstead() {
  const { t } = useTranslation('giving');
  const { url } = useShellContext();
  const router = useRouter();
  return (
    <KitButton
      title={t('textMakeAGift')}
      onPress={() => router.push(buildWebRoutes(url.customPath).main)}
    />
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, paddingVertical: KitSpacing.xxl },
  column: { gap: KitSpacing.xl },
  badge: { alignSelf: 'center', maxWidth: '100%' },
});
