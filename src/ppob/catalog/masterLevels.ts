import { ppobCatalogApi } from '#ppob/catalog/ppobCatalog.ts';

interface MasterLevel {
  /** What operators call one of it. */
  noun: string;
  example: string;
  /** What goes with it when it is deleted, and what keeps it. */
  removal: string;
  api: {
    create: (name: string, parentId?: string) => Promise<unknown>;
    rename: (id: string, name: string) => Promise<unknown>;
    remove: (id: string) => Promise<unknown>;
  };
}

/** The groups of the catalogue, from the top. */
export const MASTER_LEVELS: MasterLevel[] = [
  {
    noun: 'Group',
    example: 'mis. PULSA',
    removal:
      'Subgroup (dan Sub-subgroup) di dalamnya juga ikut terhapus. Ditolak otomatis kalau masih ada produk katalog PPOB yang memakai Group ini.',
    api: ppobCatalogApi.categories,
  },
  {
    noun: 'Subgroup',
    example: 'mis. TELKOMSEL',
    removal:
      'Sub-subgroup di dalamnya juga ikut terhapus. Ditolak otomatis kalau masih ada produk katalog PPOB yang memakainya.',
    api: ppobCatalogApi.operators,
  },
  {
    noun: 'Sub-subgroup',
    example: 'mis. EMONEY BNI',
    removal: 'Ditolak otomatis kalau masih ada produk katalog PPOB yang memakainya.',
    api: ppobCatalogApi.subOperators,
  },
];

export interface MasterGroup {
  id: string;
  name: string;
  level: number;
  /** How many stand below it. */
  count: number;
  children: MasterGroup[];
}

/** What is to be typed: another name, or a new group below its parent. */
export interface AskedGroup {
  level: number;
  group?: MasterGroup;
  parent?: MasterGroup;
}
