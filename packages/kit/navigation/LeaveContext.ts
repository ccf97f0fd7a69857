import { createContext } from 'react';

import { dismissHostedModal } from '../NativeHelpers';

/** Leaves the first page of a stack. It closes the root, or goes back in the stack around this one. */
export const LeaveContext = createContext(dismissHostedModal);
