import { LayoutAnimation } from 'react-native';

import { bodyOf, LoadError } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { PassageService, queryPassages } from '~/service/PassageService';

/** The error code on the screen if there is no response, or one without a list of passages. */
const NO_PASSAGES = 550;

/** A passage that has just loaded isn't requested again. */
const maxAge = 60_000;

/**
 * Loads passages by their OSIS references ("John.3.16,Ps.23"), in one translation. Passages that were
 * read recently also open without a connection.
 */
export const usePassages = (osis: string, version: string | undefined, isAnimated: boolean) =>
  useLoad(
    osis && ['passages', osis, version],
    async (read, osis, version) => {
      const answer = await PassageService.getAll({ ...queryPassages(osis, version), ...read });
      const passages = answer.status ? bodyOf(answer)?._embedded?.passages : undefined;
      if (!Array.isArray(passages)) throw new LoadError({ status: NO_PASSAGES, data: null });
      if (isAnimated && !read.signal.aborted)
        LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
      return passages;
    },
    // retries, so that the next chapter is there when the user turns to it after a tunnel
    { storedFirst: true, isPublic: true, retries: true, maxAge },
  );
