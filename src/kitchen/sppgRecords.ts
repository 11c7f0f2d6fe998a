// A kitchen of the free-meal programme. Its ingredients, purchases and menus stand apart from the shop's own.
// Quantities are decimals in the ingredient's unit, money is whole rupiah, and days are "YYYY-MM-DD".

export interface SppgIngredient {
  id: string;
  name: string;
  unit: string;
  stock: number;
  /** At this stock or below it the ingredient is low. */
  minStock: number;
  /** Of one unit, like the two below. */
  costPrice: number;
  kcalPerUnit: number | null;
  proteinPerUnit: number | null;
}

export type SppgIngredientInput = Omit<SppgIngredient, 'id'>;

export const isLow = ({ stock, minStock }: SppgIngredient) => stock <= minStock;

/** What one portion takes of an ingredient. */
export interface SppgMenuItem {
  bahanId: string;
  qtyPerPortion: number;
  unit: string;
  /** Filled in by the backend; missing for an ingredient that is gone. */
  bahan?: SppgIngredient | null;
}

export type SppgTargetGroup = 'SD' | 'SMP' | 'SMA' | 'UMUM';

export interface SppgMenu {
  id: string;
  name: string;
  description?: string | null;
  /** What one portion is called. */
  portionUnit: string;
  /** Whose needs a portion should meet; empty for nobody's. */
  targetGroup?: SppgTargetGroup | '' | null;
  items: SppgMenuItem[];
  /** Ingredients alone. */
  costPerPortion: number;
  kcalPerPortion: number;
  proteinPerPortion: number;
}

export type SppgMenuInput = Pick<SppgMenu, 'name' | 'portionUnit'> & {
  description: string;
  targetGroup: SppgTargetGroup | '';
  items: Omit<SppgMenuItem, 'bahan'>[];
};

/** A stored menu as its form begins with it. */
export const menuInputOf = (menu: SppgMenu): SppgMenuInput => ({
  name: menu.name,
  description: menu.description ?? '',
  portionUnit: menu.portionUnit,
  targetGroup: menu.targetGroup ?? '',
  items: menu.items.map(({ bahanId, qtyPerPortion, unit, bahan }) => ({
    bahanId,
    qtyPerPortion,
    // Recipes count in the ingredient's unit, also when that was renamed since.
    unit: bahan?.unit ?? unit,
  })),
});

/** A school, a health post or another place that receives meals. */
export interface SppgPoint {
  id: string;
  name: string;
  address?: string | null;
  /** The person in charge there. */
  pjName?: string | null;
  pjPhone?: string | null;
  recipients: number;
  /** When the kitchen delivers: one of DELIVERY_SESSIONS, or empty. */
  schedule?: string | null;
}

export type SppgPointInput = { [Field in keyof Omit<SppgPoint, 'id'>]-?: NonNullable<SppgPoint[Field]> };

export const DELIVERY_SESSIONS = ['08:00', '10:00', '08:00 & 10:00'];

/** A menu that is planned for a day. */
export interface SppgPlan {
  id: string;
  /** Its first ten characters are the day. */
  date: string;
  menuId: string;
  menu?: { name?: string; targetGroup?: string | null };
  targetPortions: number;
  notes?: string | null;
}

export interface SppgPlanInput {
  date: string;
  menuId: string;
  targetPortions: number;
  notes: string;
}

/** A cooked batch; its ingredients have left the stock. */
export interface SppgProduction {
  id: string;
  date: string;
  menuId: string;
  menu?: { name?: string; portionUnit?: string };
  portions: number;
  notes?: string | null;
  cookStartAt?: string | null;
  /** One for each ingredient that was used. */
  items: unknown[];
  totalCost: number;
  /** Only where a single production was asked for. */
  distributions?: SppgDistribution[];
}

export interface SppgProductionInput {
  menuId: string;
  portions: number;
  date: string;
  notes: string;
  cookStartAt?: string;
}

/** Portions of a batch for one point, and their handover. */
export interface SppgDistribution {
  id: string;
  productionId: string;
  titikId: string;
  titik?: { name?: string; pjName?: string | null };
  production?: { menu?: { name?: string } };
  date: string;
  portions: number;
  /** "delivered" once handed over; anything else is still on its way. */
  status: string;
  receivedBy?: string | null;
  photoUrl?: string | null;
  /** Of the handover report. */
  bastNo?: string | null;
}

/** A day's food-safety check. */
export interface SppgQcLog {
  id: string;
  date: string;
  checkedBy?: string | null;
  cookStartAt?: string | null;
  consumeDeadlineAt?: string | null;
  temperatureOk: boolean;
  hygieneOk: boolean;
  physicalOk: boolean;
  sampleRetained: boolean;
  samplePhotoUrl?: string | null;
  notes?: string | null;
  production?: { menu?: { name?: string } } | null;
}

/** Whether the food may go out. The kept sample doesn't decide it. */
export const hasPassed = ({ temperatureOk, hygieneOk, physicalOk }: SppgQcLog) =>
  temperatureOk && hygieneOk && physicalOk;

export type SppgQcInput = Omit<SppgQcLog, 'id' | 'production'>;

interface SppgPurchaseLine {
  bahanId: string;
  qty: number;
  unit: string;
  /** Of one unit. */
  price: number;
  expiredAt?: string;
}

/** Ingredients that came in. */
export interface SppgPurchase {
  id: string;
  date: string;
  supplierName?: string | null;
  notes?: string | null;
  kasId?: string | null;
  items: (SppgPurchaseLine & { bahan?: { name?: string } })[];
  total: number;
}

export interface SppgPurchaseInput {
  supplierName: string;
  date: string;
  notes: string;
  /** The account that paid; none when the purchase is only written down. */
  kasId?: string;
  items: SppgPurchaseLine[];
}

/** What a portion may cost, and what it costs beside its ingredients. */
export interface SppgSettings {
  ceilingPerPortion: number;
  opsPerPortion: number;
  facilityPerPortion: number;
}

/** The kitchen's totals over all time. */
export interface SppgSummary {
  bahanCount: number;
  menuCount: number;
  productionCount: number;
  portionsTotal: number;
  costTotal: number;
  lowStockCount: number;
  lowStockItems: Pick<SppgIngredient, 'id' | 'name' | 'stock' | 'unit' | 'minStock'>[];
}

/** What was cooked and delivered in a span of days, and what it cost. */
export interface SppgCostReport {
  productionCount: number;
  portions: number;
  grandTotal: number;
  avgCostPerPortion: number;
  ceilingPerPortion: number;
  bahanCost: number;
  opsCost: number;
  facilityCost: number;
  deliveredPortions: number;
  titikServed: number;
}

export interface SppgShoppingItem {
  bahanId: string;
  name: string;
  qty: number;
  unit: string;
  stock: number | null;
  /** What has to be bought. */
  shortage: number;
  cost: number;
}

/** What the menu schedule of a span of days needs. */
export interface SppgShoppingPlan {
  items: SppgShoppingItem[];
  totalCost: number;
}
