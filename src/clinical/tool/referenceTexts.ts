import { api } from '#/core/server/api';
import { asRecord, maybeText } from '#/core/state/json';
import { storedCache } from '#/core/state/storedCache';
import { HOUR } from '#/core/time/durations';

const HEADINGS: ReadonlyMap<string, string> = new Map([
  ['Formula', '公式'],
  ['When to use', '适用场景'],
  ['Interpretation', '结果判读'],
  ['References', '参考文献'],
  ['Disclaimer', '免责声明'],
  ['Steps', '步骤'],
  ['Pearls', '要点'],
  ['Pitfalls', '常见误区'],
  ['Evidence', '证据'],
  ['Notes', '备注'],
]);

/** The document without its title, page attributes and list of inputs, which only the site's page needs. */
export function cleanDoc(md: string): string {
  const kept: string[] = [];
  let titled = false;
  let skipping = false;
  for (const line of md.replaceAll('\r', '').split('\n')) {
    if (!titled && /^#\s/.test(line)) {
      titled = true;
      continue;
    }
    if (/^-\s+(?:HTML|Markdown|Brand|Audience):/i.test(line)) continue;
    const [, marks, text = ''] = /^(#{2,})\s+(.*)$/.exec(line) ?? [];
    if (marks) {
      const heading = text.trim();
      skipping = heading.toLowerCase() === 'inputs';
      if (!skipping) kept.push(`${marks} ${HEADINGS.get(heading) ?? text}`);
    } else if (!skipping) kept.push(line);
  }
  return kept
    .join('\n')
    .replace(/\n{3,}/g, '\n\n')
    .trim();
}

const documents = storedCache({
  prefix: 'qv.doc.',
  maxAge: 72 * HOUR,
  read(json) {
    const md = maybeText(asRecord(json).md);
    return md === undefined ? null : { md };
  },
});

/**
 * The explanatory document of a tool or scene. A stored text that is no longer fresh goes to `onCached` at once and
 * is then fetched anew. Rejects when that fails.
 */
export async function loadDoc(kind: 'tool' | 'scene', key: string, onCached?: (md: string) => void): Promise<string> {
  const fetchDoc = async () => ({ md: cleanDoc(await (kind === 'tool' ? api.toolMd(key) : api.sceneMd(key))) });
  return (await documents.load(`${kind}.${key}`, fetchDoc, stale => onCached?.(stale.md))).md;
}
