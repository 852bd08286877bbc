import { type ComponentType, createContext, useContext } from 'react';
import { PricesHost } from '@/components/common/live/usePrices';
import { SheetHost } from '@/components/common/sheet/useSheet';
import { ErrorBoundary } from './ErrorBoundary';
import { FrontScreen } from './frontScreen';
import { ScreenFrame } from './useScreen';

const InsideScreen = createContext(false);

/**
 * Makes a screen of a component: it gets `useScreen` and `useSheet`, and an error in drawing it takes nothing else
 * down. A tab page made this way has a loader, toasts and a sheet of its own; otherwise it uses those of its host.
 * One that lies `aside` has focus even while hidden, so it is never told what other screens have left untold.
 */
export function screen<Props extends object>(
  Content: ComponentType<Props>,
  { aside = false } = {},
): ComponentType<Props> {
  const name = Content.displayName ?? Content.name;
  return function Screen(props: Props) {
    const isPage = useContext(InsideScreen);
    return (
      <ErrorBoundary name={name} offersBack={!isPage}>
        <InsideScreen value={true}>
          <ScreenFrame>
            {!aside && <FrontScreen />}
            <PricesHost>
              <SheetHost>
                <Content {...props} />
              </SheetHost>
            </PricesHost>
          </ScreenFrame>
        </InsideScreen>
      </ErrorBoundary>
    );
  };
}
