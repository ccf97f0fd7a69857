/*
 * Shows a heading, a card for each person found and a button to continue, or the state of loading
 * while there are no people to show. The selection belongs to the parent: a press on a card
 * reports the new choice, and the parent passes it back as a prop. The number of cards and the
 * shape of the window decide whether the button follows the cards or stays in a footer.
 */
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import { KitContainer, KitText, LoadStatus } from '~/kit/KitComponents';
import type { Load } from '~/kit/loading/useShownLoad';
import { useSizeClass } from '~/kit/sizes/SizeClass';
import { KitSpacing } from '~/kit/tokens';
import type { PeopleProfile } from '~/service/PeopleService';

import { ProfileCard } from '../cards/ProfileCard';
import { CenteredStatus } from '../header/CenteredStatus';
import { KioskButton } from '../inputs/KioskButton';
import { KioskFooter } from '../start/KioskFooter';

/**
 * The parent owns both the choice and the work of continuing, so different pages can use the same
 * list.
 */
interface ProfileSelectorProps {
  profiles: Load<PeopleProfile[]>;
  selectedProfile?: PeopleProfile;
  /** Called with nothing when the selected person is pressed again. */
  onProfileSelect(profile?: PeopleProfile): void;
  /**
   * Disables the button and shows it as loading, so that a second press can't start the work
   * again.
   */
  isContinuing?: boolean;
  handleContinue(): void;
}

/** So many cards fit above the button. */
const fewCards = 3;

/** The choice between people with the same contact data. */
export function ProfileSelector({
  profiles,
  selectedProfile,
  onProfileSelect,
  isContinuing,
  handleContinue,
}: ProfileSelectorProps) {
  const { t } = useTranslation('check-in');
  const { windowWidth, windowHeight } = useSizeClass();
  // The hooks stand above this return, since React needs them in the same order at each render.
  if (profiles.status !== 'ready') {
    return (
      <CenteredStatus>
        <LoadStatus load={profiles} />
      </CenteredStatus>
    );
  }

  // Four cards float the button in any window, and two do so in one of 1024 by 768. Three cards in
  // a window of 768 by 1024 leave it below them.
  const isFloating = profiles.data.length > fewCards || windowWidth > windowHeight;
  const button = (
    <KioskButton
      title={t('buttonTitleContinue')}
      disabled={!selectedProfile || isContinuing}
      isLoading={isContinuing}
      onPress={handleContinue}
      style={styles.button}
    />
  );
  return (
    <View style={styles.page}>
      <ScrollView showsVerticalScrollIndicator={false}>
        <KitContainer size="l" noFlex style={[styles.content, isFloating && styles.aboveFooter]}>
          <View style={styles.heading}>
            <KitText role="heading" extraBold black center fontSize={36} lineHeight={44}>
              {t('titleChooseAProfile')}
            </KitText>
            <KitText black center fontSize={18} lineHeight={24}>
              {t(
                profiles.data.length === 1 ? 'titleOneProfileFound' : 'titleMultipleProfilesFound',
              )}
            </KitText>
          </View>
          <View style={styles.cards}>
            {profiles.data.map(profile => {
              // Ids are compared, not objects, so the selection survives a reload that brings new
              // objects for the same people.
              const isSelected = profile.id === selectedProfile?.id;
              return (
                <ProfileCard
                  key={profile.id}
                  profile={profile}
                  showContactInfo
                  isSelected={isSelected}
                  onSelect={() => onProfileSelect(isSelected ? undefined : profile)}
                />
              );
            })}
          </View>
          {!isFloating && button}
        </KitContainer>
      </ScrollView>
      {isFloating && <KioskFooter style={styles.footer}>{button}</KioskFooter>}
    </View>
  );
}

/**
 * The padding for the footer comes after that of the content in the style list and so replaces it:
 * 150 keeps the last cards clear of the floating button.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { gap: KitSpacing.xl, paddingBottom: KitSpacing.xxxl },
  aboveFooter: { paddingBottom: 150 },
  heading: { width: 544, maxWidth: '100%', alignSelf: 'center', gap: KitSpacing.s },
  cards: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  footer: { justifyContent: 'center' },
  button: { width: 420, maxWidth: '100%', alignSelf: 'center' },
});
