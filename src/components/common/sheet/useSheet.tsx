import {
  type ComponentType,
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { useOverlay } from '@/components/common/screen/Overlay';
import { useOnBlur } from '@/components/common/screen/useOnBlur';
import { dismissKeyboard } from '@/platform/keyboard';
import { onSessionEnd } from '@/services/session/sessionEnd';
import { closesWhenPulledDown } from './closingRules';
import { SheetFrame } from './SheetFrame';

interface SheetOptions {
  /** False: only the sheet's own buttons close it. */
  dismissable?: boolean;
  /** Keeps the sheet when the screen loses focus. */
  staysOnBlur?: boolean;
  /** Of the window. */
  maxHeight?: `${number}%`;
}

interface Sheet {
  /**
   * Shows a component in the screen's bottom sheet. A sheet that is already open takes the new content; the
   * same component with other props keeps its state.
   */
  openPopUp<Props extends object>(Content: ComponentType<Props>, props: Props, options?: SheetOptions): void;
  closePopUp(): void;
}

const SheetContext = createContext<Sheet | undefined>(undefined);

/** The bottom sheet of the screen around this component. */
export function useSheet(): Sheet {
  const sheet = useContext(SheetContext);
  if (!sheet) throw new Error('useSheet needs a screen made by screen()');
  return sheet;
}

interface Shown extends SheetOptions {
  content: ReactNode;
}

export function SheetHost({ children }: { children: ReactNode }) {
  const [shown, setShown] = useState<Shown>();

  /** Content opened again starts afresh, also while the last one fades out. */
  const opening = useRef(0);

  const closePopUp = useCallback(() => {
    dismissKeyboard();
    opening.current += 1;
    setShown(undefined);
  }, []);
  const sheet = useMemo<Sheet>(
    () => ({
      openPopUp: (Content, props, options) =>
        setShown({ ...options, content: <Content key={opening.current} {...props} /> }),
      closePopUp,
    }),
    [closePopUp],
  );
  useOnBlur(() => {
    if (shown && !shown.staysOnBlur) closePopUp();
  });
  useEffect(() => onSessionEnd(closePopUp), [closePopUp]);
  const overlay = useOverlay(shown !== undefined);

  return (
    <SheetContext value={sheet}>
      {children}
      <SheetFrame
        visible={shown !== undefined}
        onDismiss={closePopUp}
        dismissable={shown?.dismissable}
        maxHeight={shown?.maxHeight}
        closingRule={closesWhenPulledDown}
        overlay={overlay}
      >
        {shown?.content}
      </SheetFrame>
    </SheetContext>
  );
}
