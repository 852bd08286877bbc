import type { SymbolRecord } from '@/utils/symbols';
import { makeSlice } from './makeSlice';
import { anotherClient, SESSION_ENDS } from './resetActions';

interface EdisAuthorisation {
  /** All holdings are to be authorised, else those in `dataToSend`. */
  approveAllStatus: boolean;
  dataToSend: { symObj: SymbolRecord; qty: string }[];
  /** The depository's page reported success. */
  authStatus: boolean;
}

const edis = makeSlice<EdisAuthorisation>({
  approveAllStatus: false,
  dataToSend: [],
  authStatus: false,
});

export const edisReducer = edis.reducer;

/** An authorisation is only valid for one login. */
edis.resetsOn([...SESSION_ENDS, anotherClient]);

export const storeEdisData = edis.replaces(
  'Save Edis Data',
  (approveAllStatus: boolean, dataToSend: EdisAuthorisation['dataToSend']) => ({
    approveAllStatus,
    dataToSend,
    authStatus: false,
  }),
);
export const authStatus = edis.sets('authStatus', 'Edis Authorization Status');
