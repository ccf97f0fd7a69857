/** On phones the app contains all scripts. `loadScripts.web.ts` describes what browsers do. */
export const loadScripts = <Module>(load: () => Promise<Module>) => load();
