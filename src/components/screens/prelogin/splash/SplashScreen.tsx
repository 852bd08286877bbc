import { Backdrop, Picture } from '@/components/common/icons';
import { screen } from '@/components/common/screen/screen';
import { heightPer, widthPer } from '@/utils/sizes';
import { useStart } from './useStart';

/** Runs the start-up calls, and then opens the login screen. */
function Splash() {
  useStart();
  return (
    <Backdrop name="DrelmSplashBg" style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
      <Picture name="DrelmSplashIcon" width={widthPer(60)} height={heightPer(15)} />
    </Backdrop>
  );
}

export const SplashScreen = screen(Splash);
