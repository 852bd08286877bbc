import { makeSlice } from './makeSlice';
import { SESSION_ENDS } from './resetActions';

const orderPad = makeSlice({
  /** The client comes from the order pad: the watchlist closes its symbol search when it is next shown. */
  search: false,
});

export const orderPadReducer = orderPad.reducer;

orderPad.resetsOn(SESSION_ENDS);

export const closeSearch = orderPad.sets('search', 'Close symbol search');
