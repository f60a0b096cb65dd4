/*
 * Serves Markdown documents about calculators and workflows, and finds syndromes that fit a set of
 * signs. For the latter, the client first searches the terms by text, then posts the ids of the
 * chosen ones, and gets the syndromes ranked by how well their frequent signs agree. The
 * registries of the documents are imported when a request needs them.
 */
import { bodyOf, failure, json, text } from '../replies';
import { SYNDROMES, TERMS, type Term } from '../syndromes';
import type { Routes } from '../types';

/**
 * The keys are those of the clinical tools. A tool without an entry gets a document without the
 * section "Formula".
 */
const FORMULAS: Readonly<Record<string, string>> = {
  egfr: `eGFR = 142 × min(Scr/κ, 1)^α × max(Scr/κ, 1)^−1.200 × 0.9938^年龄（女性再 × 1.012）

| 性别 | κ（mg/dL） | α |
| --- | --- | --- |
| 女 | 0.7 | −0.241 |
| 男 | 0.9 | −0.302 |

## References
1. Inker LA, et al. N Engl J Med 2021;385:1737–1749.`,
};

const termOf = ({ id, zh, en }: Term) => ({ id, label: zh, name_zh: zh, name_en: en });
/**
 * An id without a term serves as its own label, so a gap in `TERMS` shows a code but breaks
 * nothing.
 */
const labelOf = (id: string) => TERMS.find(term => term.id === id)?.zh ?? id;
/**
 * Counts the different letters of `a` that occur anywhere in `b`, whatever their order: "矮小儿" and
 * "身材矮小矮小症" have two in common.
 */
const countCommonLetters = (a: string, b: string) => [...new Set(a)].filter(letter => b.includes(letter)).length;

/**
 * Fills either `items` or `suggestions`, never both. Similar terms are looked for only after the
 * exact search has found nothing.
 */
function searchTerms(query: string) {
  const q = query.trim().toLowerCase();
  if (!q) return { items: [], suggestions: [] };
  const items = TERMS.filter(({ id, zh, en, synonyms = '' }) =>
    `${id} ${zh} ${en} ${synonyms}`.toLowerCase().includes(q),
  );
  if (items.length > 0) return { items: items.map(termOf), suggestions: [] };
  // A query of a single letter can't reach two common letters, so it gets no suggestions.
  const similar = TERMS.filter(({ zh, synonyms = '' }) => countCommonLetters(q, zh + synonyms) >= 2);
  return { items: [], suggestions: similar.slice(0, 6).map(termOf) };
}

/**
 * The score is the share of matched signs among all signs that were chosen or are frequent. For
 * HP:0002650 and HP:0001083, Marfan syndrome matches 2 and misses 4, which gives 2 / (2 + 4) =
 * 0.33. Neurofibromatosis matches 1 and misses 3, which gives 1 / (2 + 3) = 0.2. A chosen sign
 * that is foreign to a syndrome thus lowers its score too.
 */
function matchSyndromes(ids: readonly string[]) {
  const results = SYNDROMES.flatMap(syndrome => {
    const matched = syndrome.frequent.filter(id => ids.includes(id));
    // `flatMap` drops the empty array, so a syndrome without a common sign is left out.
    if (matched.length === 0) return [];
    const missing = syndrome.frequent.filter(id => !ids.includes(id));
    return {
      id: syndrome.id,
      name_zh: syndrome.zh,
      name: syndrome.en,
      score: matched.length / (ids.length + missing.length),
      matched_labels: matched.map(labelOf),
      missing_frequent_labels: missing.map(labelOf),
      overview: syndrome.overview,
      diagnostic_points: syndrome.frequent.map(labelOf),
      suggested_workup: [{ category: '检查与病史', items: syndrome.workup }],
      orpha_url: `https://www.orpha.net/en/disease/detail/${syndrome.orpha}`,
      ...(syndrome.omim && { omim_url: `https://omim.org/entry/${syndrome.omim}` }),
    };
  });
  // Sorts the new array in place, so `SYNDROMES` keeps its order. Equal scores stay in that order.
  return results.sort((a, b) => b.score - a.score);
}

export const toolRoutes: Routes = {
  'GET /api/tool-md/:key': async (_request, { params: { key = '' } }) => {
    const { getClinicalTool } = await import('#/tools/catalogue/registry');
    const tool = getClinicalTool(key);
    if (!tool) return failure(404, '暂无说明文档');
    const inputs = tool.inputs.map(({ label, unit }) => `- ${label}${unit ? `（${unit}）` : ''}`);
    const sections = [
      `# ${tool.name}\n\n- Markdown: /api/tool-md/${key}\n- Audience: 执业医师`,
      `## When to use\n${tool.desc}`,
      `## Inputs\n${inputs.join('\n')}`,
      ...(FORMULAS[key] ? [`## Formula\n${FORMULAS[key]}`] : []),
      `## Disclaimer\n${tool.note}`,
    ];
    return text(sections.join('\n\n'), 'text/markdown');
  },

  'GET /api/scene-md/:key': async (_request, { params: { key = '' } }) => {
    const { getWorkflowI18n } = await import('#/content/workflows/registry');
    const scene = getWorkflowI18n(key, 'zh');
    if (!scene) return failure(404, '暂无说明文档');
    const steps = scene.steps.map(({ n, title, why }) => `${n}. **${title}** ${why}`);
    return text(`# ${scene.title}\n\n${scene.lead}\n\n## Steps\n${steps.join('\n')}`, 'text/markdown');
  },

  'GET /api/syndrome/terms': (_request, { url }) => json({ ok: true, ...searchTerms(url.searchParams.get('q') ?? '') }),

  'POST /api/syndrome/match': async request => {
    const { hpo_ids } = await bodyOf(request);
    if (!Array.isArray(hpo_ids) || hpo_ids.length === 0) return json({ ok: false, message: '请先选择表型' }, 400);
    return json({ ok: true, matcher_ready: true, results: matchSyndromes(hpo_ids.map(String)) });
  },
};
