import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import BanknoteArrowDown from 'lucide-react-native/icons/banknote-arrow-down';
import Bell from 'lucide-react-native/icons/bell';
import Bookmark from 'lucide-react-native/icons/bookmark';
import BriefcaseBusiness from 'lucide-react-native/icons/briefcase-business';
import Calendar from 'lucide-react-native/icons/calendar';
import CalendarSync from 'lucide-react-native/icons/calendar-sync';
import ChartCandlestick from 'lucide-react-native/icons/chart-candlestick';
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import Circle from 'lucide-react-native/icons/circle';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleMinus from 'lucide-react-native/icons/circle-minus';
import CircleX from 'lucide-react-native/icons/circle-x';
import ClipboardList from 'lucide-react-native/icons/clipboard-list';
import Delete from 'lucide-react-native/icons/delete';
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import FileCheck from 'lucide-react-native/icons/file-check';
import Files from 'lucide-react-native/icons/files';
import FingerprintPattern from 'lucide-react-native/icons/fingerprint-pattern';
import Funnel from 'lucide-react-native/icons/funnel';
import GripVertical from 'lucide-react-native/icons/grip-vertical';
import Info from 'lucide-react-native/icons/info';
import Lightbulb from 'lucide-react-native/icons/lightbulb';
import Menu from 'lucide-react-native/icons/menu';
import Pencil from 'lucide-react-native/icons/pencil';
import Plus from 'lucide-react-native/icons/plus';
import RectangleEllipsis from 'lucide-react-native/icons/rectangle-ellipsis';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import Search from 'lucide-react-native/icons/search';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import Square from 'lucide-react-native/icons/square';
import SquareCheck from 'lucide-react-native/icons/square-check';
import SquarePen from 'lucide-react-native/icons/square-pen';
import Trash2 from 'lucide-react-native/icons/trash-2';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import X from 'lucide-react-native/icons/x';
import type { Drawing } from './drawing';
import { EmptyList, EmptySearch } from './illustrations';
import { FilledDot, letterInCircle, TriangleUp } from './marks';
import { sortMark } from './sortMarks';

/** Symbols in one colour, which the caller chooses. */
export const GLYPHS = {
  ArrowBackNavigation: ArrowLeft,
  Close: X,
  CloseBackNavigation: X,
  Menu: Menu,
  FrontArrow: ChevronRight,
  DownArrow: ChevronDown,
  UpArrow: ChevronUp,
  UpArrowFill: TriangleUp,
  AlertBell: Bell,
  WatchListIcon: Bookmark,
  MarketIcon: ChartCandlestick,
  OrdersIcon: ClipboardList,
  PositionsIcon: BriefcaseBusiness,
  ResearchIcon: Lightbulb,

  // Lists and pickers
  Search: Search,
  SearchClose: CircleX,
  Add: Plus,
  Checked: Check,
  TickWatchlist: Check,
  Delete: CircleMinus,
  Edit: SquarePen,
  Edit_1: Pencil,
  Trash: Trash2,
  Tick_1: Check,
  Close_1: X,
  Sort: GripVertical,
  Sort_Filter: SlidersHorizontal,
  Filter: Funnel,
  Refresh: RefreshCw,
  Calendar: Calendar,
  Info: Info,
  Buy: letterInCircle('B'),
  Sell: letterInCircle('S'),
  AddFunds: BanknoteArrowDown,
  CheckUnSelect: Square,
  CheckSelect: SquareCheck,

  // Login and security
  FingerPrint: FingerprintPattern,
  Mpin: RectangleEllipsis,
  MpinUnSelect: Circle,
  MpinSelect: FilledDot,
  KeyBack: Delete,
  Secure: ShieldCheck,
  AccountBlock: TriangleAlert,
  PasswordVisibleOff: EyeOff,
  PassowrdVisibleOn: Eye,
  Success: CircleCheck,
  Single_Holding: FileCheck,
  Multiple_Holding: Files,

  // Empty lists
  WatchListSearch: EmptySearch,
  EmptySips: CalendarSync,
  EmptyOrders: EmptyList,

  // Sorting
  AlphabeticallyUP: sortMark('up', 'name'),
  AlphabeticallyDown: sortMark('down', 'name'),
  // Not a mix-up: lists show the Percentage pair for profit in rupees and the Absolute pair for per cent.
  PercentageUP: sortMark('up', 'plusMinus'),
  PercentageDown: sortMark('down', 'plusMinus'),
  AbsoluteUP: sortMark('up', 'percent'),
  AbsoluteDown: sortMark('down', 'percent'),
  RupeeUP: sortMark('up', 'rupee'),
  RupeeDown: sortMark('down', 'rupee'),
  DateUP: sortMark('up', 'date'),
  DateDown: sortMark('down', 'date'),
  QuantityUP: sortMark('up', 'amount'),
  QuantityDown: sortMark('down', 'amount'),
  MutualFundsIcon: sortMark('up', 'tax'),
  TotalTax: sortMark('down', 'tax'),
} satisfies Record<string, Drawing>;

export type IconName = keyof typeof GLYPHS;
