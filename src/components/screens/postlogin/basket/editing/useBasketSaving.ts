import { useState } from 'react';
import { useAsk } from '@/components/common/load/useAsk';
import { onFocusedScreen } from '@/components/common/screen/focusedScreen';
import { useScreen } from '@/components/common/screen/useScreen';
import { useWrite } from '@/components/common/screen/useWrite';
import { TOAST_MSG_MODES } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import type { WriteData } from '@/services/api/sendWrite';
import { withEdits } from '@/utils/withEdits';
import { listBaskets } from '../basketCalls';
import { changedItems } from '../basketItems';
import type { BasketSymbol, FilledBasket } from '../basketRecords';
import { isNameTaken, itemKey } from '../basketRules';
import { CHANGE_ITEMS, RENAME_BASKET } from '../basketWrites';

/** A failure has already been shown. */
type StepEnd = 'unchanged' | 'saved' | 'failed';

/** Shown beside the failure's own message, which is only about the other half. */
const showHalfSaved = (text: string) => onFocusedScreen(({ showCustomToast }) => showCustomToast(text));

/**
 * Saves name and items with two parallel calls. `saved` is updated after each, so that a second try only sends the
 * rest.
 */
export function useBasketSaving(opened: FilledBasket) {
  const { showToastMessage } = useScreen();
  const ask = useAsk();
  const renaming = useWrite(RENAME_BASKET);
  const changing = useWrite(CHANGE_ITEMS);
  const [saved, setSaved] = useState(opened);
  const { basketId } = opened;

  const keep = (change: Partial<FilledBasket>): StepEnd => {
    setSaved((before) => ({ ...before, ...change }));
    return 'saved';
  };
  const refuse = (message: string): StepEnd => {
    showToastMessage(message, TOAST_MSG_MODES.ERROR);
    return 'failed';
  };
  const write = <Data extends object, Reply>(
    { send }: ReturnType<typeof useWrite<Data, Reply>>,
    data: WriteData<Data>,
    change: Partial<FilledBasket>,
  ) =>
    new Promise<StepEnd>((resolve) => {
      const sent = send(data, {
        shows: ['done'],
        onEnd: ({ kind }) => resolve(kind === 'done' ? keep(change) : 'failed'),
      });
      if (!sent) resolve('failed');
    });

  const saveName = async (typed: string): Promise<StepEnd> => {
    const basketName = typed.trim();
    if (!basketName) return refuse(ALERT_MESSAGES.BASET_INVALID_NAME);
    const wasRenamed = saved.basketName !== opened.basketName;
    if ((wasRenamed ? basketName : typed) === saved.basketName) return 'unchanged';
    const list = await ask((call) => call(listBaskets, {}));
    if (!list) return 'failed';
    // If renaming got no answer, it may have worked.
    const own = list.baskets.find((basket) => basket.basketId === basketId);
    if (own?.basketName === basketName && basketName !== saved.basketName) return keep({ basketName });
    if (isNameTaken(basketName, list.baskets)) return refuse(ALERT_MESSAGES.BASKET_EXISTS);
    return write(renaming, { basketId, newBasketName: basketName }, { basketName });
  };
  const withSaved = (symbols: readonly BasketSymbol[]) => (held: readonly BasketSymbol[]) =>
    withEdits(held, saved.symbols, symbols, itemKey);
  const saveItems = async (symbols: readonly BasketSymbol[]): Promise<StepEnd> =>
    JSON.stringify(symbols) === JSON.stringify(saved.symbols)
      ? 'unchanged'
      : write(changing, changedItems(basketId, withSaved(symbols)), { symbols });

  const save = async (name: string, symbols: readonly BasketSymbol[]): Promise<StepEnd> => {
    const [nameEnd, itemsEnd] = await Promise.all([saveName(name), saveItems(symbols)]);
    const ends = [nameEnd, itemsEnd];
    if (!ends.includes('failed')) return ends.includes('saved') ? 'saved' : 'unchanged';
    if (nameEnd === 'saved') showHalfSaved('The new basket name is saved.');
    if (itemsEnd === 'saved') showHalfSaved('The basket items are saved.');
    return 'failed';
  };
  return { saved, save };
}
