import { api } from '#/core/server/api';
import { storage } from '#/platform/storage';

const FRESH_MS = 72 * 3_600_000;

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

type StoredDoc = { at: number; md: string };

async function readStored(cacheKey: string): Promise<StoredDoc | null> {
  try {
    const stored = JSON.parse((await storage.get(cacheKey)) ?? 'null') as Partial<StoredDoc> | null;
    return typeof stored?.md === 'string' ? { at: Number(stored.at) || 0, md: stored.md } : null;
  } catch {
    return null;
  }
}

const loaded = new Map<string, string>();

/**
 * The explanatory document of a tool or scene. A stored text goes to `onCached` at once, however old; one that is
 * no longer fresh is then fetched anew. Rejects when that fails.
 */
export async function loadDoc(kind: 'tool' | 'scene', key: string, onCached?: (md: string) => void): Promise<string> {
  const cacheKey = `qv.doc.${kind}.${key}`;
  const known = loaded.get(cacheKey);
  if (known !== undefined) return known;

  const stored = await readStored(cacheKey);
  if (stored) {
    onCached?.(stored.md);
    if (Date.now() - stored.at < FRESH_MS) {
      loaded.set(cacheKey, stored.md);
      return stored.md;
    }
  }

  const md = cleanDoc(await (kind === 'tool' ? api.toolMd(key) : api.sceneMd(key)));
  loaded.set(cacheKey, md);
  storage.set(cacheKey, JSON.stringify({ at: Date.now(), md } satisfies StoredDoc)).catch(() => undefined);
  return md;
}
