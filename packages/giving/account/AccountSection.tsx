import type { ReactNode } from 'react';
import { View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

/** A part of a page with its heading, such as "Scheduled gifts". */
export function AccountSection({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View>
      <KitText h2 role="heading" aria-level={2} marginBottom={KitSpacing.s}>
        {title}
      </KitText>
      {children}
    </View>
  );
}
