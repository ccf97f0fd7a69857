/*
 * Shows a stack of pages with another stack inside it, and three left buttons for a header. Each
 * PageTable maps paths to render functions, which return a Page with buttons; a press pushes the
 * button's path through the router. The outer stack starts at Groups, and each group page holds an
 * Events stack of its own.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { KitButton } from '~/kit/KitComponents';
import { LeftNavButton, LeftNavType } from '~/kit/navigation/LeftNavButton';
import { Pages, type PageTable } from '~/kit/navigation/Pages';
import { useRouter } from '~/kit/navigation/useRouter';
import { KitText } from '~/kit/text/KitText';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { Specimen } from '../Specimen';

/**
 * The fixed height gives the pages a bounded space to fill, as they use flex: 1.
 */
const stack = { height: 400, borderWidth: 1, borderColor: KitColors.N150 };

/** A text, and buttons that open other pages by their paths. */
function Page({ text, to, children }: { text: string; to: string[]; children?: ReactNode }) {
  const { push } = useRouter();
  return (
    <View style={{ flex: 1, padding: KitSpacing.m }}>
      <KitText>{text}</KitText>
      {to.map(path => (
        <KitButton key={path} small title={path} onPress={() => push(path)} />
      ))}
      {children}
    </View>
  );
}

const events: PageTable = {
  Events: {
    path: '',
    title: 'Events',
    render: () => <Page text="All events" to={['/picnic', '/supper']} />,
  },
  Event: {
    path: ':id',
    title: 'Event',
    // The id comes from the path: '/picnic' matches ':id' and shows 'Event picnic'.
    render: ({ id }) => <Page text={`Event ${id}`} to={[]} />,
  },
};

const groups: PageTable = {
  Groups: {
    path: '',
    title: 'Groups',
    render: () => <Page text="All groups" to={['/groups/7', '/groups/8']} />,
  },
  Group: {
    path: 'groups/:id',
    title: 'Group',
    // '/groups/7' shows 'Group 7', from where '/groups/9' opens another group in the outer stack.
    // Both stacks are mounted at once, so the inner one has its own pathParam.
    render: ({ id }) => (
      <Page text={`Group ${id}`} to={['/groups/9']}>
        <Pages home="Events" pages={events} pathParam="event" />
      </Page>
    ),
  },
};

export default function NavigationPage() {
  return (
    <>
      <Specimen title="A stack inside another">
        <View style={stack}>
          <Pages home="Groups" pages={groups} pathParam="group" />
        </View>
      </Specimen>
      <Specimen title="Left buttons of a header">
        <LeftNavButton title="Back" onPress={() => {}} />
        <LeftNavButton title="Close" type={LeftNavType.Dismiss} onPress={() => {}} />
        <LeftNavButton title="Disabled" disabled color={KitColors.brand} iconSize={28} />
      </Specimen>
    </>
  );
}
