/*
 * Lets the donor put a gift together before paying. The gift lives in the parent: the fields for
 * amount, fund and schedule each send back a copy of the whole gift with their own part replaced,
 * and only the kind of asset is state here. With a card or bank account, `onContinue` leads to the
 * next step. With cryptocurrency or stock, the fund and schedule fields give way to notes and a
 * button that opens an outside page.
 */
import { useState } from 'react';
import { Trans, useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import settings from '#settings';

import {
  KitAmountInput,
  KitButton,
  KitDividerWithText,
  KitLink,
  KitSelect,
  KitText,
} from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';

import type { FundLists } from '../funds';
import type { Gift } from '../giftAddress';
import { useDonor } from '../hooks/useDonor';
import { useGivingLinks } from '../hooks/useGivingLinks';
import { useGivingMode } from '../hooks/useGivingMode';
import { formatCurrency, maxAmount } from '../money';
import { currencyOf, type DonationTerminal } from '../services/DonationTerminal';
import { centsOf, changeGift } from '../SplitGift';
import { AmountButton } from './AmountButton';
import { FrequencySelector } from './FrequencySelector';
import { FundSelector } from './FundSelector';
import { SplitGiftRows } from './SplitGiftRows';

interface GiveFormProps {
  terminal: DonationTerminal;
  funds: FundLists;
  donorChooses: boolean;
  gift: Gift;
  onChangeGift(gift: Gift): void;
  onContinue(): void;
}

/** The outside service that takes gifts of cryptocurrency and stock, if the church uses it. */
const assetPagesOf = (terminal: DonationTerminal) => ({
  crypto: (terminal.engiven_crypto_enabled && terminal.engiven_crypto_url) || '',
  stock: (terminal.engiven_stock_enabled && terminal.engiven_stock_url) || '',
});

/** The first step of a gift: how much, to which funds and how often. */
export function GiveForm({
  terminal,
  funds,
  donorChooses,
  gift,
  onChangeGift,
  onContinue,
}: GiveFormProps) {
  const { t } = useTranslation('giving');
  const { app } = useShellContext();
  const { isSignedIn } = useDonor();
  const { isKiosk, isEmbed } = useGivingMode();
  const { openLink, openAccount } = useGivingLinks();
  // A kind of asset is offered only if the terminal has both its flag and its address; one without
  // the other leaves it out of the list below.
  const assetPages = assetPagesOf(terminal);
  // Not part of the gift, so the form starts with "card" again whenever it is mounted anew.
  const [asset, setAsset] = useState<'card' | 'crypto' | 'stock'>('card');

  // The rest of the gift, with its frequency and start date, is spread into `FrequencySelector`,
  // whose changes are merged back over the gift.
  const { gifts, ...schedule } = gift;
  // Used where the gift has a single part; several parts are edited in `SplitGiftRows`. The list
  // must not be empty, since the fund selector reads its selection from this part.
  const [single] = gifts;
  // The total of all parts, in cents: parts of 20.00 and 30.00 make 5000, which the button shows
  // as one amount.
  const amount = formatCurrency(centsOf(gifts), currencyOf(terminal), true, true);

  // The card entry is there for every terminal, so a list of one means that there is nothing to
  // choose and the select is left out.
  const assets = [
    { value: 'card', label: t('cardOrBankAccount') },
    ...(assetPages.crypto ? [{ value: 'crypto', label: t('cryptocurrency') }] : []),
    ...(assetPages.stock ? [{ value: 'stock', label: t('stock') }] : []),
  ];

  // A kiosk doesn't show the frequency, so the gift keeps the one it came with. The account button
  // at the end of an embedded form doesn't depend on the kind of asset.
  return (
    <View style={styles.form}>
      {gifts.length === 1 && (
        <KitAmountInput
          value={single.amount}
          onChange={amount => onChangeGift({ ...gift, gifts: [{ ...single, amount }] })}
          maxValue={maxAmount}
          underlineColor={app.branding?.brandColor}
        />
      )}
      {assets.length > 1 && (
        <KitSelect
          label={t('imGivingWith')}
          items={assets}
          value={asset}
          onValueChange={({ value }) => setAsset(value as typeof asset)}
        />
      )}
      {asset === 'card' ? (
        <>
          {gifts.length > 1 ? (
            <SplitGiftRows
              funds={funds}
              gifts={gifts}
              onChange={changed => onChangeGift({ ...gift, gifts: changed })}
            />
          ) : (
            <FundSelector
              doShowLabel
              funds={funds}
              donorChooses={donorChooses}
              value={single.campusFundSelection}
              onChange={campusFundSelection =>
                onChangeGift({
                  ...gift,
                  gifts: changeGift(gifts, single.key, { campusFundSelection }),
                })
              }
            />
          )}
          {!isKiosk && (
            <FrequencySelector
              {...schedule}
              isEmbed={isEmbed}
              onChange={changed => onChangeGift({ ...gift, ...changed })}
            />
          )}
          <AmountButton title={t('buttonTitleContinueToGive', { amount })} onPress={onContinue} />
        </>
      ) : (
        <>
          <AssetNotes asset={t(asset === 'crypto' ? 'cryptocurrency' : 'stock').toLowerCase()} />
          <KitButton title={t('continueWithEngiven')} onPress={() => openLink(assetPages[asset])} />
        </>
      )}
      {isEmbed && (
        <>
          <KitDividerWithText text={t('or')} />
          <KitButton
            secondary
            icon="person"
            title={t(isSignedIn ? 'viewYourGivingAccount' : 'logInToYourGivingAccount')}
            onPress={openAccount}
          />
        </>
      )}
    </View>
  );
}

/**
 * The asset arrives translated and in lower case, ready to be put into the middle of a sentence.
 */
function AssetNotes({ asset: assetType }: { asset: string }) {
  const { t } = useTranslation('giving');
  const { openLink } = useGivingLinks();
  // `Trans` wraps this link around the words that the translation marks with its name, so each
  // language can place it where its sentence needs it.
  const learnMoreLink = <KitLink onPress={() => openLink(settings.assetGivingPage)} />;
  return (
    <View style={styles.notes}>
      <KitText center>{t('engivenDisclaimer', { assetType })}</KitText>
      <KitText center>
        <Trans
          t={t}
          i18nKey="learnMoreAboutDonating"
          values={{ assetType }}
          components={{ learnMoreLink }}
        />
      </KitText>
    </View>
  );
}

/**
 * The gaps space the fields, so one that isn't rendered leaves no hole.
 */
const styles = StyleSheet.create({
  form: { gap: KitSpacing.xl },
  notes: { gap: KitSpacing.m },
});
