import ArrowDown from 'lucide-react-native/icons/arrow-down';
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import ArrowUp from 'lucide-react-native/icons/arrow-up';
import BanknoteArrowDown from 'lucide-react-native/icons/banknote-arrow-down';
import BanknoteArrowUp from 'lucide-react-native/icons/banknote-arrow-up';
import Bell from 'lucide-react-native/icons/bell';
import BellPlus from 'lucide-react-native/icons/bell-plus';
import BookmarkPlus from 'lucide-react-native/icons/bookmark-plus';
import BriefcaseBusiness from 'lucide-react-native/icons/briefcase-business';
import Calendar from 'lucide-react-native/icons/calendar';
import CalendarClock from 'lucide-react-native/icons/calendar-clock';
import CalendarSync from 'lucide-react-native/icons/calendar-sync';
import ChartCandlestick from 'lucide-react-native/icons/chart-candlestick';
import Check from 'lucide-react-native/icons/check';
import Circle from 'lucide-react-native/icons/circle';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleUserRound from 'lucide-react-native/icons/circle-user-round';
import CircleX from 'lucide-react-native/icons/circle-x';
import Clock from 'lucide-react-native/icons/clock';
import CloudAlert from 'lucide-react-native/icons/cloud-alert';
import Copy from 'lucide-react-native/icons/copy';
import EllipsisVertical from 'lucide-react-native/icons/ellipsis-vertical';
import FileChartColumn from 'lucide-react-native/icons/file-chart-column';
import Funnel from 'lucide-react-native/icons/funnel';
import HandCoins from 'lucide-react-native/icons/hand-coins';
import Headset from 'lucide-react-native/icons/headset';
import Info from 'lucide-react-native/icons/info';
import KeyRound from 'lucide-react-native/icons/key-round';
import Landmark from 'lucide-react-native/icons/landmark';
import LogOut from 'lucide-react-native/icons/log-out';
import Maximize2 from 'lucide-react-native/icons/maximize-2';
import Minus from 'lucide-react-native/icons/minus';
import Newspaper from 'lucide-react-native/icons/newspaper';
import Pencil from 'lucide-react-native/icons/pencil';
import Plus from 'lucide-react-native/icons/plus';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import Repeat from 'lucide-react-native/icons/repeat';
import Rocket from 'lucide-react-native/icons/rocket';
import RotateCw from 'lucide-react-native/icons/rotate-cw';
import Scale from 'lucide-react-native/icons/scale';
import ScanFace from 'lucide-react-native/icons/scan-face';
import ScanQrCode from 'lucide-react-native/icons/scan-qr-code';
import Search from 'lucide-react-native/icons/search';
import Settings from 'lucide-react-native/icons/settings';
import Share2 from 'lucide-react-native/icons/share-2';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import ShoppingBasket from 'lucide-react-native/icons/shopping-basket';
import Smartphone from 'lucide-react-native/icons/smartphone';
import Square from 'lucide-react-native/icons/square';
import SunMoon from 'lucide-react-native/icons/sun-moon';
import Tag from 'lucide-react-native/icons/tag';
import Target from 'lucide-react-native/icons/target';
import Trash2 from 'lucide-react-native/icons/trash-2';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import Wallet from 'lucide-react-native/icons/wallet';
import X from 'lucide-react-native/icons/x';
import type { Palette } from '@/constants/colors';
import { SplashLogo, ThemedLogo } from './brand';
import type { Drawing } from './drawing';
import { DeviceLock, EmptyBasket } from './illustrations';
import { CaretDown, ChosenRadio, comparison, Depth, letterOnTile, PhoneOnItsSide, TickedBox } from './marks';
import { Arc, popping, resultMark, spinning } from './resultMarks';
import { sortMark } from './sortMarks';

/** Pictures that follow the theme: each drawing with the palette colour it takes. */
export const PICTURES = {
  // Brand and login
  DrelmIcon: [ThemedLogo, 'TAB_INDICATOR'],
  DrelmSplashIcon: [SplashLogo, 'TAB_INDICATOR'],
  TwoFA: [DeviceLock, 'TAB_INDICATOR'],
  FaceIDIcon: [ScanFace, 'TAB_INDICATOR'],

  // Side menu and settings
  MarginHighlight: [Wallet, 'HEADER_TEXT'],
  TransferFundsHighlight: [ArrowLeftRight, 'HEADER_TEXT'],
  ReportsHighlight: [FileChartColumn, 'HEADER_TEXT'],
  ReportsBlue: [FileChartColumn, 'TAB_INDICATOR'],
  Alert2: [Bell, 'HEADER_TEXT'],
  News: [Newspaper, 'HEADER_TEXT'],
  IPO: [Rocket, 'HEADER_TEXT'],
  Pledge: [HandCoins, 'HEADER_TEXT'],
  HelpAndSupportHighlight: [Headset, 'HEADER_TEXT'],
  Profile: [CircleUserRound, 'HEADER_TEXT'],
  SettingsHighlight: [Settings, 'HEADER_TEXT'],
  Sip_Calendar: [CalendarSync, 'HEADER_TEXT'],
  SmallBasket: [ShoppingBasket, 'HEADER_TEXT'],
  LogoutHighlight: [LogOut, 'HEADER_TEXT'],
  ChangePasswordSettings: [KeyRound, 'HEADER_TEXT'],
  DrelmSecureSettings: [ShieldCheck, 'HEADER_TEXT'],
  LightSwitch: [SunMoon, 'HEADER_TEXT'],

  // Choices
  RadioButtonOn: [ChosenRadio, 'TAB_INDICATOR'],
  RadioButtonOff: [Circle, 'BOTTOM_ICON_INACTIVE'],
  BlueTickBox: [TickedBox, 'TAB_INDICATOR'],
  Blue_Check_Box: [TickedBox, 'TAB_INDICATOR'],
  MarketGreyIcon: [TickedBox, 'BOTTOM_ICON_INACTIVE'],
  SquareBox: [Square, 'BOTTOM_ICON_INACTIVE'],
  UnSelect: [Square, 'BOTTOM_ICON_INACTIVE'],

  // Watchlist
  AlphabetsAscendingOff: [sortMark('up', 'name'), 'BOTTOM_ICON_INACTIVE'],
  AlphabetsAscendingOn: [sortMark('up', 'name'), 'TAB_INDICATOR'],
  AlphabetsDescendingOn: [sortMark('down', 'name'), 'TAB_INDICATOR'],
  ChangeAscendingOff: [sortMark('up', 'percent'), 'BOTTOM_ICON_INACTIVE'],
  ChangeAscendingOn: [sortMark('up', 'percent'), 'TAB_INDICATOR'],
  ChangeDescendingOn: [sortMark('down', 'percent'), 'TAB_INDICATOR'],
  LtpAscendingOff: [sortMark('up', 'rupee'), 'BOTTOM_ICON_INACTIVE'],
  LtpAscendingOn: [sortMark('up', 'rupee'), 'TAB_INDICATOR'],
  LtpDescendingOn: [sortMark('down', 'rupee'), 'TAB_INDICATOR'],
  Trash: [Trash2, 'RED_TEXT'],
  Edit_1: [Pencil, 'TAB_INDICATOR'],
  Close_1: [X, 'BOTTOM_ICON_INACTIVE'],
  Tick_1: [Check, 'TAB_INDICATOR'],

  // Quote and charts
  ExpandFullScreen2: [Maximize2, 'HEADER_TEXT'],
  GttQuote: [Target, 'TAB_INDICATOR'],
  SipQuote: [CalendarSync, 'TAB_INDICATOR'],
  AddAlertQuote: [BellPlus, 'TAB_INDICATOR'],
  PeerQuote: [Scale, 'TAB_INDICATOR'],
  BuyChart: [letterOnTile('B'), 'GREEN'],
  SellChart: [letterOnTile('S'), 'RED_TEXT'],
  Rotate: [RotateCw, 'HEADER_TEXT'],
  Landscap_On: [PhoneOnItsSide, 'TAB_INDICATOR'],
  Landscap_Off: [Smartphone, 'HEADER_TEXT'],
  ThreeDots: [EllipsisVertical, 'HEADER_TEXT'],

  // Order pad and result
  Caution_Small: [TriangleAlert, 'DARK_YELLOW'],
  PlusIcon: [Plus, 'HEADER_TEXT'],
  MinusIcon: [Minus, 'HEADER_TEXT'],
  DepthIcon: [Depth, 'HEADER_TEXT'],
  Switch: [Repeat, 'TAB_INDICATOR'],
  Refresh_Gif: [spinning(RefreshCw), 'TAB_INDICATOR'],
  Loader_Gif: [spinning(Arc), 'TAB_INDICATOR'],
  Success_Gif: [popping(resultMark('tick')), 'GREEN'],
  Fail_Gif: [popping(resultMark('cross')), 'RED_TEXT'],
  Wait: [resultMark('clock'), 'DARK_YELLOW'],

  // Portfolio and reports
  Edis_Shield: [ShieldCheck, 'TAB_INDICATOR'],
  CreateGtc: [CalendarClock, 'TAB_INDICATOR'],
  PositionQuote: [Tag, 'TAB_INDICATOR'],
  PositionChart: [ChartCandlestick, 'TAB_INDICATOR'],
  PositionAddWatchlist: [BookmarkPlus, 'TAB_INDICATOR'],
  AddAlert: [BellPlus, 'TAB_INDICATOR'],
  Filter_Blue: [Funnel, 'TAB_INDICATOR'],
  Share_Blue: [Share2, 'TAB_INDICATOR'],
  Search_Big_Lens: [Search, 'TAB_INDICATOR'],

  // Funds
  Upi: [ScanQrCode, 'BOTTOM_ICON_INACTIVE'],
  UpiWhite: [ScanQrCode, 'HEADER_TEXT'],
  NetBanking: [Landmark, 'BOTTOM_ICON_INACTIVE'],
  NetbankingWhite: [Landmark, 'HEADER_TEXT'],
  Rtgs: [BanknoteArrowUp, 'BOTTOM_ICON_INACTIVE'],
  RtgsWhite: [BanknoteArrowUp, 'HEADER_TEXT'],
  AddFund: [BanknoteArrowDown, 'GREEN'],
  WithdrawFund: [BanknoteArrowUp, 'RED_TEXT'],
  Copy: [Copy, 'TAB_INDICATOR'],
  Forward_Arrow: [ArrowRight, 'BOTTOM_ICON_INACTIVE'],

  // Price alerts
  GraterThan: [comparison('>', false), 'TAB_INDICATOR'],
  GraterThanInactive: [comparison('>', false), 'BOTTOM_ICON_INACTIVE'],
  GraterThanEqualTo: [comparison('>', true), 'TAB_INDICATOR'],
  GraterThanEqualToInactive: [comparison('>', true), 'BOTTOM_ICON_INACTIVE'],
  LessThan: [comparison('<', false), 'TAB_INDICATOR'],
  LessThanInactive: [comparison('<', false), 'BOTTOM_ICON_INACTIVE'],
  LessThanEqualTo: [comparison('<', true), 'TAB_INDICATOR'],
  LessThanEqualToInactive: [comparison('<', true), 'BOTTOM_ICON_INACTIVE'],
  DeleteIcon: [Trash2, 'RED_TEXT'],
  DeleteIcon2: [Trash2, 'WHITE_COLOR'],

  // Lists, baskets and SIPs
  ArrowUp: [ArrowUp, 'GREEN'],
  ArrowDown: [ArrowDown, 'RED_TEXT'],
  Basket_empty: [EmptyBasket, 'TAB_INDICATOR'],
  Warn: [TriangleAlert, 'DARK_YELLOW'],
  ArrowDropDown: [CaretDown, 'BOTTOM_ICON_INACTIVE'],
  CalendarImg: [Calendar, 'TAB_INDICATOR'],
  SipPortfolio: [BriefcaseBusiness, 'TAB_INDICATOR'],
  ErrorAlert: [CloudAlert, 'BOTTOM_ICON_INACTIVE'],

  // Instalments
  PaymentSuccess: [CircleCheck, 'GREEN'],
  PaymentFailed: [CircleX, 'RED_TEXT'],
  PaymentDue: [Clock, 'DARK_YELLOW'],
  ToolTip: [Info, 'TAB_INDICATOR'],
} satisfies Record<string, readonly [Drawing, keyof Palette]>;

export type PictureName = keyof typeof PICTURES;
