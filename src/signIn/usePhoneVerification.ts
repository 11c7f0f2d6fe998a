import { useCallback, useEffect, useRef, useState } from 'react';
import { auth } from '#core/auth.ts';
import { useFailureText } from '#ui/useFailureText.ts';

const FRESH = {
  codeSent: false,
  verified: false,
  busy: false,
  code: '',
  /** Sent by a backend in development in place of a message. */
  devCode: undefined as string | undefined,
  error: '',
};

/** Proves with a code sent over WhatsApp that the number belongs to whoever registers. */
export function usePhoneVerification(phone: string) {
  const [required, setRequired] = useState(false);
  const [state, setState] = useState(FRESH);
  const [cooldown, setCooldown] = useState(0);
  const round = useRef(0);
  const failureText = useFailureText();

  /** Without an answer the backend still decides when the form is sent. */
  const askRequired = useCallback(() => {
    auth.registerOtpRequired().then(
      (answer) => setRequired(Boolean(answer.required)),
      () => {},
    );
  }, []);
  useEffect(askRequired, [askRequired]);

  useEffect(() => {
    if (cooldown <= 0) return;
    const timer = setTimeout(() => setCooldown(cooldown - 1), 1000);
    return () => clearTimeout(timer);
  }, [cooldown]);

  /** An answer that comes after the number was changed concerns another number, and changes nothing. */
  async function run(request: () => Promise<Partial<typeof FRESH>>, otherwise: string) {
    const own = round.current;
    const update = (change: Partial<typeof FRESH>) => {
      if (round.current === own) setState((before) => ({ ...before, ...change }));
    };
    update({ busy: true, error: '' });
    try {
      update({ ...(await request()), busy: false });
    } catch (failure) {
      update({ error: failureText(failure, otherwise), busy: false });
    }
  }

  return {
    ...state,
    required,
    askRequired,
    cooldown,
    setCode: (text: string) =>
      setState((before) => ({ ...before, code: text.replace(/\D/g, '').slice(0, 6) })),

    /** Goes on where the page was left. */
    resume: (known: Pick<typeof FRESH, 'codeSent' | 'verified'>) => setState({ ...FRESH, ...known }),

    /** Every change of the number begins anew. */
    reset() {
      round.current += 1;
      setState(FRESH);
    },

    send: () =>
      run(async () => {
        const answer = await auth.sendRegisterOtp(phone.trim());
        setCooldown(answer.cooldown ?? 60);
        return { codeSent: true, devCode: answer.devCode };
      }, 'Gagal kirim kode.'),

    verify: () =>
      run(async () => {
        const { verified } = await auth.verifyRegisterOtp(phone.trim(), state.code);
        return verified === true ? { verified } : { error: 'Kode salah, coba lagi.' };
      }, 'Kode salah, coba lagi.'),
  };
}

export type PhoneVerification = ReturnType<typeof usePhoneVerification>;
