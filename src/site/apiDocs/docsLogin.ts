interface LoginAnswer {
  accessToken?: string;
  data?: { accessToken?: string } | null;
  message?: string | string[];
}

/** Asks the environment itself for a token: another's would be good for nothing there. */
export async function askForToken(
  baseUrl: string,
  email: string,
  password: string,
): Promise<{ token?: string; message?: string }> {
  const answer = await fetch(`${baseUrl}/auth/login`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    credentials: 'omit',
    body: JSON.stringify({ email, password }),
  });
  const { data, accessToken, message } = (await answer.json()) as LoginAnswer;
  return { token: data?.accessToken ?? accessToken, message: message && String(message) };
}
