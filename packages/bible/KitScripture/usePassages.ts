import { LayoutAnimation } from 'react-native';

import { useLoad } from '~/kit/hooks/useLoad';
import { PassageService } from '~/service/PassageService';

/** What people are told when an answer never came, or holds no list of passages. */
const NO_ANSWER = 550;

/** The passages that an OSIS text names, in one translation. */
export const usePassages = (osis: string, version: string | undefined, isAnimated: boolean) =>
  useLoad(osis && `${version} ${osis}`, async ({ signal }) => {
    const filters: [string, string][] = [['osis', osis]];
    if (version) filters.unshift(['translation_code', version]);
    const { ok, status, body } = await PassageService.getAll({ filters, signal });
    if (ok === false) return { ok, status: status || NO_ANSWER };
    const passages = body?._embedded?.passages;
    if (!Array.isArray(passages)) return { ok: false, status: NO_ANSWER };
    if (isAnimated && !signal.aborted)
      LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    return { ok: true, body: passages };
  });
