import { createStackNavigator } from '@react-navigation/stack';
import { ScrollView } from '@/components/common/base/ScrollView';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { screen } from '@/components/common/screen/screen';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { exitApp } from '@/platform/exitApp';
import { goBack } from '@/services/navigation';
import { Inputs } from './Inputs';
import { Lists } from './Lists';
import { Messages } from './Messages';
import { Pickers } from './Pickers';
import { Section } from './Section';
import { Tabs } from './Tabs';
import { Values } from './Values';

/** All shared components in all their states. */
function SharedPieces() {
  const { theme, toggleTheme } = useTheme();
  const other = theme === 'light' ? 'dark' : 'light';
  return (
    <>
      <NavigationHeader
        title="Shared pieces"
        leave="close"
        onLeave={exitApp}
        action={{ label: other === 'dark' ? 'Dark' : 'Light', onPress: () => toggleTheme(other) }}
      />
      <ScrollView contentContainerStyle={{ paddingHorizontal: '5%' }}>
        <Section title="Header">
          <NavigationHeader
            title="A title longer than the header has room for"
            onLeave={() => {}}
            action={{ label: 'Done', onPress: () => {} }}
          />
        </Section>
        <Inputs />
        <Tabs />
        <Messages />
        <Pickers />
        <Lists />
        <Values />
      </ScrollView>
    </>
  );
}

const AnotherScreen = () => <NavigationHeader title="Another screen" onLeave={goBack} />;

const { Navigator, Screen } = createStackNavigator();
const SharedPiecesScreen = screen(SharedPieces);

export function Gallery() {
  return (
    <Navigator screenOptions={{ headerShown: false, cardStyle: { flex: 1 } }}>
      <Screen name="Shared pieces" component={SharedPiecesScreen} />
      <Screen name="Another screen" component={AnotherScreen} />
    </Navigator>
  );
}
