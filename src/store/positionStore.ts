/*
 * Holds the position lists and the holdings reply. Each save replaces its whole field and leaves
 * the other two alone; nothing is merged, so a caller must pass the complete new value.
 */
import { makeSlice } from './makeSlice';
import { anotherClient, SESSION_ENDS } from './resetActions';

interface Positions {
  todayPositionList: Record<string, unknown>[];
  derivativePositionList: Record<string, unknown>[];
  /** The whole reply with the client's holdings. */
  equityPositionList: Record<string, unknown>;
}

const positions = makeSlice<Positions>({
  todayPositionList: [],
  derivativePositionList: [],
  equityPositionList: {},
});

export const positionReducer = positions.reducer;

// Ending the session or changing the client empties all three together.
positions.resetsOn([...SESSION_ENDS, anotherClient]);

export const saveTodayPosition = positions.sets('todayPositionList', 'Save Today Position');
export const saveDerivativePosition = positions.sets('derivativePositionList', 'Save Derivative Position');
export const saveEquityPosition = positions.sets('equityPositionList', 'Save Equity Position');
