import { Fragment, type ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { useDocumentTitle } from '~/kit/hooks/useDocumentTitle';
import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { KitContainer, KitText } from '~/kit/KitComponents';
import { invalidate } from '~/kit/loading/invalidate';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';

import { accountLoads } from '../accountLoads';
import { useDonor } from '../hooks/useDonor';
import { LogInRequest } from './LogInRequest';

interface AccountPageProps {
  /** For the browser tab. */
  title?: string;
  heading?: string;
  children: ReactNode;
}

/** A page of the donor's account. It loads again when the donor returns to it, as after a new gift. */
export function AccountPage({ title, heading, children }: AccountPageProps) {
  const { app } = useShellContext();
  const { isSignedIn, person } = useDonor();
  useDocumentTitle(app.title, title);
  useOnReturn(() => invalidate(accountLoads));
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      <KitContainer size="m" noFlex style={styles.column}>
        {isSignedIn ? (
          // an open form or dialog must not stay for another donor
          <Fragment key={person}>
            {heading && (
              <KitText h1 role="heading" aria-level={1}>
                {heading}
              </KitText>
            )}
            {children}
          </Fragment>
        ) : (
          <LogInRequest />
        )}
      </KitContainer>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, paddingVertical: KitSpacing.xxl },
  column: { gap: KitSpacing.xl },
});
