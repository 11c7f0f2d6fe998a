import { useBrand } from '#core/brand.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { useAiChatActivation } from '#online/aiChat/useAiChatActivation.ts';
import { Badge } from '#ui/Badge.tsx';
import { Button } from '#ui/Button.tsx';
import { ErrorBox } from '#ui/ErrorBox.tsx';
import { Icon } from '#ui/Icon.tsx';
import { usePageTitle } from '#ui/usePageTitle.ts';

const TEXTS = {
  id: {
    produkMitra: 'Produk Mitra',
    tagline:
      'Asisten WhatsApp yang membalas chat customer otomatis pakai AI. Dengan ambil-alih oleh agen kapan saja.',
    pengantar:
      'Kal AI Chat adalah layanan independen dari mitra kami. Hubungkan nomor WhatsApp bisnis Anda, lalu AI akan menyapa, menjawab pertanyaan produk, dan menindaklanjuti calon pembeli 24 jam. Bila percakapan butuh sentuhan manusia, agen Anda bisa langsung mengambil alih.',
    m1_title: 'Balas chat 24/7 otomatis',
    m1_text: 'AI menjawab pertanyaan customer kapan pun, tanpa harus standby manual.',
    m2_title: 'Ambil-alih oleh agen',
    m2_text: 'Agen bisa masuk ke percakapan mana pun kapan saja. AI mundur otomatis.',
    m3_title: 'Naikkan konversi penjualan',
    m3_text: 'Respon instan + follow-up rapi membuat lebih banyak chat berubah jadi order.',
    m4_title: 'Pasang dalam hitungan menit',
    m4_text: 'Cukup scan QR WhatsApp. Tanpa setup teknis yang rumit.',
    gagal: 'Gagal membuka Kal AI Chat. Coba lagi sebentar.',
    coba: 'Coba Gratis',
    menyiapkan: 'Menyiapkan...',
    catatan:
      'Kal AI Chat adalah produk dari mitra independen, bukan fitur bawaan {brand}. Dengan melanjutkan, Anda akan diarahkan ke situs mitra dan akun dibuat otomatis dari data toko Anda.',
  },
  en: {
    produkMitra: 'Partner Product',
    tagline:
      'A WhatsApp assistant that answers customer chats automatically with AI. Your agents can take over anytime.',
    pengantar:
      'Kal AI Chat is an independent service of our partner. Connect your business WhatsApp number, and AI greets, answers product questions and follows up on prospects 24 hours a day. When a conversation needs a human touch, your agents can take over right away.',
    m1_title: 'Automatic replies 24/7',
    m1_text: 'AI answers customer questions at any time, without anyone standing by.',
    m2_title: 'Takeover by agents',
    m2_text: 'Agents can join any conversation at any time. AI steps back by itself.',
    m3_title: 'More chats become sales',
    m3_text: 'Instant answers and tidy follow-ups turn more chats into orders.',
    m4_title: 'Set up within minutes',
    m4_text: 'Just scan the WhatsApp QR code. No complicated technical setup.',
    gagal: 'Failed to open Kal AI Chat. Please try again shortly.',
    coba: 'Try for Free',
    menyiapkan: 'Preparing...',
    catatan:
      "Kal AI Chat is a product from an independent partner, not a built-in {brand} feature. By continuing, you'll be redirected to the partner site and an account is created automatically from your store data.",
  },
} satisfies TextDictionary;

/** Presents the service under the name that shops of this brand know it by. */
export default function AiChatPartnerPage() {
  const t = useT(TEXTS);
  const { brand } = useBrand();
  const activation = useAiChatActivation();
  usePageTitle('Kal AI Chat');
  return (
    <article className="mx-auto w-full max-w-3xl overflow-hidden rounded-card border border-line bg-surface shadow-card">
      <header className="bg-accent-soft p-5 md:p-8">
        <Badge variant="info" label={t('produkMitra')} className="bg-surface" />
        <h1 className="mt-3 flex items-center gap-2 text-hero">
          <Icon name="solar:bot-linear" className="size-8 text-accent" />
          Kal AI Chat
        </h1>
        <p className="mt-1 text-body text-ink-soft">{t('tagline')}</p>
      </header>
      <div className="flex flex-col gap-5 p-5 text-body md:p-8">
        <p>{t('pengantar')}</p>
        <ul className="grid gap-4 md:grid-cols-2">
          {['m1', 'm2', 'm3', 'm4'].map((benefit) => (
            <li key={benefit} className="flex gap-3">
              <Icon name="solar:check-circle-bold" className="text-success" />
              <span className="min-w-0">
                <span className="block font-semibold">{t(`${benefit}_title`)}</span>
                <span className="block text-small text-ink-soft">{t(`${benefit}_text`)}</span>
              </span>
            </li>
          ))}
        </ul>
        <ErrorBox message={activation.hasFailed ? t('gagal') : ''} />
        <Button
          look="primary"
          className="md:self-start"
          busy={activation.isRunning}
          onClick={() => void activation.start()}
        >
          {t(activation.isRunning ? 'menyiapkan' : 'coba')}
        </Button>
        <p className="text-caption text-ink-soft">{t('catatan', { brand: brand.name })}</p>
      </div>
    </article>
  );
}
