import type { ReactNode } from 'react';

import { KitBrandIcon, KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';

import { StaffPage } from './StaffPage';

/** A question to the staff who set the kiosk up, below the logo of their church. */
export function SetupPage({ title, children }: { title: string; children: ReactNode }) {
  const { branding } = useShellContext().app;
  return (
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
      {children}
    </StaffPage>
  );
}
