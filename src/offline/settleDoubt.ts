import { InDoubt, NoAnswer } from '#core/api.ts';
import { chosenLang, type TextDictionary, translate } from '#core/lang.tsx';
import { isRefusal } from '#offline/failures.ts';
import type { Doubt } from '#offline/underKey.ts';
import { toast } from '#ui/overlays/toast.ts';

const TEXTS = {
  id: {
    sudahTercatat:
      'Isian yang tadi belum dijawab server ternyata sudah tercatat. Perubahan sesudahnya tidak dikirim: periksa catatannya.',
  },
  en: {
    sudahTercatat:
      'What got no answer before was recorded after all. The changes made since were not sent: check the record.',
  },
} satisfies TextDictionary;

/**
 * Finds out what came of a form's earlier save, which got no answer. Nothing when it was not carried out; else its
 * answer, after `revise` has brought the record what was changed since. Money has no such way: the user is told.
 */
export async function settle<Answer>(
  doubt: Doubt,
  revise?: (made: Answer) => Promise<unknown>,
): Promise<Doubt['made']> {
  const unlessRefused = (failure: unknown) => {
    if (isRefusal(failure)) return undefined;
    throw failure instanceof NoAnswer ? new InDoubt(failure) : failure;
  };
  doubt.made ??= await doubt.again().then((answer) => ({ answer }), unlessRefused);
  const { made } = doubt;
  const isRevised = made && revise && (await revise(made.answer as Answer).then(() => true, unlessRefused));
  if (made && !isRevised) toast.warning(translate(TEXTS, chosenLang(), 'sudahTercatat'));
  return made;
}
