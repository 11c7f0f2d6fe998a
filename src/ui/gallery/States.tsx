import { useState } from 'react';
import { EmptyState } from '#ui/EmptyState.tsx';
import { ErrorState } from '#ui/ErrorState.tsx';
import { Illustration } from '#ui/Illustration.tsx';
import { Loaded } from '#ui/Loaded.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';

export default function States() {
  const [product, setProduct] = useState<string>();
  const query = { data: product, error: !product, refetch: () => setProduct('Kopi susu') };
  return (
    <div className="grid gap-6 md:grid-cols-2">
      <EmptyState
        title="Belum ada produk"
        description="Tambahkan barang yang Anda jual, lalu mulai berjualan di kasir."
        action={{ label: 'Tambah produk', onClick: () => {} }}
      />
      <EmptyState title="Tidak ada hasil" illus="search" action={{ label: 'Masuk', href: '/login' }} />
      <Loaded query={query} failed="Gagal memuat produk">
        {(name) => <p>{name}</p>}
      </Loaded>
      <ErrorState />
      <LoadingState />
      <div className="flex flex-wrap items-start gap-6 text-accent">
        <Illustration name="success" />
        <Illustration name="building" />
        <Illustration name="building" className="w-20 text-ink-soft" />
      </div>
    </div>
  );
}
