/*
 * Loads the layouts that replace the built-in child and security labels, and loads them again
 * every hour. The result is keyed by template id, as `printCheckInLabels` expects it in
 * `labelTemplates`.
 */
import { ENV } from '~/kit/environment';
import { useLoad } from '~/kit/loading/useLoad';
import { DocumentsService, type LabelTemplate } from '~/service/DocumentsService';

import { type KioskToken, withKioskToken } from '../withKioskToken';
import { LabelTemplateID } from './labelTemplateIds';

const everyMs = 3_600_000;

/** The layouts that labels need. Labels without one have a built-in layout. */
export function useLabelTemplates(kiosk: KioskToken) {
  const { data } = useLoad(
    kiosk.token && ['label-templates', ENV],
    ({ signal }) =>
      withKioskToken(kiosk, signal, async read => {
        const templates: Partial<Record<string, LabelTemplate>> = {};
        const { CHILD, SECURITY } = LabelTemplateID();
        for (const id of [CHILD, SECURITY]) {
          const { body } = await DocumentsService.GetTemplate({ ...read, id });
          // A template without content gets no entry, so the lookup by id finds nothing and the
          // built-in layout is used.
          if (body?.body) templates[id] = body;
        }
        return templates;
      }),
    { every: everyMs, isPublic: true },
  );
  return data;
}
