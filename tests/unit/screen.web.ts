import { fireEvent, render } from '@testing-library/react';
import type { ReactElement } from 'react';

import '~/kit/i18n';
import { RootWrapper } from '~/kit/RootWrapper';

export { act, renderHook, screen, waitFor } from '@testing-library/react';

export const show = async (element: ReactElement) => void render(element, { wrapper: RootWrapper });

export const press = fireEvent.click;
