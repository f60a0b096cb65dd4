import { api } from '#/core/server/api';
import { asRecord, maybeText } from '#/core/state/json';
import { storedCache } from '#/core/state/storedCache';
import { HOUR } from '#/core/time/durations';

const CHINESE_HEADINGS: ReadonlyMap<string, string> = new Map([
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

/** Removes what only the site's page needs: the title, the page's attributes and the list of inputs. */
export function cleanDoc(md: string): string {
  const kept: string[] = [];
  let hasFoundTitle = false;
  let isInInputList = false;
  for (const line of md.replaceAll('\r', '').split('\n')) {
    const isTitle = !hasFoundTitle && /^#\s/.test(line);
    const isPageAttribute = /^-\s+(?:HTML|Markdown|Brand|Audience):/i.test(line);
    if (isTitle) hasFoundTitle = true;
    if (isTitle || isPageAttribute) continue;
    const [, marks, text = ''] = /^(#{2,})\s+(.*)$/.exec(line) ?? [];
    if (marks) {
      const heading = text.trim();
      isInInputList = heading.toLowerCase() === 'inputs';
      if (!isInInputList) kept.push(`${marks} ${CHINESE_HEADINGS.get(heading) ?? text}`);
    } else if (!isInInputList) kept.push(line);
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
 * Returns the explanatory document of a tool or workflow. `onCached` gets an outdated stored text at once, while the
 * document is fetched again. Rejects if fetching fails.
 */
export async function loadDoc(kind: 'tool' | 'scene', key: string, onCached?: (md: string) => void): Promise<string> {
  const fetchDoc = async () => ({ md: cleanDoc(await (kind === 'tool' ? api.toolMd(key) : api.sceneMd(key))) });
  return (await documents.load(`${kind}.${key}`, fetchDoc, outdated => onCached?.(outdated.md))).md;
}
