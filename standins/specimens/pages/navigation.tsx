import { NavigationContainer } from '@react-navigation/native';
import { View } from 'react-native';

import { hostPlatform } from '~/kit/host';
import { LeftNavButton, LeftNavType } from '~/kit/navigation/LeftNavButton';
import { Stack } from '~/kit/navigation/Stack';
import { useNavigationTheme } from '~/kit/navigation/useNavigationTheme';
import { useRouter } from '~/kit/navigation/useRouter';
import { KitText } from '~/kit/text/KitText';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { Specimen } from '../Specimen';

const linking = {
  prefixes: [],
  enabled: false,
  config: { screens: { Group: 'groups/:id', Event: 'events/:id' } },
};

const pages = {
  Group: { title: 'Wednesday supper', next: '/events/7?from=the group' },
  Event: { title: 'Picnic by the lake, with games for all ages', next: '/groups/1?from=the event' },
};

function Page({ route }: { route: { name: string } }) {
  const { push, params } = useRouter();
  return (
    <View style={{ padding: KitSpacing.l }}>
      <KitText onPress={() => push(pages[route.name as keyof typeof pages].next)}>
        {params.from ? `Opened from ${params.from}. Go on` : 'Go on'}
      </KitText>
    </View>
  );
}

function BackButton({ title }: { title: string }) {
  const { back } = useRouter();
  return <LeftNavButton onPress={back} title={title} />;
}

export default function NavigationPage() {
  return (
    <>
      <Specimen title="A stack of screens">
        <View style={{ height: 300, borderWidth: 1, borderColor: KitColors.N150 }}>
          <NavigationContainer
            linking={linking}
            theme={useNavigationTheme()}
            documentTitle={{ enabled: false }}>
            <Stack.Navigator>
              {Object.entries(pages).map(([name, { title }]) => (
                <Stack.Screen
                  key={name}
                  name={name}
                  component={Page}
                  options={{
                    headerTitle: hostPlatform === 'android' ? '' : title,
                    headerLeft: () => <BackButton title={title} />,
                  }}
                />
              ))}
            </Stack.Navigator>
          </NavigationContainer>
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
