/*
 * Reads the result of a pledge from the query of the address, thanks the donor and offers a way to
 * give more. Since the values come from the address, they are checked or given defaults before
 * they are formatted. Opening the page also ends the stored request of this pledge, so that the
 * donor's next pledge is not met with a question.
 */
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import { useDocumentTitle } from '~/kit/hooks/useDocumentTitle';
import { KitButton, KitContainer, KitIcon, KitText } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { useThanks } from '../hooks/useThanks';
import { formatCurrency, toCents } from '../money';
import { buildWebRoutes } from '../Routes';
import { endRequest } from '../sentRequests';
import { GiftSummary } from './GiftSummary';
import { pledgeScope } from './pledgeScope';
import type { PledgeResult } from './writePledgeResult';

/** People can edit the page's address, and an unknown currency can't be formatted. */
function isCurrency(code = '') {
  // Formats a zero as a trial: a code that makes the formatter throw counts as no currency.
  try {
    return Boolean(formatCurrency(0, code, false, true));
  } catch {
    return false;
  }
}

/** Thanks the donor for a pledge. Everything that it shows is in the address. */
export function PledgeSuccessScreen() {
  const { t } = useTranslation('giving');
  const { app, url } = useShellContext();
  const router = useRouter<PledgeResult>();
  useDocumentTitle(app.title, t('pageTitlePledgeReceived'));

  const { params } = router;
  const { pledged_amount = '', gift_amount = '', campaign_name, fund_id = '' } = params;
  // Falls back to USD, so a damaged address still shows a page instead of failing while rendering.
  const currency = isCurrency(params.currency) ? params.currency! : 'USD';
  // The scope must equal the one that useCreatePledge built from the same fund and user, or
  // another request would be ended and this one would stay.
  useThanks(userId => void endRequest(pledgeScope(fund_id, userId)));
  // The amount itself tells whether there was a gift, as usePledge leaves the gift's fields out of
  // the address if there was none.
  const hasGift = toCents(gift_amount) > 0;
  // Parts that are false or missing are filtered out below, so the bullet appears only between two
  // real parts.
  const summary = [
    toCents(pledged_amount) > 0 && formatCurrency(pledged_amount, currency, false, true),
    campaign_name,
  ];
  const givePage = `${buildWebRoutes(url.customPath).main}?fund_id=${encodeURIComponent(fund_id)}`;

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <KitContainer size="s" noFlex style={styles.column}>
        <View aria-hidden>
          <KitIcon name="completed-circle-sm" size={72} color={KitColors.G300} />
        </View>
        <KitText h1 center role="heading" aria-level={1}>
          {t(hasGift ? 'textThanksForPledgeAndGift' : 'textThanksForPledge')}
        </KitText>
        <KitText center>{summary.filter(Boolean).join('  •  ')}</KitText>
        {hasGift && (
          <GiftSummary
            fundTitle={params.fund_name}
            currency={currency}
            amount={gift_amount}
            frequency={params.frequency}
            nextProcessDate={params.next_process_date}
          />
        )}
        <KitButton
          color={KitColors.N900}
          title={t(hasGift ? 'buttonTitleMakeAGift' : 'buttonTitleGiveTowardThisPledge')}
          onPress={() => router.push(givePage)}
          style={styles.button}
        />
      </KitContainer>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, paddingVertical: KitSpacing.xxxl },
  column: { alignItems: 'center', gap: KitSpacing.l },
  button: { alignSelf: 'stretch', marginTop: KitSpacing.m },
});
