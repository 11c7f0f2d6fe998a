import type { Page } from 'playwright-core';

/** Presses a button by its name; where phones and wide windows each have one, that which can be seen. */
export const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).first().click();

export const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
