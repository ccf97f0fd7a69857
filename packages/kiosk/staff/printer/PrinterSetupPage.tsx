import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitBrandIcon, KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';

import { StaffPage } from '../StaffPage';
import { KioskBackButton } from './KioskBackButton';

/** A page on which staff choose where the labels of a new station come out. */
export function PrinterSetupPage({ title, children }: { title: string; children: ReactNode }) {
  const { branding } = useShellContext().app;
  return (
    <View style={styles.page}>
      <KioskBackButton />
      <StaffPage centered>
        {branding && (
          <KitBrandIcon
            size={96}
            imageUrl={branding.brandLogo}
            backgroundColor={branding.iconBackgroundColor}
          />
        )}
        <KitText role="heading" extraBold black center fontSize={36} marginVertical={KitSpacing.xl}>
          {title}
        </KitText>
        <View style={styles.column}>{children}</View>
      </StaffPage>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  column: { width: 420, maxWidth: '100%', gap: KitSpacing.l },
});
