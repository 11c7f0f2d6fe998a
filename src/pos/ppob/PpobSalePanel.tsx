import { useQueryClient } from '@tanstack/react-query';
import { useMemo, useRef, useState } from 'react';
import { cn } from '#core/cn.ts';
import { formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { POS_KEYS } from '#pos/posApi.ts';
import { PpobConfirmations } from '#pos/ppob/PpobConfirmations.tsx';
import { PpobTile } from '#pos/ppob/PpobTile.tsx';
import { categoryMeta, destinationFrom, sortCategories } from '#pos/ppob/ppobProducts.ts';
import { type PpobPickOptions, usePpobPick } from '#pos/ppob/usePpobPick.ts';
import { detectOperatorKeys, operatorMatches } from '#ppob/operators.ts';
import type { PpobPosProduct } from '#ppob/ppobStore.ts';
import { Badge } from '#ui/Badge.tsx';
import { ChipScroller } from '#ui/ChipScroller.tsx';
import { EmptyState } from '#ui/EmptyState.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { Icon } from '#ui/Icon.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { toast } from '#ui/overlays/toast.ts';
import { useBackClose } from '#ui/overlays/useBackClose.ts';

const ServiceCreditTopupModal = lazyPart(
  async () => (await import('#ppob/ServiceCreditTopupModal.tsx')).ServiceCreditTopupModal,
);

const TEXTS = {
  id: {
    token: 'Token',
    beliToken: 'Beli Token',
    tokenInfo:
      'Token dipotong seharga modal saat PPOB terkirim. Uang dari pelanggan masuk kas seperti penjualan biasa.',
    semua: 'Semua',
    belumAda: 'Belum ada produk PPOB yang dijual toko ini.',
    aturProduk: 'Atur produk PPOB',
    kosongKategori: 'Belum ada produk di kategori ini.',
    isiNomorDulu: 'Isi nomor tujuan dulu',
    nomorBelumLengkap: 'Nomor tujuan belum lengkap',
    tokenKurang: 'Token toko tidak cukup untuk produk ini. Minta owner beli token dulu.',
    terdeteksi: 'Terdeteksi {op}',
  },
  en: {
    beliToken: 'Buy Token',
    tokenInfo:
      "Token is deducted at cost when the PPOB is sent. The customer's money goes to the cash account like any sale.",
    semua: 'All',
    belumAda: "This store isn't selling any PPOB products yet.",
    aturProduk: 'Manage PPOB products',
    kosongKategori: 'No products in this category yet.',
    isiNomorDulu: 'Enter the destination number first',
    nomorBelumLengkap: 'Destination number is incomplete',
    tokenKurang: 'Not enough store token for this product. Ask the owner to buy more.',
    terdeteksi: 'Detected {op}',
  },
} satisfies TextDictionary;

const EVERY_OPERATOR = '*';
const TOKEN_AMOUNTS = [100_000, 250_000, 500_000, 1_000_000];

const categoryOf = (product: PpobPosProduct) => product.category || 'LAINNYA';
const operatorOf = (product: PpobPosProduct) => product.operator || 'Lainnya';

interface PpobSalePanelProps extends PpobPickOptions {
  rows: PpobPosProduct[];
  tokenBalance: number;
  /** Whether the user may buy tokens for the store. */
  canTopup: boolean;
  /** Back to the goods. */
  onBack: () => void;
}

/** Where the cashier sells airtime, electricity and the like: a number, then a product. */
export function PpobSalePanel(props: PpobSalePanelProps) {
  const { rows, tokenBalance, canTopup, cartLine, onAdd } = props;
  const t = useT(TEXTS);
  useBackClose(true, props.onBack, { isPane: true });
  const field = useRef<HTMLInputElement>(null);
  const pick = usePpobPick({ cartLine, onAdd });
  const [chosenCategory, setChosenCategory] = useState<string>();
  const [typed, setTyped] = useState('');
  const [choice, setChoice] = useState<{ operator: string; detected: string }>();

  // The next customer has another number.
  const [hadLine, setHadLine] = useState(cartLine !== null);
  if (hadLine !== (cartLine !== null)) {
    setHadLine(!hadLine);
    if (hadLine) setTyped('');
  }

  const categories = useMemo(() => sortCategories([...new Set(rows.map(categoryOf))]), [rows]);
  const category = categories.find((one) => one === chosenCategory) ?? categories[0] ?? '';
  const meta = categoryMeta(category);
  const inCategory = rows.filter((product) => categoryOf(product) === category);
  const operators = [...new Set(inCategory.map(operatorOf))].sort();
  const keys = meta.phone ? detectOperatorKeys(typed) : [];
  const detected = operators.filter((operator) => operatorMatches(operator, keys));

  // A choice holds for the kind of number it was made for; another one is looked up anew.
  const isChosen = choice?.detected === keys.join();
  const chosenOperators = choice?.operator === EVERY_OPERATOR ? operators : [choice?.operator];
  const shownOperators = isChosen ? chosenOperators : detected.length ? detected : operators;
  const isFiltered = isChosen ? choice.operator !== EVERY_OPERATOR : detected.length > 0;
  const listed = inCategory
    .filter((product) => shownOperators.includes(operatorOf(product)))
    .sort((a, b) => a.price - b.price);

  function chooseCategory(next: string) {
    setChosenCategory(next);
    setChoice(undefined);
    // A phone number is no meter number, but would be taken for one.
    if (next !== category && !(meta.phone && categoryMeta(next).phone)) setTyped('');
  }

  function choose(product: PpobPosProduct) {
    const destination = destinationFrom(typed, meta);
    if (!destination) {
      toast.error(t(typed.trim() ? 'nomorBelumLengkap' : 'isiNomorDulu'));
      field.current!.focus();
    } else if (!product.tokenOk) toast.error(t('tokenKurang'));
    else void pick.pick({ product, destination, category });
  }

  if (rows.length === 0) {
    return (
      <EmptyState title={t('belumAda')} action={{ label: t('aturProduk'), href: '/ppob' }} illus="empty" />
    );
  }
  return (
    <div className="flex flex-col gap-3">
      <TokenButton balance={tokenBalance} canTopup={canTopup} />
      <div className="-mx-3">
        <ChipScroller
          choices={categories.map((id) => ({ id, name: categoryMeta(id).label }))}
          selected={category}
          onSelect={chooseCategory}
        />
      </div>
      <div>
        <label htmlFor="pos-ppob-dest" className="mb-1.5 block text-small font-medium text-ink-soft">
          {meta.destLabel}
        </label>
        <div className="relative">
          <input
            ref={field}
            id="pos-ppob-dest"
            type="text"
            inputMode={meta.phone ? 'tel' : 'numeric'}
            autoComplete="off"
            placeholder={meta.placeholder}
            value={typed}
            onChange={(event) => {
              setTyped(event.target.value);
              pick.drop();
            }}
            className={cn(inputClass, 'h-13 font-mono text-title placeholder:font-normal md:text-title')}
          />
          {detected.length > 0 && (
            <span className="absolute right-0 bottom-full mb-1 flex">
              <Badge variant="success" label={t('terdeteksi', { op: detected.join(' / ') })} />
            </span>
          )}
        </div>
      </div>
      {operators.length > 1 && (
        <div className="-mx-3">
          <ChipScroller
            variant="outline"
            choices={[EVERY_OPERATOR, ...operators].map((id) => ({
              id,
              name: id === EVERY_OPERATOR ? t('semua') : id,
            }))}
            selected={isFiltered ? (shownOperators.length === 1 ? shownOperators[0]! : '') : EVERY_OPERATOR}
            onSelect={(operator) => setChoice({ operator, detected: keys.join() })}
          />
        </div>
      )}
      {listed.length === 0 ? (
        <p className="py-8 text-center text-ink-soft">{t('kosongKategori')}</p>
      ) : (
        <div className="grid grid-cols-2 gap-3 lg:grid-cols-3 xl:grid-cols-4">
          {listed.map((product) => (
            <PpobTile
              key={product.id}
              product={product}
              showOperator={!isFiltered || shownOperators.length > 1}
              destination={cartLine?.ppob?.productId === product.id ? cartLine.ppob.destination : undefined}
              checkedId={pick.checkedId}
              onPick={choose}
            />
          ))}
        </div>
      )}
      <PpobConfirmations pick={pick} />
    </div>
  );
}

/** The store's tokens; who may buy some does it here. */
function TokenButton({ balance, canTopup }: { balance: number; canTopup: boolean }) {
  const t = useT(TEXTS);
  const queryClient = useQueryClient();
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <button
        type="button"
        title={t('tokenInfo')}
        disabled={!canTopup}
        onClick={() => setOpen(true)}
        className="flex h-11 items-center gap-2 rounded-control border border-line bg-surface px-3 enabled:hover:bg-surface-muted"
      >
        <Icon name="solar:wallet-money-linear" className="text-ink-soft" />
        <span className="text-ink-soft">{t('token')}</span>
        <strong className="numeric">{formatRupiahTight(balance)}</strong>
        {canTopup && <Badge variant="info" label={t('beliToken')} className="ml-auto" />}
      </button>
      {isOpen && (
        <ServiceCreditTopupModal
          nominals={TOKEN_AMOUNTS}
          defaultAmount={TOKEN_AMOUNTS[0]}
          min={TOKEN_AMOUNTS[0]}
          onClose={() => {
            setOpen(false);
            void queryClient.invalidateQueries({ queryKey: POS_KEYS.ppobCatalog });
          }}
        />
      )}
    </>
  );
}
