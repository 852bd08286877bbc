import { type ComponentType, createContext, useContext } from 'react';
import { PricesHost } from '@/components/common/live/usePrices';
import { SheetHost } from '@/components/common/sheet/useSheet';
import { ErrorBoundary } from './ErrorBoundary';
import { FocusTracker } from './focusedScreen';
import { ScreenFrame } from './useScreen';

const InsideScreen = createContext(false);

/**
 * Makes a screen of a component: it gets `useScreen` and `useSheet`, and an error while it renders stays inside it. A
 * tab page can be made with this too, if it needs a loader, toasts and a sheet of its own.
 * The side menu has focus even while it is closed, so it mustn't show messages that wait for the next screen.
 */
export function screen<Props extends object>(
  Content: ComponentType<Props>,
  { isSideMenu = false } = {},
): ComponentType<Props> {
  const name = Content.displayName ?? Content.name;
  return function Screen(props: Props) {
    const isPage = useContext(InsideScreen);
    return (
      <ErrorBoundary name={name} offersBack={!isPage}>
        <InsideScreen value={true}>
          <ScreenFrame>
            {!isSideMenu && <FocusTracker />}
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
