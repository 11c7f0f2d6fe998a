/** Behind the initials of a product without a picture. */
export const PRODUCT_COLOR = '#E5F7E6';

export const initialsOf = (name: string) => (name.slice(0, 2) || '?').toUpperCase();
