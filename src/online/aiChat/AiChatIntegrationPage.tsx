import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { useBrand } from '#core/brand.ts';
import { buildSettings } from '#core/buildSettings.ts';
import { webAddress } from '#core/openLink.ts';
import { AiChatFeatures } from '#online/aiChat/AiChatFeatures.tsx';
import { AiChatPortal } from '#online/aiChat/AiChatPortal.tsx';
import { AiChatStatusCard } from '#online/aiChat/AiChatStatusCard.tsx';
import { useAiChatActivation } from '#online/aiChat/useAiChatActivation.ts';
import { getAichatStatus } from '#online/aiChat.ts';
import { ErrorBox } from '#ui/ErrorBox.tsx';
import { Icon } from '#ui/Icon.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { usePageTitle } from '#ui/usePageTitle.ts';

const AiChatActivationDialog = lazyPart(
  async () => (await import('#online/aiChat/AiChatActivationDialog.tsx')).AiChatActivationDialog,
);

/** The service that answers customers' chats: it is presented, or works here once the store is linked. */
export default function AiChatIntegrationPage() {
  const { brand } = useBrand();
  // Only asked for: coming back to the window must not turn the screen over.
  const status = useQuery({
    queryKey: ['aichat-status'],
    queryFn: getAichatStatus,
    gcTime: 0,
    staleTime: Number.POSITIVE_INFINITY,
  });
  const activation = useAiChatActivation();
  const [isDialogOpen, setDialogOpen] = useState(false);
  usePageTitle('AI Chat Assistant');
  const site = webAddress(buildSettings.aiChatUrl);
  // What an earlier check found may have changed.
  const known = status.isError ? undefined : status.data;

  if (status.data?.connected) return <AiChatPortal org={status.data.org} />;
  return (
    <div className="mx-auto flex w-full max-w-4xl flex-col gap-6">
      <header>
        <span className="flex size-12 items-center justify-center rounded-card bg-accent-soft text-accent">
          <Icon name="solar:chat-round-dots-linear" className="size-6" />
        </span>
        <p className="mt-4 flex flex-wrap items-center gap-2 text-small text-ink-soft">
          Integrasi · produk mitra
          {known && (
            <span className="flex items-center gap-1.5">
              <span aria-hidden className="size-2 rounded-full bg-ink-faint" />
              Belum aktif
            </span>
          )}
        </p>
        <h1 className="mt-1 text-hero text-balance">Chat pelanggan dibalas AI, 24 jam.</h1>
        <p className="mt-2 max-w-2xl text-body text-ink-soft">
          Replyza menyapa, menjawab pertanyaan produk, menangkap pesanan, dan menindaklanjuti calon pembeli
          lewat WhatsApp & sosial media tokomu. Kamu tinggal ambil alih saat butuh sentuhan manusia.
        </p>
      </header>
      <AiChatStatusCard
        status={known}
        isChecking={status.isFetching}
        onCheck={() => void status.refetch()}
        isActivating={activation.isRunning}
        onActivate={() => setDialogOpen(true)}
      />
      <ErrorBox message={activation.hasFailed ? 'Gagal membuka Replyza. Coba lagi sebentar.' : ''} />
      <AiChatFeatures />
      <footer className="text-small text-ink-soft">
        <p>
          Setelah aktif: sambungkan WhatsApp (scan QR) → isi info produk → AI mulai membalas. Replyza produk
          mitra independen (bukan fitur bawaan {brand.name}); akun & tagihan atas nama tokomu.
        </p>
        {site && (
          <a
            href={site}
            target="_blank"
            rel="noopener noreferrer"
            className="flex h-11 w-fit items-center gap-1 font-semibold text-accent"
          >
            Pelajari di {new URL(site).host}
            <Icon name="solar:arrow-right-up-linear" className="size-4" />
          </a>
        )}
      </footer>
      {isDialogOpen && (
        <AiChatActivationDialog
          onClose={() => setDialogOpen(false)}
          onActivate={(plan) => {
            setDialogOpen(false);
            void activation.start(plan);
          }}
        />
      )}
    </div>
  );
}
