import { CodeBlock } from '#site/apiDocs/CodeBlock.tsx';

const ENVELOPE = { success: true, statusCode: 200, message: 'Success' };
const PAGES = { total: 42, limit: 20, currentPage: 1, totalPages: 3 };
const REFUSAL = { success: false, statusCode: 400, message: 'Validation failed', error: '/* ... */' };

const MEANINGS = [
  [400, 'Bad Request: invalid input or validation failed'],
  [401, 'Unauthorized: missing or invalid token'],
  [403, 'Forbidden: insufficient permissions'],
  [404, "Not Found: resource doesn't exist"],
  [409, 'Conflict: duplicate data'],
  [429, 'Too Many Requests: rate limited'],
  [500, 'Internal Server Error'],
] as const;

/** What holds for every endpoint. */
export function DocsOverview({ version }: { version: string }) {
  return (
    <>
      <h2 className="text-hero">Kalvoro POS API {version}</h2>
      <p className="mt-1 text-ink-soft">
        Select environment and set your token in the top bar, then use <strong>Try It</strong> on any endpoint
        to send live requests.
      </p>
      <section id="overview" className="mt-8 scroll-mt-4 max-md:scroll-mt-20">
        <h3 className="text-title">Response Format</h3>
        <p className="mt-2">
          <strong>All responses</strong> are wrapped in a standard envelope. Check <code>success</code> to
          determine if the request was successful.
        </p>
        <div className="mt-4 grid gap-4 xl:grid-cols-2">
          <div>
            <p className="mb-2 text-small font-medium text-ink-soft">Standard response:</p>
            <CodeBlock json={{ ...ENVELOPE, data: '/* ... */' }} />
          </div>
          <div>
            <p className="mb-2 text-small font-medium text-ink-soft">Paginated response:</p>
            <CodeBlock json={{ ...ENVELOPE, ...PAGES, data: '/* [...] */' }} />
          </div>
        </div>
      </section>
      <section id="errors" className="mt-8 scroll-mt-4 max-md:scroll-mt-20">
        <h3 className="mb-2 text-title">Error Handling</h3>
        <CodeBlock json={REFUSAL} />
        <table className="mt-4 w-full text-left">
          <thead className="text-small text-ink-soft">
            <tr>
              <th className="w-20 py-2 font-semibold">Code</th>
              <th className="py-2 font-semibold">Meaning</th>
            </tr>
          </thead>
          <tbody className="divide-y divide-line border-t border-line">
            {MEANINGS.map(([code, meaning]) => (
              <tr key={code}>
                <td className="numeric py-2 font-semibold">{code}</td>
                <td className="py-2">{meaning}</td>
              </tr>
            ))}
          </tbody>
        </table>
      </section>
    </>
  );
}
