import { DarkTheme, DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { useAppFonts } from '@/components/common/theme/fonts';
import { ThemeContextProvider, useTheme } from '@/components/common/theme/ThemeContext';
import { ENVIRONMENT } from '@/constants/environment';
import { galleryAsked } from '@/platform/startOptions';
import { navigationRef } from '@/services/navigation';
import { rootKind } from '@/services/rootKind';
import { rootStore } from '@/store/rootStore';
import { Gallery } from './gallery/Gallery';
import { NotificationListener } from './NotificationListener';
import { NotificationModal } from './NotificationModal';
import { buildRoot } from './navigators';
import { SessionWatcher } from './SessionWatcher';
import { useRootBackKey } from './useRootBackKey';

const RootStack = ENVIRONMENT.SANDBOX && galleryAsked ? Gallery : buildRoot(rootKind);

const LIGHT = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: '#FFFFFF' } };
const DARK = { ...DarkTheme, colors: { ...DarkTheme.colors, background: '#000000' } };

function StackContainer() {
  const { theme } = useTheme();
  useRootBackKey();
  return (
    <NavigationContainer ref={navigationRef} theme={theme === 'light' ? LIGHT : DARK}>
      <SessionWatcher />
      <NotificationListener />
      <NotificationModal />
      <RootStack />
    </NavigationContainer>
  );
}

export function App() {
  if (!useAppFonts()) return null;
  return (
    <GestureHandlerRootView style={{ flex: 1 }}>
      <Provider store={rootStore}>
        <ThemeContextProvider>
          <SafeAreaProvider>
            <StackContainer />
          </SafeAreaProvider>
        </ThemeContextProvider>
      </Provider>
    </GestureHandlerRootView>
  );
}
