/** What the brand panel beside every sign-in form says. */
export const SIGN_IN_FRAME_TEXTS = {
  id: {
    kembaliBeranda: 'Kembali ke beranda',
    heroJudul: 'Kelola toko Anda\nlebih cerdas',
    heroDeskripsi:
      'Admin panel & POS terintegrasi untuk toko modern. Multi-outlet, multi-staff, satu dashboard.',
    fitur1: 'Point of Sale real-time',
    fitur2: 'Laporan penjualan otomatis',
    fitur3: 'Manajemen stok multi-outlet',
    fitur4: 'Role & permission dinamis per staff',
  },
  en: {
    kembaliBeranda: 'Back to home',
    heroJudul: 'Manage your store\nmore smartly',
    heroDeskripsi:
      'Integrated admin panel & POS for modern stores. Multi-outlet, multi-staff, one dashboard.',
    fitur1: 'Real-time Point of Sale',
    fitur2: 'Automatic sales reports',
    fitur3: 'Multi-outlet stock management',
    fitur4: 'Dynamic roles & permissions per staff',
  },
};

export const LOGIN_TEXTS = {
  id: {
    loginGagal: 'Login gagal',
    heading: 'Masuk ke akun Anda',
    belumPunyaAkun: 'Belum punya akun?',
    daftarGratis: 'Daftar gratis',
    lupaPassword: 'Lupa password?',
    ingatSaya: 'Ingat saya selama 30 hari',
    memverifikasi: 'Memverifikasi…',
    masuk: 'Masuk',
    atauMasukDengan: 'atau masuk dengan',
    masukDenganGoogle: 'Masuk dengan Google',
    tambahAkun: 'Tambah akun lain',
    tambahAkunSub: 'Masuk ke akun lain. Sesi sekarang tetap aktif.',
    batalKembali: '← Kembali ke dashboard',
    tampilkanPassword: 'Tampilkan password',
  },
  en: {
    loginGagal: 'Login failed',
    heading: 'Sign in to your account',
    belumPunyaAkun: "Don't have an account?",
    daftarGratis: 'Register for free',
    lupaPassword: 'Forgot password?',
    ingatSaya: 'Remember me for 30 days',
    memverifikasi: 'Verifying…',
    masuk: 'Sign In',
    atauMasukDengan: 'or sign in with',
    masukDenganGoogle: 'Sign in with Google',
    tambahAkun: 'Add another account',
    tambahAkunSub: 'Sign in to another account. Your current session stays active.',
    batalKembali: '← Back to dashboard',
    tampilkanPassword: 'Show password',
  },
};
