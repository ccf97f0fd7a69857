import { KitButton } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

/** A button that says what the donor will pay. The title wraps, so that it shows the whole amount. */
export const AmountButton = (props: Parameters<typeof KitButton>[0]) => (
  <KitButton titleLines={2} paddingLeft={KitSpacing.m} paddingRight={KitSpacing.m} {...props} />
);
