import { apiFetch, apiSend } from '#core/api.ts';

/** The store's one linked spreadsheet, which products and customers share. */
export interface SheetLinkInfo {
  /** The address that the sheet must be shared with. */
  serviceAccountEmail: string;
  connected: boolean;
  sheetId: string | null;
  sheetUrl: string | null;
}

const PATH = '/products/google-sheet';

export const linkedSheetApi = {
  info: () => apiFetch<SheetLinkInfo>(`${PATH}/info`),
  link: (url: string) =>
    apiSend<{ sheetId: string; sheetUrl: string; title?: string }>('POST', `${PATH}/link`, { url }),
  unlink: () => apiSend('POST', `${PATH}/unlink`),
};
