import { Routes } from '~/kiosk/navigation/Routes';

/** A kiosk in a browser has the whole site for itself. */
export const isKioskPage = (Object.values(Routes) as string[]).includes(location.pathname);
