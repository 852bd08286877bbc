/*
 * Joins the slices into one store and gives components typed hooks to read and change it. Each
 * action reaches all the slice reducers, and a slice that has no effect for its type returns its
 * state as it was. Thunks are switched off, so `dispatch` takes plain action objects and throws on
 * a function.
 */
import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { useDispatch, useSelector } from 'react-redux';
import { actionReducer } from './actionStore';
import { basketOrderReducer } from './basketOrderStore';
import { esipReducer } from './esipStore';
import { fundsReducer } from './fundsStore';
import { loginReducer } from './loginStore';
import { notificationReducer } from './notificationStore';
import { reportReducer } from './reportStore';
import { secureLoginReducer } from './secureLoginStore';
import { stackReducer } from './stackStore';
import { watchlistReducer } from './watchlistStore';

/** The state that several screens share. It isn't stored on the phone. */
export const rootStore = configureStore({
  reducer: combineReducers({
    loginStore: loginReducer,
    secureLoginStore: secureLoginReducer,
    notificationStore: notificationReducer,
    watchlistStore: watchlistReducer,
    actionStore: actionReducer,
    basketOrderStore: basketOrderReducer,
    reportStore: reportReducer,
    fundsStore: fundsReducer,
    stackStore: stackReducer,
    esipStore: esipReducer,
  }),
  // In development, only the check for mutated state. In a release, no middleware at all.
  middleware: (defaults) =>
    defaults({
      thunk: false,
      serializableCheck: false,
      actionCreatorCheck: false,
      immutableCheck: { warnAfter: 500 },
    }),
  devTools: process.env.NODE_ENV !== 'production',
});

/**
 * Derived from the reducers, so a new slice key appears here by itself.
 */
export type RootState = ReturnType<typeof rootStore.getState>;

/**
 * Compares results by reference: a selector that builds a new object or array on each call makes
 * its component render after every action that changes the state.
 */
export const useAppSelector = useSelector.withTypes<RootState>();
export const useAppDispatch = useDispatch.withTypes<typeof rootStore.dispatch>();
