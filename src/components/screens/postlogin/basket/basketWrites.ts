import { ALERT_MESSAGES } from '@/constants/messages';
import { serverWrite } from '@/services/api/serverWrite';
import {
  createBasket,
  deleteBasket,
  placeBasketOrder,
  renameBasket,
  updateBasketSymbol,
} from './basketCalls';
import { submittedText } from './basketRules';

const changes = ['baskets'] as const;

export const CREATE_BASKET = serverWrite(createBasket, {
  about: ({ basketName }) => `New basket ${basketName}`,
  changes,
  doneText: ALERT_MESSAGES.BASKET_CREATED_MSG,
});

export const RENAME_BASKET = serverWrite(renameBasket, {
  about: ({ newBasketName }) => `New basket name ${newBasketName}`,
  changes,
  doneText: ALERT_MESSAGES.BASKET_MODIFIED,
});

/** Going back is blocked, because the last screen shows the basket that is being deleted. */
export const DELETE_BASKET = serverWrite(deleteBasket, {
  about: 'Deletion of your basket',
  changes,
  doneText: ALERT_MESSAGES.BASET_DELETED_MSG,
  blocksBack: true,
});

/** All of these replace the whole list with the same call, so they have the same lock. */
const saveItems = (doneText: string) =>
  serverWrite(updateBasketSymbol, { about: 'Change of your basket', changes, doneText });

export const ADD_ITEM = saveItems(ALERT_MESSAGES.BASKET_ADD_SYMBOL_MSG);
export const CHANGE_ITEMS = saveItems(ALERT_MESSAGES.BASKET_MODIFIED);
export const CLONE_ITEM = saveItems(ALERT_MESSAGES.BASKET_CLONE_MSG);
export const REMOVE_ITEM = saveItems(ALERT_MESSAGES.BASKET_SCRIPT_DELETE);

export const EXECUTE_BASKET = serverWrite(placeBasketOrder, {
  about: ({ orders }) => `Basket of ${orders.length} orders`,
  changes: ['orders', 'funds', 'holdings'],
  doneText: (result) => [result.status, submittedText(result)].filter(Boolean).join('. '),
  blocksBack: true,
});
