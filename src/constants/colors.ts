/** One colour for each theme. */
type Pair = readonly [light: string, dark: string];

const BOTH_THEMES = {
  // Pages, bars and sheets
  BG_COLOR: ['#FFFFFF', '#000000'],
  GREY5: ['#FFFFFF', '#0D0D0D'],
  HEADER: ['#FFFFFF', '#0F0F0F'],
  TAB_BACKGROUND_COLOR: ['#FFFFFF', '#0F0F0F'],
  FOOTER: ['#FFFFFF', '#0F0F0F'],
  OPTION_BACK: ['#F7F7F7', '#0F0F0F'],
  POPUP_BG_COLOR: ['#FFFFFF', '#212121'],
  DROPDOWN_BG: ['#FFFFFF', '#212121'],

  // Boxes and rows that stand out from the page
  GREYCONTAINER: ['#FFFFFF', '#1F1F1F'],
  SEARCH_BAR: ['#F7F7F7', '#1F1F1F'],
  NEWS_BG: ['#F7F7F7', '#1F1F1F'],
  OPTION_STRIKE: ['#E2E2E2', '#161616'],
  REPORT_PORTFOLIO_MH_LIST_BG: ['#F7F7F7', '#1F1F1F'],
  DISCLAIMER_BG: ['#F7F7F7', '#1F1F1F'],
  LIGHTGREYBG: ['#F7F7F7', '#1F1F1F'],
  MINE_SHAFT: ['#F6F7FD', '#2C2C2C'],
  FINANCIALS_HEAD_BG: ['#F6F7FD', '#272727'],
  AVAILABLE_TXT_BG: ['#F0F5FF', '#0D202E'],

  // Lines and borders
  SEPERATOR: ['#E2E2E2', '#000000'],
  SEPERATOR_LINE: ['#E2E2E2', '#2E2E2E'],
  HORIZONTAL_LINE: ['#F0F0F0', '#161616'],
  HEADER_BORDER: ['#F0F0F0', '#272727'],
  TAB_TOP_COLOR: ['#F6F7FD', '#272727'],
  SEARCH_DIV: ['#E2E2E2', '#2E2E2E'],
  TABLESEPERATOR: ['#E2E2E2', '#2E2E2E'],
  REPORT_PORTFOLIO_SEPERATOR: ['#E2E2E2', '#2E2E2E'],
  KEY_BORDER: ['#D5D5D5', '#4B4B4B'],
  TAB_BORDER: ['#D5D5D5', '#4B4B4B'],
  TOGGLE_BORDER: ['#D5D5D5', '#4B4B4B'],
  SEARCH_BORDER: ['#D5D5D5', '#4B4B4B'],
  PRODTYP_BORDER: ['#D5D5D5', '#4B4B4B'],
  ORDERPADBOXBORDER: ['#D5D5D5', '#4B4B4B'],
  OTPBX: ['#D5D5D5', '#4B4B4B'],
  EQUITY_BORDER: ['#E2E2E2', '#D5D5D5'],
  LIGHT_BLACK_3: ['#D5D5D5', '#4B4B4B'],
  PLACEHOLDER_COLOR: ['#B3B3B3', '#5B5B5B'],

  // Text
  INVERT: ['#000000', '#FFFFFF'],
  HEADER_TEXT: ['#151515', '#FFFFFF'],
  HEADER_TXT: ['#151515', '#FFFFFF'],
  POPUP_TEXT: ['#151515', '#FFFFFF'],
  DELETE_POPUP: ['#151515', '#FFFFFF'],
  TAB_ACTIVE: ['#151515', '#FFFFFF'],
  TAB_ACTIVE_2: ['#151515', '#FFFFFF'],
  LTP: ['#151515', '#FFFFFF'],
  FA_HEADTXT: ['#151515', '#FFFFFF'],
  LOGINID_HEADTXT: ['#151515', '#FFFFFF'],
  DEVICEAUTH_CLOSE: ['#151515', '#FFFFFF'],
  SEARCHFONT: ['#151515', '#FFFFFF'],
  RECENT_SEARCH_TEXT: ['#151515', '#FFFFFF'],
  QUATER_LABEL: ['#151515', '#FFFFFF'],
  SYMBOL_SILVER: ['#151515', '#FFFFFF'],
  DEVICEAUTH_DESCTXT: ['#5B5B5B', '#D5D5D5'],
  REPORT_PORTFOLIO_TEXT: ['#5B5B5B', '#D5D5D5'],

  // Text that steps back
  SUB_TEXT: ['#6E6B6B', '#A1A1A1'],
  SUB_TXT: ['#6E6B6B', '#A1A1A1'],
  FA_SUBTXT: ['#6E6B6B', '#A1A1A1'],
  ALERT_TEXT: ['#6E6B6B', '#A1A1A1'],
  DATE_TXT: ['#6E6B6B', '#A1A1A1'],
  OPTION_TXT: ['#6E6B6B', '#A1A1A1'],
  INACTIVE_TAB_TEXT: ['#6E6B6B', '#A1A1A1'],
  TOGGLE_OFF_TXT: ['#6E6B6B', '#A1A1A1'],
  BOTTOM_ICON_INACTIVE: ['#7D7A7A', '#A1A1A1'],
  LOGIN_PASSWORD_EYE: ['#6E6B6B', '#A1A1A1'],
  SEARCH: ['#6E6B6B', '#A1A1A1'],
  SEARCH_ICON: ['#6E6B6B', '#A1A1A1'],
  GREY: ['#6E6B6B', '#A1A1A1'],
  GREY40_SILVER: ['#6E6B6B', '#A1A1A1'],
  GREY63: ['#6E6B6B', '#A1A1A1'],
  DARK_SILVER: ['#949494', '#949494'],
  PLACEHOLDER_TEXT: ['#6E6B6B', '#A1A1A1'],
  FAPLACEHOLDER: ['#6E6B6B', '#A1A1A1'],
  SEARCH_PLACEHOLDER_COLOR: ['#6E6B6B', '#A1A1A1'],
  ORDERPAD_PLACEHOLDTXT: ['#949494', '#4B4B4B'],

  // What is off or not available
  DISABLE: ['#B3B3B3', '#5B5B5B'],
  DISABLED_TXT: ['#B3B3B3', '#5B5B5B'],
  DISABLED_DATE: ['#B3B3B3', '#5B5B5B'],
  EMPTY_ICON_COLOR: ['#B3B3B3', '#5B5B5B'],
  SWITCH_BG_COLOR: ['#E2E2E2', '#2E2E2E'],

  // Accent: links, chosen things, progress
  INDICATOR: ['#075FD6', '#54C0EE'],
  TAB_INDICATOR: ['#075FD6', '#54C0EE'],
  TAB_ACTIVE_3: ['#075FD6', '#54C0EE'],
  BOTTOM_ICON_ACTIVE: ['#075FD6', '#54C0EE'],
  VIVD_BLUE: ['#075FD6', '#54C0EE'],
  CURSOR_COLOR: ['#075FD6', '#54C0EE'],
  TICK: ['#075FD6', '#54C0EE'],
  SEE_ALL: ['#075FD6', '#54C0EE'],
  VIEW_MORE: ['#075FD6', '#54C0EE'],
  SEARCH_DONE: ['#075FD6', '#54C0EE'],
  RESNDTXT: ['#075FD6', '#54C0EE'],
  HOLDINGS_REP_DISCREPANCY_UPDATE_LB: ['#075FD6', '#54C0EE'],
  REPORT_ALLOCATION_SWITCH: ['#075FD6', '#54C0EE'],

  // Buttons
  LOGIN_BTN_BLUE: ['#075FD6', '#0060A9'],
  BLUE: ['#0060A9', '#0060A9'],
  BUTTON_TEXT_COLOR: ['#FFFFFF', '#FFFFFF'],
  TOGGLE_TXT: ['#FFFFFF', '#000000'],

  // Rising, buying, done
  GREEN: ['#008150', '#2DBF7C'],
  GREEN_1: ['#008150', '#2DBF7C'],
  GREEN_TXT: ['#008150', '#2DBF7C'],
  BUY_GREEN: ['#008150', '#2DBF7C'],
  BUY_BTN_GREEN: ['#008150', '#2DBF7C'],
  SALEM: ['#119F5F', '#119F5F'],
  /** The depth of the order pad: in the dark theme, both sides are grey. */
  MARKETDEPTHBUYTXT: ['#008150', '#D5D5D5'],
  MARKETDEPTHSELLTXT: ['#C7443A', '#D5D5D5'],
  /** Behind a price that has just risen or fallen. */
  PRICE_RISEN: ['#CBFFEB', '#119F5F'],
  PRICE_FALLEN: ['#FFE3E2', '#B22727'],
  /** A change of nothing. */
  UNCHANGED: ['#949494', '#D5D5D5'],
  ORDERACTIONGREENTXT: ['#0A9661', '#0A9661'],
  DARK_GREEN_BG: ['#008150', '#008150'],
  GREEN_BG: ['#F0FCF3', '#0C1D16'],
  ACTIVEBG: ['#F0FCF3', '#0C1D16'],
  CALL_ACTION_BG1: ['#F0FCF3', '#0D202E'],

  // Falling, selling, wrong
  RED_TEXT: ['#C7443A', '#E02E34'],
  TEXT_ERROR: ['#C7443A', '#E02E34'],
  DULL_RED: ['#C7443A', '#C7443A'],
  SWIPE_RED: ['#C7443A', '#E02E34'],
  BUY_RED: ['#C7443A', '#E02E34'],
  ORDERACTIONREDTXT: ['#C7443A', '#E02E34'],
  RED_BOX: ['#F35431', '#F35431'],
  RED_BOX_2: ['#B22727', '#B22727'],
  RED_BOX_3: ['#B7292E', '#B7292E'],
  WATCHLIST_REMOVE: ['#C7443A', '#E02E34'],
  RED_BG: ['#FFF6F5', '#240E0E'],
  CALL_ACTION_BG2: ['#FFF6F5', '#0D202E'],

  // Order states
  ORDER_PENDING_BG: ['#F0F5FF', '#0D202E'],
  CALL_ACTION_BG3: ['#F0F5FF', '#0D202E'],
  SIP_BLUE_BG: ['#F0F5FF', '#0D202E'],
  PENDINGTXT: ['#075FD6', '#54C0EE'],
  SIP_BLUE_TXT: ['#075FD6', '#54C0EE'],
  ORDER_EXECUTED_BG: ['#F0FCF3', '#0C1D16'],
  EXECUTED_TEXT_NEW: ['#1CB97D', '#2DBF7C'],
  ORDER_CANCELLED_BG: ['#F5F5F5', '#1D1D1D'],
  CANCELLEDTXT: ['#808080', '#ADADAD'],
  ORDER_REASON: ['#FFF1F0', '#240E0E'],
  ORDER_POPUP_REASON: ['#FFF1F0', '#4D1919'],
  REJECTED_TEXT: ['#E88E87', '#E02E34'],
  DARK_YELLOW: ['#CE9514', '#FFB44E'],
  PENDING_YELLOW_TXT: ['#8A6100', '#FFB44E'],

  // Charts and categories
  GRAPH_LINE: ['#949494', '#7D7D7D'],
  BAR_GOLD: ['#996D00', '#996D00'],
  MUSTARD: ['#CE9514', '#FFB44E'],
  ORANGE_BORDER: ['#CE9514', '#FFB44E'],
  BAR_GREEN: ['#008150', '#008150'],
  BAR_RED: ['#C7443A', '#E02E34'],
  BAR_BLUE: ['#075FD6', '#075FD6'],
  AQUA: ['#159CFF', '#159CFF'],

  // Toasts
  INFORMATION_TOAST_COLOR: ['#23354D', '#23354D'],
  ERROR_TOAST_COLOR: ['#DE4344', '#DE4344'],
  GREEN_STROMBOLI: ['#325D52', '#325D52'],
  TOAST_MSG: ['#FFFFFF', '#FFFFFF'],

  // The same in both themes
  BLACK: ['#000000', '#000000'],
  WHITE_COLOR: ['#FFFFFF', '#FFFFFF'],

  // Handles of sheets and lists
  DRAG_FONT: ['#151515', '#FFFFFF'],
} as const satisfies Record<string, Pair>;

/** The colours of one theme, by role. */
export type Palette = Record<keyof typeof BOTH_THEMES, string>;

function paletteOf(theme: 0 | 1): Palette {
  const colors = Object.entries(BOTH_THEMES).map(([key, pair]) => [key, pair[theme]]);
  return Object.fromEntries(colors) as Palette;
}

export const COLORS = { LIGHT: paletteOf(0), DARK: paletteOf(1) } as const;

/** For styles built once when their module loads: they show the dark theme's colours in both themes. */
export function colorVal(): Palette {
  return { ...COLORS.DARK };
}
