import 'react-native-gesture-handler';
import { registerRootComponent } from 'expo';
import { App } from '@/app/App';
import { wireServices } from '@/app/wireServices';

wireServices();
registerRootComponent(App);
