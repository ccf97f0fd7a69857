import type { ReactNode } from 'react';

export const Show = (props: { show?: boolean; children?: ReactNode }) =>
  props.show ? props.children : null;
