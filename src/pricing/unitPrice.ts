export type OrderType = 'dine_in' | 'take_away' | 'delivery';
