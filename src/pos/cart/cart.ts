import { LARGEST_AMOUNT, roundRupiah, toNumber } from '#core/money.ts';
import { type OrderType, type ProductPricing, resolveUnitPrice } from '#pricing/unitPrice.ts';

export const ORDER_TYPE_META: { value: OrderType; label: string }[] = [
  { value: 'dine_in', label: 'Dine In' },
  { value: 'take_away', label: 'Take Away' },
  { value: 'delivery', label: 'Delivery' },
];

/** A digital product on a line: what is bought, and for which number. */
interface CartPpob {
  productId: string;
  destination: string;
  category: string;
  /** The cashier knows that the same was just bought for the same number. */
  confirmDuplicate?: true;
}

export interface CartItem {
  /** Two additions with the same line id are one line. */
  lineId: string;
  productId: string;
  bundleId?: string;
  variantId: string | null;
  variantLabel: string | null;
  name: string;
  price: number;
  /** Only lines that carry it follow the order type, the member level and the quantity. */
  pricing?: ProductPricing;
  imageUrl: string | null;
  color: string;
  initials: string;
  qty: number;
  note: string;
  isCustom?: true;
  ppob?: CartPpob;
}

export interface PosCartState {
  items: CartItem[];
  customerId: string | null;
  customerName: string | null;
  customerLevelId: string | null;
  tableId: string | null;
  tableName: string | null;
  orderType: OrderType | null;
  /** The number reserved for this sale, empty while there is none. */
  invoiceNo: string;
  /** The day of its reservation; a typed number has none. */
  invoiceDay?: string;
}

/** Gives the cart to a customer, whose level prices its lines; null is a guest. */
export const setCustomer = (
  customer: { id: string; name: string; levelId?: string | null } | null,
): PosCartAction => ({
  type: 'SET_CUSTOMER',
  customerId: customer?.id ?? null,
  customerName: customer?.name ?? null,
  customerLevelId: customer?.levelId ?? null,
});

export const EMPTY_CART: PosCartState = {
  items: [],
  customerId: null,
  customerName: null,
  customerLevelId: null,
  tableId: null,
  tableName: null,
  orderType: null,
  invoiceNo: '',
};

export type PosCartAction =
  | { type: 'ADD_LINE' | 'ADD_CUSTOM_ITEM' | 'SET_PPOB_LINE'; item: CartItem }
  | { type: 'REMOVE'; lineId: string }
  | { type: 'UPDATE_QTY'; lineId: string; qty: number }
  | { type: 'UPDATE_NOTE'; lineId: string; note: string }
  | { type: 'CLEAR' }
  | { type: 'SET_ORDER_TYPE'; orderType: OrderType | null }
  | {
      type: 'SET_CUSTOMER';
      customerId: string | null;
      customerName: string | null;
      customerLevelId: string | null;
    }
  /** Prices have arrived; a line that gets none keeps its own. */
  | { type: 'SET_PRICING'; pricingOf: (line: CartItem) => ProductPricing | undefined }
  | { type: 'SET_TABLE'; tableId: string | null; tableName: string | null }
  | { type: 'SET_INVOICE_NO'; invoiceNo: string; invoiceDay?: string }
  | { type: 'HYDRATE'; cart: PosCartState }
  | { type: 'NEW_TRANSACTION'; invoiceNo: string };

/** The price at which a line is shown, summed and sold: whole rupiah, never negative. */
export function sellingPrice({ price }: Pick<CartItem, 'price'>): number {
  return Math.max(0, roundRupiah(toNumber(price)));
}

/** Pieces are whole. What is no quantity (a fraction below one, no number) gives 0. */
function wholeQty(qty: number): number {
  return Math.min(Math.max(0, Math.trunc(toNumber(qty))), LARGEST_AMOUNT);
}

function reprice(line: CartItem, { orderType, customerLevelId }: PosCartState): CartItem {
  if (!line.pricing) return line;
  const price = resolveUnitPrice(line.pricing, { orderType, levelId: customerLevelId, qty: line.qty });
  return price === line.price ? line : { ...line, price };
}

const repriceAll = (cart: PosCartState): PosCartState => ({
  ...cart,
  items: cart.items.map((line) => reprice(line, cart)),
});

/** Only lines that came from the catalogue: what a customer was told when a bill was saved holds. */
function withPricing(line: CartItem, pricingOf: (line: CartItem) => ProductPricing | undefined): CartItem {
  const pricing = line.pricing && pricingOf(line);
  return pricing ? { ...line, pricing } : line;
}

function changeLine(cart: PosCartState, lineId: string, change: (line: CartItem) => CartItem): PosCartState {
  return { ...cart, items: cart.items.map((line) => (line.lineId === lineId ? change(line) : line)) };
}

/** A new line as the cart keeps it, whatever was typed. */
function toLine(item: CartItem): CartItem {
  return { ...item, price: sellingPrice(item), qty: Math.max(1, wholeQty(item.qty)) };
}

function addItem(cart: PosCartState, item: CartItem): PosCartState {
  const added = toLine(item);
  if (!cart.items.some((line) => line.lineId === item.lineId))
    return { ...cart, items: [...cart.items, added] };
  return changeLine(cart, item.lineId, (line) => ({ ...line, qty: wholeQty(line.qty + added.qty) }));
}

function updateQty(cart: PosCartState, lineId: string, qty: number): PosCartState {
  if (qty <= 0) return { ...cart, items: cart.items.filter((line) => line.lineId !== lineId) };
  const whole = wholeQty(qty);
  if (whole === 0) return cart;
  return changeLine(cart, lineId, (line) => (line.ppob ? line : reprice({ ...line, qty: whole }, cart)));
}

export function posCartReducer(cart: PosCartState, action: PosCartAction): PosCartState {
  switch (action.type) {
    case 'ADD_LINE': {
      const next = addItem(cart, action.item);
      return changeLine(next, action.item.lineId, (line) => reprice(line, next));
    }
    case 'ADD_CUSTOM_ITEM':
      return addItem(cart, action.item);
    case 'SET_PPOB_LINE':
      return { ...cart, items: [...cart.items.filter((line) => !line.ppob), toLine(action.item)] };
    case 'REMOVE':
      return { ...cart, items: cart.items.filter((line) => line.lineId !== action.lineId) };
    case 'UPDATE_QTY':
      return updateQty(cart, action.lineId, action.qty);
    case 'UPDATE_NOTE':
      return changeLine(cart, action.lineId, (line) => ({ ...line, note: action.note }));
    case 'CLEAR':
      return { ...cart, items: [] };
    case 'SET_ORDER_TYPE':
      return repriceAll({ ...cart, orderType: action.orderType });
    case 'SET_CUSTOMER': {
      const { customerId, customerName, customerLevelId } = action;
      return repriceAll({ ...cart, customerId, customerName, customerLevelId });
    }
    case 'SET_PRICING':
      return repriceAll({ ...cart, items: cart.items.map((line) => withPricing(line, action.pricingOf)) });
    case 'SET_TABLE':
      return { ...cart, tableId: action.tableId, tableName: action.tableName };
    case 'SET_INVOICE_NO':
      return { ...cart, invoiceNo: action.invoiceNo, invoiceDay: action.invoiceDay };
    case 'HYDRATE':
      return action.cart;
    case 'NEW_TRANSACTION':
      return { ...EMPTY_CART, invoiceNo: action.invoiceNo };
    default:
      return cart;
  }
}

export type SoldLine = Pick<CartItem, 'lineId' | 'qty'>;

/** What was rung up since these goods were sold or saved; that belongs to the next customer. */
export function addedSince(goods: readonly SoldLine[], now: readonly CartItem[] = []): CartItem[] {
  return now.flatMap((line) => {
    const before = goods.find(({ lineId }) => lineId === line.lineId)?.qty ?? 0;
    return line.qty > before ? [{ ...line, qty: line.qty - before }] : [];
  });
}
