import { makeSlice } from './makeSlice';
import { anotherClient } from './resetActions';

const edisHolding = makeSlice({
  /** Address of the depository's page; empty while it is being asked for. */
  datatoStore: '',
});

export const edisHoldingReducer = edisHolding.reducer;

edisHolding.resetsOn([anotherClient]);

export const storeEdisHoldingValue = edisHolding.sets('datatoStore', 'Save Edis Holdings Data');
