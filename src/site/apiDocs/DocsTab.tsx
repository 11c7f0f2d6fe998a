import { ApiDocParamsTable } from '#site/apiDocs/ApiDocParamsTable.tsx';
import { type ApiDocEndpoint, isParams } from '#site/apiDocs/apiDocs.ts';
import { CodeBlock } from '#site/apiDocs/CodeBlock.tsx';
import { docTextHtml } from '#site/apiDocs/docsHtml.ts';
import { Markup } from '#site/apiDocs/Markup.tsx';

export function DocsTab({ endpoint: { tabs = [] } }: { endpoint: ApiDocEndpoint }) {
  if (tabs.length === 0) return <p className="text-ink-soft">No additional documentation</p>;
  return (
    <div className="flex flex-col gap-4">
      {tabs.map((tab) => (
        <section key={tab.name}>
          <h4 className="mb-2 font-semibold">
            <Markup html={docTextHtml(tab.label || tab.name)} />
          </h4>
          {isParams(tab) ? <ApiDocParamsTable table={tab} /> : <CodeBlock json={tab.body ?? null} />}
        </section>
      ))}
    </div>
  );
}
