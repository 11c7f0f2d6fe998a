import { type TextDictionary, useT } from '#core/lang.tsx';
import { useAuth } from '#core/session.ts';
import { isRole } from '#core/tokens.ts';
import { PosLink } from '#shell/PosLink.tsx';
import { buttonClass } from '#ui/buttonClass.ts';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = { id: { bukaPos: 'Buka POS' }, en: { bukaPos: 'Open POS' } } satisfies TextDictionary;

/** For everyone who may sell: the payment operators have no till. */
export function OpenPosButton() {
  const t = useT(TEXTS);
  if (isRole(useAuth().user?.role, 'kalpay_ops')) return null;
  return (
    <PosLink className={buttonClass('secondary', 'w-full text-accent')}>
      <Icon name="solar:calculator-bold-duotone" />
      {t('bukaPos')}
    </PosLink>
  );
}
