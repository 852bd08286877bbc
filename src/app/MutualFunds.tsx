import { createStackNavigator } from '@react-navigation/stack';
import { MUTUAL_FUND_SCREENS } from '@/components/screens/postlogin/mutualfunds/screens';

const { Navigator, Screen } = createStackNavigator();

/** The mutual-fund screens have no server yet and aren't part of the app. Only the sandbox shows them. */
export function MutualFunds() {
  return (
    <Navigator screenOptions={{ headerShown: false, cardStyle: { flex: 1 } }}>
      {Object.entries(MUTUAL_FUND_SCREENS).map(([name, getComponent]) => (
        <Screen key={name} name={name} getComponent={getComponent} />
      ))}
    </Navigator>
  );
}
