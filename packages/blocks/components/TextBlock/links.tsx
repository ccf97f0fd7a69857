import { Fragment, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { useScriptureModalContext } from '~/bible/ScriptureModal/ScriptureModalContext';
import { isPassage, toOsis } from '~/bible/toOsis';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { dispatch } from '~/kit/dispatch';
import { KitText } from '~/kit/KitComponents';
import type { KitTextProps } from '~/kit/text/KitText';
import { withAccessibility } from '~/kit/touch/access';
import { useSchemeColors } from '~/kit/useSchemeColors';

export type LinkLook = Pick<KitTextProps, 'h1' | 'body1' | 'subtitle'>;

interface TextLinkProps {
  text: string;
  look: LinkLook;
  onPress(): void;
}

/** A link inside a text. */
function TextLink({ text, look, onPress }: TextLinkProps) {
  const colors = useSchemeColors();
  return (
    <KitText
      {...look}
      color={colors.textSoft}
      style={styles.link}
      {...withAccessibility({ role: 'link', onPress })}>
      {text}
    </KitText>
  );
}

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
  return <TextLink text={reference} look={look} onPress={show} />;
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
        <TextLink text={name} look={look} onPress={() => searchSpeaker(name)} />
      </Fragment>
    ));

const searchSpeaker = (name: string) =>
  void dispatch({
    handler: 'search',
    authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
    moduleCommand: {
      name: 'navigate_result',
      data: { title: name, type: 'speaker', value: name },
    },
  });

const styles = StyleSheet.create({ link: { textDecorationLine: 'underline' } });
