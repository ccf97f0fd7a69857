import { Fragment, useEffect, useState } from 'react';

import { useScriptureModalContext } from '~/bible/ScriptureModal/ScriptureModalContext';
import { isPassage, toOsis } from '~/bible/toOsis';
import { KitText } from '~/kit/KitComponents';
import type { KitTextProps } from '~/kit/text/KitText';
import { TextLink } from '~/kit/text/TextLink';
import { searchBySpeaker } from '~/media/searchBySpeaker';

export type LinkLook = Pick<KitTextProps, 'h1' | 'body1' | 'subtitle'>;

/** A link that opens a passage of the Bible. Renders nothing if the reference is unknown. */
export function ScriptureLink({ reference, look }: { reference: string; look: LinkLook }) {
  const { showScriptureModal } = useScriptureModalContext();
  const [isShown, setShown] = useState(true);

  useEffect(() => {
    let isCurrent = true;
    isPassage(reference).then(
      isFound => isCurrent && setShown(isFound),
      () => {}, // offline: keeps the link, because it may work later
    );
    return () => {
      isCurrent = false;
    };
  }, [reference]);

  if (!isShown) return null;
  const show = () => void toOsis(reference).then(showScriptureModal, () => {});
  return <TextLink text={reference} {...look} onPress={show} />;
}

/** A link for each speaker, which searches for their sermons. */
export const SpeakerLinks = ({ names, look }: { names: string; look: LinkLook }) =>
  names
    .split(',')
    .map(name => name.trim())
    .filter(Boolean)
    .map((name, index) => (
      <Fragment key={index}>
        {index > 0 && <KitText>, </KitText>}
        <TextLink text={name} {...look} onPress={() => searchBySpeaker(name)} />
      </Fragment>
    ));
