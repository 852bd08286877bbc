import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { createDrawerNavigator } from '@react-navigation/drawer';
import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { createStackNavigator, TransitionPresets } from '@react-navigation/stack';
import { type ComponentType, type ReactNode, useState } from 'react';
import { Easing } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { Provider } from 'react-redux';
import { HasBottomBar } from '@/components/common/screen/BottomInset';
import { Loader } from '@/components/common/screen/Loader';
import { hideOthers } from '@/components/common/screen/useCovered';
import { SCREEN_ID } from '@/constants/screens';
import { ALTERNATE_ROUTES, type NavigatorName, ROUTE_TREE } from '@/services/routes';
import { rootStore, useAppSelector } from '@/store/rootStore';
import { RootScreen } from './RootScreen';
import { SideMenu } from './SideMenu';
import { screenOf } from './screens';
import { storeOfLogin } from './storeOfLogin';
import { TabBar } from './TabBar';

const TRANSITION = { animation: 'timing', config: { duration: 250, easing: Easing.linear } } as const;
const ANIMATED_STACK = {
  ...TransitionPresets.SlideFromRightIOS,
  headerShown: false,
  gestureEnabled: false,
  animation: 'slide_from_right',
  transitionSpec: { open: TRANSITION, close: TRANSITION },
  cardStyle: { flex: 1 },
} as const;
const NATIVE_STACK = { headerShown: false, gestureEnabled: false } as const;
const DRAWER_WIDTH = 250;

/**
 * Both roots have the same screens. The alternate one is for phones that are too old for the animated stacks: it uses
 * native stacks and adds the MPIN screens.
 */
export function buildRoot(kind: 'main' | 'alternate'): ComponentType {
  const routesOf = (name: NavigatorName): readonly string[] =>
    ROUTE_TREE[name].filter((route) => kind === 'alternate' || !ALTERNATE_ROUTES.includes(route));

  const screensOf = (name: NavigatorName) =>
    routesOf(name).map((route) => {
      const inner = route === SCREEN_ID.BOTTOM_TABS_STACK ? tabs() : undefined;
      return { name: route, getComponent: () => inner ?? screenOf(route) };
    });

  function stack(name: NavigatorName): ComponentType {
    const { Navigator, Screen } = newStack();
    const screens = screensOf(name);
    return function Stack() {
      // The splash screen is only shown at the start of the app, not after a logout.
      const start =
        name === SCREEN_ID.PRE_LOGIN_STACK && !rootStore.getState().stackStore.showSplash
          ? SCREEN_ID.LOGIN
          : screens[0]?.name;
      return (
        <Navigator
          screenOptions={useStackOptions()}
          screenListeners={({ navigation }: { navigation: NavigationProp<ParamListBase> }) => ({
            transitionEnd: () => navigation.isFocused() && hideOthers(),
          })}
          initialRouteName={start}
        >
          {screens.map((screen) => (
            <Screen key={screen.name} {...screen} />
          ))}
        </Navigator>
      );
    };
  }

  function newStack() {
    if (kind === 'main') return createStackNavigator();
    // Both kinds of stacks support the options used here, but their types differ.
    return createNativeStackNavigator() as unknown as ReturnType<typeof createStackNavigator>;
  }

  function useStackOptions() {
    const options = kind === 'main' ? ANIMATED_STACK : NATIVE_STACK;
    return useReducedMotion() ? { ...options, animation: 'none' as const } : options;
  }

  function tabs(): ComponentType {
    const { Navigator, Screen } = createBottomTabNavigator();
    const screens = screensOf(SCREEN_ID.BOTTOM_TABS_STACK);
    return function BottomTabs() {
      return (
        <Navigator
          screenOptions={{ headerShown: false, lazy: true }}
          tabBar={(props) => <TabBar {...props} />}
          screenLayout={({ children }) => <HasBottomBar value>{children}</HasBottomBar>}
        >
          {screens.map((screen) => (
            <Screen key={screen.name} {...screen} />
          ))}
        </Navigator>
      );
    };
  }

  function drawer(): ComponentType {
    const { Navigator, Screen } = createDrawerNavigator();
    const PostLogin = stack(SCREEN_ID.POST_LOGIN_STACK);
    return function DrawerNavigation() {
      const [loading, drawerLoader] = useState(false);
      const [store] = useState(storeOfLogin);
      return (
        <Provider store={store}>
          <Navigator
            screenOptions={{
              headerShown: false,
              drawerType: 'front',
              drawerStyle: { width: DRAWER_WIDTH },
              swipeEnabled: false,
              overlayColor: '#00000060',
            }}
            drawerContent={(props) => <SideMenu {...props} drawerLoader={drawerLoader} />}
          >
            <Screen name={SCREEN_ID.POST_LOGIN_STACK} component={PostLogin} />
          </Navigator>
          {loading && <Loader />}
        </Provider>
      );
    };
  }

  const { Navigator, Screen } = newStack();
  const PreLogin = stack(SCREEN_ID.PRE_LOGIN_STACK);
  const Drawer = drawer();
  return function RootStack() {
    const loggedIn = useAppSelector((state) => state.stackStore.loggedIn);
    return (
      <Navigator
        screenOptions={useStackOptions()}
        screenLayout={({ children }: { children: ReactNode }) => <RootScreen>{children}</RootScreen>}
      >
        {loggedIn ? (
          <Screen name={SCREEN_ID.DRAWER} component={Drawer} />
        ) : (
          <Screen name={SCREEN_ID.PRE_LOGIN_STACK} component={PreLogin} />
        )}
      </Navigator>
    );
  };
}
