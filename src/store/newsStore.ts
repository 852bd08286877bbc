import { makeSlice } from './makeSlice';
import { anotherClient } from './resetActions';

const news = makeSlice({
  /** Route of the screen that the news goes back to. */
  prevScreen: '',
});

export const newsReducer = news.reducer;

news.resetsOn([anotherClient]);

export const storePrevScreen = news.sets('prevScreen', 'News Parent Component', 'payload');
