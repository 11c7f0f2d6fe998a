import { Button } from '#ui/Button.tsx';

export default function Buttons() {
  return (
    <div className="flex flex-wrap items-center gap-3">
      <Button look="primary" icon="solar:add-circle-linear">
        Tambah produk
      </Button>
      <Button>Batal</Button>
      <Button look="ghost">Lihat semua</Button>
      <Button look="danger">Hapus</Button>
      <Button look="primary" busy>
        Menyimpan
      </Button>
      <Button look="primary" disabled>
        Simpan
      </Button>
      <Button small icon="solar:printer-linear">
        Cetak
      </Button>
    </div>
  );
}
