import {
  type ComponentType,
  createContext,
  type Dispatch,
  type ReactElement,
  type ReactNode,
  type SetStateAction,
  useContext,
  useEffect,
  useState,
} from 'react';
import { PickOneList, type PickOneListProps } from '@/components/common/list/PickOneList';
import { useOverlay } from '@/components/common/screen/Overlay';
import { useOnBlur } from '@/components/common/screen/useOnBlur';
import { dismissKeyboard } from '@/platform/keyboard';
import { onSessionEnd } from '@/services/session/endSession';
import { closesWhenPulledDown } from './closingRules';
import { QuestionSheet } from './QuestionSheet';
import { SheetFrame } from './SheetFrame';
import { useEasedHeight } from './useSheetEdge';

interface SheetOptions {
  /** For screen readers. */
  label?: string;
  /**
   * For a virtualised or paged list, which scrolls by itself: the sheet gets its full height. What stands above the list
   * belongs into a `SheetHead`.
   */
  list?: boolean;
  /** False: only the sheet's own buttons close it. */
  dismissable?: boolean;
  /** Keeps the sheet when the screen loses focus. */
  staysOnBlur?: boolean;
  /** Of the screen's height. */
  maxHeight?: `${number}%`;
}

/** Controls the sheet that was opened with it. Once that is closed or replaced, for late replies it does nothing. */
interface SheetHandle<Props> {
  isOpen(): boolean;
  update(props: Partial<Props>): void;
  close(): void;
  /** Closes the sheet and runs the action: only once, though a second tap may hit the button while the sheet fades. */
  closeThen(action: () => unknown): void;
}

interface Sheet {
  /**
   * Shows a component in the screen's bottom sheet, also in place of the current content. The same component with new
   * props keeps its state.
   */
  openPopUp<Props extends object>(
    Content: ComponentType<Props>,
    props: Props,
    options?: SheetOptions,
  ): SheetHandle<Props>;
  /** Closes the sheet. Called by a sheet's content, it does nothing once other content has replaced that. */
  closePopUp(): void;
  /** For a sheet's content: from now on only its own buttons close the sheet. */
  keepOpen(): void;
  /** Shows a list of options, and closes when one is picked. */
  pickOne<Key extends string>(choice: PickOneListProps<Key>): void;
}

const SheetContext = createContext<Sheet | undefined>(undefined);

/** The bottom sheet of this component's screen. */
export function useSheet(): Sheet {
  const sheet = useContext(SheetContext);
  if (!sheet) throw new Error('useSheet needs a screen made by screen()');
  // The sheet's content uses this, too, and may get another height by itself.
  useEasedHeight();
  return sheet;
}

interface Shown extends SheetOptions {
  content: ReactElement;
}

function makeSheet(show: Dispatch<SetStateAction<Shown | undefined>>): Sheet {
  /** What the sheet holds. Its key gives new content a fresh state, even while the old one fades out. */
  let current: { key: number; Content: unknown; ownSheet: Sheet; keptOpen?: boolean } | undefined;
  let lastKey = 0;
  let newest: object | undefined;

  const closePopUp = () => {
    dismissKeyboard();
    current = undefined;
    newest = undefined;
    show(undefined);
  };
  const keepOpen = () => {
    if (current) current.keptOpen = true;
    show((shown) => shown && { ...shown, dismissable: false });
  };
  const hold = (Content: unknown) => {
    const key = ++lastKey;
    const own = (action: () => void) => () => current?.key === key && action();
    return { key, Content, ownSheet: { ...sheet, closePopUp: own(closePopUp), keepOpen: own(keepOpen) } };
  };
  const sheet: Sheet = {
    closePopUp,
    keepOpen,
    openPopUp(Content, firstProps, options) {
      if (current?.Content !== Content) current = hold(Content);
      const { key, ownSheet } = current;
      let props = firstProps;
      const handle: SheetHandle<typeof props> = {
        isOpen: () => newest === handle,
        update(change) {
          if (!handle.isOpen()) return;
          props = { ...props, ...change };
          const content = (
            <SheetContext key={key} value={ownSheet}>
              <Content {...props} />
            </SheetContext>
          );
          show({ ...options, ...(current?.keptOpen && { dismissable: false }), content });
        },
        close: () => handle.isOpen() && closePopUp(),
        closeThen(action) {
          if (!handle.isOpen()) return;
          closePopUp();
          action();
        },
      };
      newest = handle;
      handle.update({});
      return handle;
    },
    pickOne<Key extends string>(choice: PickOneListProps<Key>) {
      const onPick = (key: Key): void => handle.closeThen(() => choice.onPick(key));
      const handle = sheet.openPopUp(PickOneList<Key>, { ...choice, onPick }, { label: choice.title });
    },
  };
  return sheet;
}

export function SheetHost({ children }: { children: ReactNode }) {
  const [shown, setShown] = useState<Shown>();
  const [sheet] = useState(() => makeSheet(setShown));
  useOnBlur(() => {
    if (shown && !shown.staysOnBlur) sheet.closePopUp();
  });
  useEffect(() => onSessionEnd(sheet.closePopUp), [sheet]);

  const overlay = useOverlay(shown !== undefined);
  const topSheet = overlay?.question && {
    sheet: (
      <QuestionSheet
        isTopSheet
        question={overlay.question}
        toasts={overlay.toasts}
        onClose={overlay.closeQuestion}
      />
    ),
    onBack: () => overlay.question?.dismissable !== false && overlay.closeQuestion(),
  };
  return (
    <SheetContext value={sheet}>
      {children}
      <SheetFrame
        visible={shown !== undefined}
        label={shown?.label ?? 'Sheet'}
        contentKey={shown?.content.key}
        onDismiss={sheet.closePopUp}
        dismissable={shown?.dismissable}
        maxHeight={shown?.maxHeight}
        list={shown?.list}
        closingRule={closesWhenPulledDown}
        loader={overlay?.loader}
        toasts={overlay?.question ? undefined : overlay?.toasts}
        topSheet={topSheet}
      >
        {shown?.content}
      </SheetFrame>
    </SheetContext>
  );
}
