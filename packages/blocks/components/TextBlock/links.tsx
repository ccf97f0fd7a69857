import { Fragment, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { useScriptureModalContext } from '~/bible/ScriptureModal/ScriptureModalContext';
import { isPassage, toOsis } from '~/bible/toOsis';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { dispatch } from '~/kit/dispatch';
import { KitText } from '~/kit/KitComponents';
import type { KitTextProps } from '~/kit/text/KitText';
import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors } from '~/kit/tokens';
import { withAccess } from '~/kit/touch/access';

export type LinkLook = Pick<KitTextProps, 'h1' | 'body1' | 'subtitle'>;

interface TextLinkProps {
  text: string;
  look: LinkLook;
  onPress(): void;
}

/** A part of a text that can be pressed. */
function TextLink({ text, look, onPress }: TextLinkProps) {
  const { colorForScheme } = useThemeContext();
  const { N100, N900 } = KitColors;
  return (
    <KitText
      {...look}
      color={colorForScheme({ light: N900, dark: N100 }) ?? N100}
      style={styles.link}
      {...withAccess({ role: 'link', onPress })}>
      {text}
    </KitText>
  );
}

/** Shows the passage that somebody has written down, if it is one. */
export function ScriptureLink({ reference, look }: { reference: string; look: LinkLook }) {
  const { showScriptureModal } = useScriptureModalContext();
  const [isShown, setShown] = useState(true);

  useEffect(() => {
    let isCurrent = true;
    isPassage(reference).then(
      isOne => isCurrent && setShown(isOne),
      () => {}, // the network is gone, and may be back when somebody presses
    );
    return () => {
      isCurrent = false;
    };
  }, [reference]);

  if (!isShown) return null;
  const show = () => void toOsis(reference).then(showScriptureModal, () => {});
  return <TextLink text={reference} look={look} onPress={show} />;
}

/** Each name leads to what its owner has preached. */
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
