import { DarkTheme, DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useState, useSyncExternalStore } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { KeyboardRoot } from '@/components/common/keyboard/keyboardViews';
import { DoubleTapGuard } from '@/components/common/screen/DoubleTapGuard';
import { ErrorBoundary } from '@/components/common/screen/ErrorBoundary';
import { useAppFonts } from '@/components/common/theme/fonts';
import { ThemeContextProvider, useTheme } from '@/components/common/theme/ThemeContext';
import { PaymentWatcher } from '@/components/screens/postlogin/funds/payIn/PaymentReminder';
import { COLORS } from '@/constants/colors';
import { navigationRef } from '@/services/navigation';
import { rootKind } from '@/services/rootKind';
import { endSession } from '@/services/session/endSession';
import { appRun } from '@/services/session/exitLogout';
import { rootStore } from '@/store/rootStore';
import { NotificationListener } from './NotificationListener';
import { NotificationModal } from './NotificationModal';
import { buildRoot } from './navigators';
import { sandboxRoot } from './sandboxRoot';
import { UntoldWrites } from './UntoldWrites';
import { useRootBackKey } from './useRootBackKey';

const RootStack = sandboxRoot ?? buildRoot(rootKind);

const LIGHT = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: COLORS.LIGHT.BG_COLOR } };
const DARK = { ...DarkTheme, colors: { ...DarkTheme.colors, background: COLORS.DARK.BG_COLOR } };

function StackContainer() {
  const { theme } = useTheme();
  useRootBackKey();
  return (
    <NavigationContainer
      ref={navigationRef}
      theme={theme === 'light' ? LIGHT : DARK}
      documentTitle={{ enabled: false }}
    >
      <DoubleTapGuard>
        <PaymentWatcher />
        <UntoldWrites />
        <NotificationListener />
        <NotificationModal />
        <RootStack />
      </DoubleTapGuard>
    </NavigationContainer>
  );
}

export function App() {
  const run = useSyncExternalStore(appRun.subscribe, appRun.getSnapshot);
  return useAppFonts() && run !== undefined && <RunningApp key={run} />;
}

/** One run of the app, from the splash screen to an exit. */
function RunningApp() {
  // Runs before the first render, because the last run may have left data in the store.
  useState(() => void endSession('closed'));
  return (
    <GestureHandlerRootView style={{ flex: 1 }}>
      <Provider store={rootStore}>
        <ThemeContextProvider>
          <SafeAreaProvider initialMetrics={initialWindowMetrics}>
            <ErrorBoundary name="App">
              <KeyboardRoot>
                <StackContainer />
              </KeyboardRoot>
            </ErrorBoundary>
          </SafeAreaProvider>
        </ThemeContextProvider>
      </Provider>
    </GestureHandlerRootView>
  );
}
