import { Button } from '#ui/Button.tsx';
import { Icon } from '#ui/Icon.tsx';
import { IconButton } from '#ui/IconButton.tsx';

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
      <IconButton icon="solar:refresh-linear" label="Muat ulang" />
      <IconButton icon="solar:trash-bin-trash-linear" label="Buang" className="text-danger" />
      <Icon name="solar:check-circle-linear" label="Lunas" className="text-success" />
    </div>
  );
}
