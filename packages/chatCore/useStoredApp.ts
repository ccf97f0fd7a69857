import { useEffect } from 'react';
import { useDispatch } from 'react-redux';

import { useAppData } from '~/app/useAppData';
import { useShellContext } from '~/kit/ShellContext';

import { setAppBranding, setAppTitle, setOrgKey } from './store/systemSlice';

/** Copies the app's title and its branding to the store, for the messages of the chat service. */
export function useStoredApp() {
  const dispatch = useDispatch();
  const { data: app } = useAppData(useShellContext().app.appKey);
  useEffect(() => {
    if (!app) return;
    const branding = app._embedded?.branding ?? null;
    const logo = branding?._embedded?.['silhouette-logo-image'] ?? null;
    dispatch(setAppTitle(app.title));
    dispatch(setOrgKey(app.org_key ?? ''));
    dispatch(setAppBranding({ branding, logo }));
  }, [app, dispatch]);
}
