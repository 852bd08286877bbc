import 'react-native-gesture-handler';
import { registerRootComponent } from 'expo';
import { App } from '@/app/App';
import { wireServices } from '@/app/wireServices';
import { showBackgroundMessages } from '@/platform/notifications';

wireServices();
showBackgroundMessages();
registerRootComponent(App);
