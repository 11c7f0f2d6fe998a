export const TOPBAR_TEXTS = {
  id: {
    logout: 'Keluar',
    addAccount: 'Tambah Akun',
    switchTo: 'Ganti ke akun ini',
    bahasaMenu: 'Bahasa: Indonesia',
    bantuan: 'Bantuan & Panduan',
    install: 'Install Aplikasi',
    sinkronBaruSaja: 'Data offline: tersinkron baru saja',
    sinkronMenit: 'Data offline: tersinkron {n} menit lalu',
    sinkronJam: 'Data offline: tersinkron {n} jam lalu',
    sinkronBelum: 'Data offline: belum pernah tersinkron',
    menuAkun: 'Menu akun',
  },
  en: {
    logout: 'Log out',
    addAccount: 'Add Account',
    switchTo: 'Switch to this account',
    bahasaMenu: 'Language: English',
    bantuan: 'Help & Guide',
    install: 'Install App',
    sinkronBaruSaja: 'Offline data: synced just now',
    sinkronMenit: 'Offline data: synced {n} min ago',
    sinkronJam: 'Offline data: synced {n}h ago',
    sinkronBelum: 'Offline data: never synced',
    menuAkun: 'Account menu',
  },
};

/** By the role in lower case. */
export const ROLE_LABELS: Record<'id' | 'en', Record<string, string | undefined>> = {
  id: {
    owner: 'Pemilik',
    platform_owner: 'Pemilik',
    admin: 'Admin',
    kasir: 'Kasir',
    staff: 'Staff',
    courier: 'Kurir',
  },
  en: {
    owner: 'Owner',
    platform_owner: 'Owner',
    admin: 'Admin',
    kasir: 'Cashier',
    staff: 'Staff',
    courier: 'Courier',
  },
};
