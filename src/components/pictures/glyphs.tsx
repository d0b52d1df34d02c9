/*
 * Ties glyph names to the components that draw them, and derives from that table the type of names
 * that callers may use. Most come from lucide, each imported from its own module so that the whole
 * set isn't pulled in; a few are built here from a path by a small factory. Several names may
 * share one drawing, as `card` and `credit-card` do. A key need not match the import it resembles:
 * `backspace` draws the imported `Delete`, while the key `Delete` draws `Trash2`. The map icon is
 * imported as `MapSheet`, which leaves the global `Map` unshadowed.
 */
import Accessibility from 'lucide-react-native/icons/accessibility';
import Apple from 'lucide-react-native/icons/apple';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import AtSign from 'lucide-react-native/icons/at-sign';
import BadgeInfo from 'lucide-react-native/icons/badge-info';
import Ban from 'lucide-react-native/icons/ban';
import Bell from 'lucide-react-native/icons/bell';
import BookOpen from 'lucide-react-native/icons/book-open';
import BriefcaseBusiness from 'lucide-react-native/icons/briefcase-business';
import Building from 'lucide-react-native/icons/building';
import Building2 from 'lucide-react-native/icons/building-2';
import Calendar from 'lucide-react-native/icons/calendar';
import Camera from 'lucide-react-native/icons/camera';
import ChartColumn from 'lucide-react-native/icons/chart-column';
import ChartPie from 'lucide-react-native/icons/chart-pie';
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import CircleGauge from 'lucide-react-native/icons/circle-gauge';
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import ClipboardCheck from 'lucide-react-native/icons/clipboard-check';
import Coins from 'lucide-react-native/icons/coins';
import CreditCard from 'lucide-react-native/icons/credit-card';
import Delete from 'lucide-react-native/icons/delete';
import Download from 'lucide-react-native/icons/download';
import Droplet from 'lucide-react-native/icons/droplet';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import Factory from 'lucide-react-native/icons/factory';
import Faucet from 'lucide-react-native/icons/faucet';
import FileChartPie from 'lucide-react-native/icons/file-chart-pie';
import FileCheck from 'lucide-react-native/icons/file-check';
import FileInput from 'lucide-react-native/icons/file-input';
import Files from 'lucide-react-native/icons/files';
import FingerprintPattern from 'lucide-react-native/icons/fingerprint-pattern';
import Flag from 'lucide-react-native/icons/flag';
import Flame from 'lucide-react-native/icons/flame';
import Flashlight from 'lucide-react-native/icons/flashlight';
import Folder from 'lucide-react-native/icons/folder';
import Gauge from 'lucide-react-native/icons/gauge';
import HandCoins from 'lucide-react-native/icons/hand-coins';
import Heater from 'lucide-react-native/icons/heater';
import History from 'lucide-react-native/icons/history';
import House from 'lucide-react-native/icons/house';
import IdCard from 'lucide-react-native/icons/id-card';
import Info from 'lucide-react-native/icons/info';
import Leaf from 'lucide-react-native/icons/leaf';
import LogOut from 'lucide-react-native/icons/log-out';
import Mail from 'lucide-react-native/icons/mail';
import MailOpen from 'lucide-react-native/icons/mail-open';
import MapSheet from 'lucide-react-native/icons/map';
import MapPin from 'lucide-react-native/icons/map-pin';
import MapPinHouse from 'lucide-react-native/icons/map-pin-house';
import MapPinned from 'lucide-react-native/icons/map-pinned';
import MessagesSquare from 'lucide-react-native/icons/messages-square';
import MonitorSmartphone from 'lucide-react-native/icons/monitor-smartphone';
import Package from 'lucide-react-native/icons/package';
import Phone from 'lucide-react-native/icons/phone';
import Plus from 'lucide-react-native/icons/plus';
import ReceiptText from 'lucide-react-native/icons/receipt-text';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import ScanFace from 'lucide-react-native/icons/scan-face';
import Search from 'lucide-react-native/icons/search';
import ShieldUser from 'lucide-react-native/icons/shield-user';
import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import SquarePen from 'lucide-react-native/icons/square-pen';
import Timer from 'lucide-react-native/icons/timer';
import Trash from 'lucide-react-native/icons/trash';
import Trash2 from 'lucide-react-native/icons/trash-2';
import UserLock from 'lucide-react-native/icons/user-lock';
import UserPen from 'lucide-react-native/icons/user-pen';
import UserPlus from 'lucide-react-native/icons/user-plus';
import User from 'lucide-react-native/icons/user-round';
import Wallet from 'lucide-react-native/icons/wallet';
import WalletCards from 'lucide-react-native/icons/wallet-cards';
import X from 'lucide-react-native/icons/x';
import Zap from 'lucide-react-native/icons/zap';
import type { ComponentType } from 'react';
import { Path, Svg } from 'react-native-svg';

/**
 * What a glyph may count on being given. The table below is checked against it, so a component
 * that requires a further prop doesn't compile there.
 */
interface Pen {
  /**
   * Side of the square picture. Drawings made here scale their grid of 24 to it, so at 48 one grid
   * unit becomes 2.
   */
  size: number;
  color: string;
  /**
   * Counted in grid units by the drawings made here, so the line grows with the picture: a width
   * of 2 comes out as 1 at size 12 and as 4 at size 48.
   */
  strokeWidth: number;
}

/** A drawing of our own, on the same grid of 24 and with the same round line as the others. */
const drawn = (path: string) =>
  function Drawing({ size, ...line }: Pen) {
    // The factory runs once per path when the module loads, which gives each drawing a lasting
    // component identity. Called during a render, it would make a new component type each time,
    // and React would mount the picture anew. The picture is hidden from screen readers, so a
    // control that shows nothing else needs a label of its own.
    return (
      <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-hidden>
        <Path
          d={path}
          stroke={line.color}
          strokeWidth={line.strokeWidth}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      </Svg>
    );
  };

/**
 * The slopes run from (2.5, 12) over the ridge at (12, 4) to (21.5, 12). At x 5.5 the slope lies
 * at about 9.47, so walls that begin at 9.5 touch it without a gap.
 */
const Roof = drawn('M2.5 12 12 4l9.5 8M5.5 9.5V20h13V9.5');
/**
 * A case from (4, 3) to (20, 21) with corners of radius 2, and in it a window split in two by a
 * line at x 12. The stroke `h.01` has almost no length: its round caps turn it into a dot as wide
 * as the line, which would vanish with flat caps.
 */
const Meter = drawn(
  'M6 3h12a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2zM8 7h8v4H8zM12 7v4M8 16h.01M12 16h4',
);
/**
 * A calendar sheet with two rings, and on it the letters "Сб", the Russian short form of Saturday.
 * The first letter is a half circle: its ends are 5 apart, exactly twice the radius of 2.5, and
 * the sweep flag 0 takes it round the left side, leaving it open to the right.
 */
const Saturday = drawn(
  'M8 2v4M16 2v4M5 4h14a2 2 0 0 1 2 2v13a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2zM10.5 11a2.5 2.5 0 1 0 0 5M17 10h-3v6h1.5a1.5 1.5 0 0 0 0-3H14',
);

/**
 * The letters V and K as one path; each `M` lifts the pen. The arms of the K start at the right
 * and meet its stem at (14.5, 12.5).
 */
const Vkontakte = drawn('M2 7l4.5 10L11 7M14.5 7v10M22 7l-7.5 5.5L22 17');
/**
 * The head takes two half circles, because an arc that ends where it starts draws nothing. The
 * curve of the arms is lowest at x 12, where y is 12.5 + 0.75 × 2.7, about 14.5; the legs start at
 * that point, so moving the curve means moving them too.
 */
const Odnoklassniki = drawn(
  'M12 3a3.5 3.5 0 1 0 0 7 3.5 3.5 0 0 0 0-7zM6.5 12.5c3.5 2.7 7.5 2.7 11 0M12 14.5 7.5 21M12 14.5l4.5 6.5',
);

/** The names by which the system knows its glyphs, and how they look. */
export const glyphs = {
  'arrow-left': ArrowLeft,
  backspace: Delete,
  'bell-long': Bell,
  bolt: Zap,
  building: Building2,
  calendar: Calendar,
  camera: Camera,
  card: CreditCard,
  cards: WalletCards,
  'chat-clouds': MessagesSquare,
  check: Check,
  'check-list': ClipboardCheck,
  'chevron-down': ChevronDown,
  'chevron-left': ChevronLeft,
  'chevron-right': ChevronRight,
  'chevron-up': ChevronUp,
  'coins-stack': Coins,
  'coins-stack-alt': HandCoins,
  company: Building,
  counter: History,
  'credit-card': CreditCard,
  cross: X,
  Delete: Trash2,
  'disabled-person': Accessibility,
  'doc-arrow-right': FileInput,
  dots: Ellipsis,
  download: Download,
  edit: SquarePen,
  email: AtSign,
  envelope: Mail,
  'envelope-receive': MailOpen,
  'exclamation-mark': CircleAlert,
  eye: Eye,
  'eye-crossed': EyeOff,
  'eye-fill': EyeOff,
  'face-id': ScanFace,
  faucet: Faucet,
  filter: SlidersHorizontal,
  folder: Folder,
  'font-awesome-flag': Flag,
  glass: Search,
  'graph-column': ChartColumn,
  heat: Heater,
  home: House,
  'home-alt': MapPinHouse,
  'home-roof': Roof,
  hot_water_gkal: Flame,
  'id-card': IdCard,
  info: Info,
  invoice: ReceiptText,
  leaf: Leaf,
  location: MapPin,
  logout: LogOut,
  'magnifier-location': MapPinned,
  map: MapSheet,
  'meter-device': CircleGauge,
  'meter-device-alt': Meter,
  moratorium: Ban,
  'open-book': BookOpen,
  papers: Files,
  'phone-call': Phone,
  'pie-chart': FileChartPie,
  'pie-chart-alt': ChartPie,
  plus: Plus,
  'premise-info': BadgeInfo,
  'premise-meters': Meter,
  provider: Factory,
  pushcart: Package,
  'question-mark-o': CircleQuestionMark,
  'refresh-o': RefreshCw,
  'room-plan': MonitorSmartphone,
  'rubbish-bin': Trash,
  'saturday-ru': Saturday,
  'shopping-cart': ShoppingCart,
  'social-apple': Apple,
  'social-ok': Odnoklassniki,
  'social-vk': Vkontakte,
  tachometer: Gauge,
  timer: Timer,
  tint: Droplet,
  'torch-on': Flashlight,
  'touch-id': FingerprintPattern,
  'transfer-cert': FileCheck,
  user: User,
  'user-padlock': UserLock,
  'user-pencil': UserPen,
  'user-plus': UserPlus,
  'user-shield': ShieldUser,
  wallet: Wallet,
  'work-bag': BriefcaseBusiness,
} satisfies Record<string, ComponentType<Pen>>;

/**
 * Follows the keys of the table, so a new glyph needs no second entry here, and a removed one
 * stops the compilation wherever its name is still written out. This works because the table uses
 * `satisfies`: annotated as a `Record<string, …>` it would lose its keys, and any string would
 * pass for a name.
 */
export type IconName = keyof typeof glyphs;
