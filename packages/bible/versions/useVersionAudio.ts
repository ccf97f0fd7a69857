import { useDispatch, useSelector } from 'react-redux';

import { useLoad } from '~/kit/loading/useLoad';

import { checkIfAudioAvailableForVersion } from '../bibleApi';
import { updateHasAudio } from '../store/actions';
import type { BibleDispatch } from '../store/bibleStore';
import { bibleVersionIdSelector, versionHasAudioSelector } from '../store/selectors';
import { bibleVersions } from './bibleVersions';

/**
 * Whether the chosen translation has recordings. When the user chose it, the service may not have
 * answered, so this asks again until it does.
 */
export function useVersionAudio() {
  const dispatch = useDispatch<BibleDispatch>();
  const hasAudio = useSelector(versionHasAudioSelector);
  const versionId = useSelector(bibleVersionIdSelector);
  const mayHaveAudio = bibleVersions.find(({ id }) => id === versionId)?.audio;
  useLoad(
    !hasAudio && mayHaveAudio && ['bible-audio', versionId],
    async (_, id) => {
      const answer = await checkIfAudioAvailableForVersion(id);
      if (answer) await dispatch(updateHasAudio(id));
      return answer;
    },
    { isPublic: true, retries: true },
  );
  return hasAudio;
}
