import 'react-native-gesture-handler';
import { registerRootComponent } from 'expo';
import { App } from '@/app/App';
import { wireServices } from '@/app/wireServices';
import { fetchAppFonts } from '@/components/common/theme/fonts';
import { showBackgroundMessages } from '@/platform/notifications';
import { keepPressesInPlace } from '@/platform/presses';
import { keepScrollsInPlace } from '@/platform/scrolling';
import { silenceConsole } from '@/platform/silenceConsole';
import { stillTransitions } from '@/platform/transitions';

silenceConsole();
keepPressesInPlace();
keepScrollsInPlace();
stillTransitions();
fetchAppFonts();
wireServices();
showBackgroundMessages();
registerRootComponent(App);
