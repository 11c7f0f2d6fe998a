import { useQuery } from '@tanstack/react-query';
import { type ReactNode, useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { CustomerAvatar } from '#customers/CustomerAvatar.tsx';
import { customerColor } from '#customers/customerColor.ts';
import { CUSTOMERS_KEY, customerSearch, customersApi } from '#customers/customers.ts';
import type { CustomerChat } from '#online/chat/useCustomerChat.ts';
import { SearchBox } from '#ui/lists/SearchBox.tsx';
import { useTypingPause } from '#ui/lists/useTypingPause.ts';
import { Modal } from '#ui/overlays/Modal.tsx';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    judul: 'Chat Pelanggan',
    cari: 'Cari nama atau nomor telepon…',
    membuka: 'Membuka chat…',
    ketik: 'Ketik minimal 2 huruf nama atau nomor telepon pelanggan.',
    mencari: 'Mencari…',
    tidakAda: 'Tidak ada pelanggan cocok',
    cobaLain: 'Coba kata lain, atau tambahkan pelanggannya dulu di menu Pelanggan.',
    gagal: 'Pencarian gagal. Coba lagi.',
    sudahAda: 'Sudah ada percakapan',
  },
  en: {
    judul: 'Chat a Customer',
    cari: 'Search by name or phone…',
    membuka: 'Opening chat…',
    ketik: "Type at least 2 letters of the customer's name or phone number.",
    mencari: 'Searching…',
    tidakAda: 'No matching customer',
    cobaLain: 'Try another term, or add the customer under Customers first.',
    gagal: 'Search failed. Try again.',
    sudahAda: 'Existing conversation',
  },
} satisfies TextDictionary;

const FEWEST_LETTERS = 2;

interface CustomerPickerProps {
  chat: Pick<CustomerChat, 'conversations' | 'isCreating'>;
  onPicked: (customerId: string) => void;
  onClose: () => void;
}

/** Finds the customer whom the store wants to write to. */
export function CustomerPicker({ chat, onPicked, onClose }: CustomerPickerProps) {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const [text, setText] = useState('');
  const [term] = useTypingPause(text.trim(), 250);
  const isAsked = term.length >= FEWEST_LETTERS;
  const found = useQuery({
    queryKey: [...CUSTOMERS_KEY, 'chat-picker', term],
    queryFn: () => customersApi.list({ search: customerSearch(term), pageSize: 8 }),
    enabled: isAsked,
  });

  function results() {
    if (chat.isCreating) return <Note>{t('membuka')}</Note>;
    if (!isAsked) return <Note>{t('ketik')}</Note>;
    if (found.isLoading) return <Note>{t('mencari')}</Note>;
    if (found.error) return <Note>{failureText(found.error, t('gagal'))}</Note>;
    if (!found.data?.data?.length)
      return (
        <Note>
          <span className="block font-semibold text-ink">{t('tidakAda')}</span>
          {t('cobaLain')}
        </Note>
      );
    return (
      <ul className="divide-y divide-line">
        {found.data.data.map((customer) => (
          <li key={customer.id}>
            <button
              type="button"
              onClick={() => onPicked(customer.id)}
              className="flex w-full items-center gap-3 px-1 py-2.5 text-left hover:bg-surface-muted"
            >
              <CustomerAvatar customer={customer} colorFor={customerColor} />
              <span className="min-w-0 flex-1">
                <span className="block truncate text-body font-semibold">{customer.name}</span>
                <span className="numeric block truncate text-small text-ink-soft">
                  {[customer.phone, customer.memberNo].filter(Boolean).join(' · ') || '–'}
                </span>
              </span>
              {chat.conversations.some(({ customerId }) => customerId === customer.id) && (
                <span className="shrink-0 text-caption text-ink-soft">{t('sudahAda')}</span>
              )}
            </button>
          </li>
        ))}
      </ul>
    );
  }

  return (
    <Modal isOpen onClose={onClose} title={t('judul')}>
      <SearchBox autoFocus value={text} onChange={setText} placeholder={t('cari')} />
      <div className="mt-3 h-80 overflow-y-auto overscroll-contain">{results()}</div>
    </Modal>
  );
}

function Note({ children }: { children: ReactNode }) {
  return <p className="px-4 py-10 text-center text-body text-ink-soft">{children}</p>;
}
