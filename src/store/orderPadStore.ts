import { makeSlice } from './makeSlice';
import { SESSION_ENDS } from './resetActions';

const orderPad = makeSlice({
  /** The client returns from the order pad: the watchlist then closes its search. */
  search: false,
});

export const orderPadReducer = orderPad.reducer;

orderPad.resetsOn(SESSION_ENDS);

export const closeSearch = orderPad.sets('search', 'Close symbol search');
