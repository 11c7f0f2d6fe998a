import { useAuth } from '#core/session.ts';
import { receiptIssuer } from '#pos/receiptData.ts';
import { SaleResultPanel } from '#pos/SaleResultPanel.tsx';
import type { PosSaleResult } from '#pos/saleResult.ts';
import { useStoreSettings } from '#settings/useStoreSettings.ts';

interface SaleReceiptStepProps {
  result: PosSaleResult;
  onNewTransaction: () => void;
}

/** The receipt of the sale that has just been recorded, in the shop's own words. */
export function SaleReceiptStep({ result, onNewTransaction }: SaleReceiptStepProps) {
  const { user } = useAuth();
  const { settings, profile } = useStoreSettings();
  const issuer = receiptIssuer({ user, profile, settings });
  return (
    <SaleResultPanel
      data={result}
      cashierName={issuer.cashier ?? ''}
      footerText={issuer.footer}
      storeName={issuer.storeName}
      headerLines={issuer.headerLines ?? []}
      outletName={issuer.outletName}
      show={issuer.show}
      autoPrint={settings?.printAutomatic === true}
      onNewTransaction={onNewTransaction}
    />
  );
}
