import { useEffect, useMemo, useRef, useState } from 'react';
import type { ApiDocEndpoint } from '#site/apiDocs/apiDocs.ts';
import {
  forgetPayload,
  readPayload,
  readResponse,
  readToken,
  storePayload,
  storeResponse,
} from '#site/apiDocs/docsStorage.ts';
import { baseUrlOf, type Environment } from '#site/apiDocs/environment.ts';
import {
  exampleValues,
  fieldsFromJson,
  jsonFromFields,
  tryFormOf,
  type Values,
} from '#site/apiDocs/tryForm.ts';
import {
  type BodyMode,
  type LastResponse,
  sendTryRequest,
  type TryResponse,
  tryRequestOf,
} from '#site/apiDocs/tryRequest.ts';
import { useFlash } from '#site/apiDocs/useFlash.ts';

interface Options {
  endpoint: ApiDocEndpoint;
  environment: Environment;
  isOpen: boolean;
  onResponse: (response: LastResponse) => void;
}

/** The form of one endpoint, what was typed in it, and the answer to its last request. */
export function useTryIt({ endpoint, environment, isOpen, onResponse }: Options) {
  const { env } = environment;
  const { id, method, path } = endpoint;
  const form = useMemo(() => tryFormOf(endpoint), [endpoint]);
  const [values, setValues] = useState<Values>({});
  const [files, setFiles] = useState<Record<string, File>>({});
  const [mode, setMode] = useState<BodyMode>('fields');
  const [json, setJson] = useState('');
  const [isInvalid, setInvalid] = useState(false);
  const [isSending, setSending] = useState(false);
  const [answered, setAnswered] = useState<{ env: string; response: TryResponse }>();
  const [hint, showHint] = useFlash<{ text: string; isSaved: boolean }>(2000);
  const current = useRef(env);
  current.current = env;

  // What was not saved goes with the panel.
  useEffect(() => {
    if (isOpen) return;
    setValues({});
    setFiles({});
  }, [isOpen]);

  useEffect(() => {
    if (!isOpen) return;
    setValues((typed) => ({ ...typed, ...exampleValues(endpoint), ...readPayload(env, endpoint.id) }));
    const response = readResponse(env, endpoint.id);
    if (response) setAnswered({ env, response });
  }, [isOpen, env, endpoint]);

  function emptyAll() {
    setValues({});
    setFiles({});
    setJson('');
    forgetPayload(env, id);
    showHint({ text: 'Cleared', isSaved: false });
  }

  function resetToExample() {
    setValues(exampleValues(endpoint));
    setMode('fields');
    forgetPayload(env, id);
    showHint({ text: 'Reset to examples', isSaved: false });
  }

  function switchMode(next: BodyMode) {
    if (next === 'json') setJson(jsonFromFields(json, form.body, values));
    else if (mode === 'json') setValues(fieldsFromJson(json, form.body, values));
    setMode(next);
  }

  async function send() {
    if (isSending) return;
    setAnswered(undefined);
    storePayload(env, id, values);
    const input = { endpoint, form, values, files, mode, json };
    const request = tryRequestOf(input, baseUrlOf(environment), readToken(env));
    setInvalid(!request);
    if (!request) return;
    setSending(true);
    const response = await sendTryRequest(...request);
    const { statusCode, isOk, isError, elapsed, rawText: raw, accessToken } = response;
    setSending(false);
    storeResponse(env, id, response);
    if (env === current.current) setAnswered({ env, response });
    onResponse({ env, method, path, statusCode, isOk, isError, elapsed, raw, accessToken });
  }

  return {
    form,
    values,
    files,
    mode,
    json,
    isInvalid,
    isSending,
    response: answered?.env === env ? answered.response : undefined,
    hint,
    hasFields: form.pathParams.length + form.query.length + form.body.length > 0,
    setValue: (name: string, value: string) => setValues((typed) => ({ ...typed, [name]: value })),
    setFile: (name: string, file: File | undefined) =>
      setFiles(({ [name]: _old, ...others }) => (file ? { ...others, [name]: file } : others)),
    setJson,
    switchMode,
    emptyAll,
    resetToExample,
    save() {
      storePayload(env, id, values);
      showHint({ text: 'Saved!', isSaved: true });
    },
    loadPreset(body: unknown) {
      setJson(JSON.stringify(body, null, 2));
      setMode('json');
      showHint({ text: 'Preset loaded!', isSaved: true });
    },
    send,
  };
}

export type TryIt = ReturnType<typeof useTryIt>;
