import { useState } from 'react';
import { FREE_PLAN, WAYBILL_PLAN } from '#shipping/dropvex.ts';
import { DropvexPlanList } from '#shipping/integration/DropvexPlanList.tsx';
import { Button } from '#ui/Button.tsx';
import { type CardChoice, ChoiceCards } from '#ui/fields/ChoiceCards.tsx';
import { DialogButtons } from '#ui/overlays/DialogButtons.tsx';
import { Modal } from '#ui/overlays/Modal.tsx';

type Method = 'auto' | 'register' | 'manual';

interface DropvexConnectDialogProps {
  /** Where one registers by hand; without it there is no such choice. */
  registration?: string;
  /** Gets the code of the chosen plan. */
  onActivate: (plan: string) => void;
  /** The store has an account, and its key is asked for. */
  onHasAccount: () => void;
  onClose: () => void;
}

/** Asks how the store gets its account, and which plan it wants. */
export function DropvexConnectDialog({
  registration,
  onActivate,
  onHasAccount,
  onClose,
}: DropvexConnectDialogProps) {
  const [isChoosingPlan, setChoosingPlan] = useState(false);
  const [method, setMethod] = useState<Method>('auto');
  const [plan, setPlan] = useState(FREE_PLAN);

  function goOn() {
    if (method === 'auto') return setChoosingPlan(true);
    if (method === 'manual') return onHasAccount();
    window.open(registration, '_blank', 'noopener,noreferrer');
    onClose();
  }

  // Each step is a dialog of its own: a double tap on "Lanjut" must not activate.
  if (isChoosingPlan)
    return (
      <Modal
        key="plans"
        isOpen
        onClose={onClose}
        title="Paket Dropvex"
        footer={
          <div className="flex justify-between gap-3">
            <Button onClick={() => setChoosingPlan(false)}>← Kembali</Button>
            <Button look="primary" onClick={() => onActivate(plan)}>
              Lanjutkan
            </Button>
          </div>
        }
      >
        <DropvexPlanList value={plan} onChange={setPlan} />
      </Modal>
    );

  const methods: CardChoice<Method>[] = [
    {
      value: 'auto',
      title: 'Buatkan otomatis di sini',
      badge: 'Tercepat',
      description: `Akun Dropvex toko + API key dibuatkan otomatis (atas nama email admin) & disimpan aman. Cek ongkir + peta langsung aktif; buat resi butuh paket ${WAYBILL_PLAN}.`,
    },
    {
      value: 'manual',
      title: 'Sudah punya akun Dropvex?',
      description: 'Hubungkan manual dengan menempel API key dari dashboard Dropvex.',
    },
  ];
  if (registration)
    methods.splice(1, 0, {
      value: 'register',
      title: 'Daftar di web resmi Dropvex',
      description: `Buat akun & atur sendiri di ${new URL(registration).host} (pilih paket, dll), lalu kembali dan hubungkan pakai API key.`,
    });
  return (
    <Modal
      key="method"
      isOpen
      onClose={onClose}
      title="Hubungkan ke Dropvex"
      footer={
        <DialogButtons>
          <Button onClick={onClose}>Batal</Button>
          <Button look="primary" onClick={goOn}>
            Lanjut
          </Button>
        </DialogButtons>
      }
    >
      <p className="mb-4 text-body">
        Pilih cara menghubungkan toko Anda ke Dropvex untuk pengiriman & ongkir, lalu tekan Lanjut.
      </p>
      <ChoiceCards label="Cara menghubungkan" options={methods} value={method} onChange={setMethod} />
    </Modal>
  );
}
