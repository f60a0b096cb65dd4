import { errorTextOf, request } from '#/core/server/request';
import {
  asRecord,
  asText,
  asTexts,
  fieldsOf,
  listOf,
  maybeFlag,
  maybeNumber,
  maybeText,
  recordOf,
} from '#/core/state/json';
import { scrub } from '#/core/text/scrubber';
import { encodeUrlPart } from '#/core/text/wellFormed';

const readTerm = recordOf({ id: asText, label: maybeText, name_zh: maybeText, name_en: maybeText }, ['id']);
const readSearch = fieldsOf({ items: listOf(readTerm), suggestions: listOf(readTerm) });

const readCandidate = recordOf({
  id: maybeText,
  name_zh: maybeText,
  name: maybeText,
  name_zh_note: maybeText,
  score: maybeNumber,
  score_note: maybeText,
  matched_labels: asTexts,
  missing_frequent_labels: asTexts,
  missing_block_title: maybeText,
  overview: maybeText,
  diagnostic_points: asTexts,
  diagnostic_points_title: maybeText,
  suggested_workup: listOf(recordOf({ category: maybeText, items: asTexts })),
  suggested_workup_title: maybeText,
  orpha_url: maybeText,
  omim_url: maybeText,
});

const readMatch = fieldsOf({
  matcher_ready: maybeFlag,
  results: listOf(readCandidate),
  result_title: maybeText,
  score_note: maybeText,
  data_version: recordOf({ hpo_release: maybeText, hpoa_release_tag: maybeText }),
});

/** A phenotype term of the Human Phenotype Ontology. */
export type PhenotypeTerm = NonNullable<ReturnType<typeof readTerm>>;
type TermSearchAnswer = ReturnType<typeof readSearch>;
export type SyndromeCandidate = NonNullable<ReturnType<typeof readCandidate>>;
export type SyndromeMatchAnswer = ReturnType<typeof readMatch>;

const requestJson = (path: string, json?: unknown) =>
  request(path, {
    json,
    timeoutMs: 12_000,
    timeoutText: '查询超时，请稍后重试',
    // An unreadable reply counts as a failure, because it must not look like "no syndrome matches".
    refuses: reply => reply === null || asRecord(reply).ok === false,
    refusalText: (_, reply) => asText(asRecord(reply).message) || errorTextOf(reply) || '综合征服务暂时不可用',
  });

export function searchSyndromeTerms(q: string): Promise<TermSearchAnswer> {
  return requestJson(`/api/syndrome/terms?q=${encodeUrlPart(scrub(q))}`).then(readSearch);
}

export function matchSyndromes(hpo_ids: readonly string[]): Promise<SyndromeMatchAnswer> {
  return requestJson('/api/syndrome/match', { hpo_ids, lang: 'zh' }).then(readMatch);
}

export function termLabel(term: PhenotypeTerm): string {
  return term.label || term.name_zh || term.name_en || term.id;
}

/** Returns a warning if the search found no term, otherwise an empty text. */
export function searchWarning({ items, suggestions }: TermSearchAnswer): string {
  if (items.length > 0) return '';
  return suggestions.length > 0
    ? '未精确命中；可点选下方相近术语，或换英文 HPO / 其他中文同义写法再试。'
    : '未命中术语；可换英文 HPO 标签或中文同义写法再试（如舟状头 / 舟形头）。';
}

export function withTerm(selection: readonly PhenotypeTerm[], term: PhenotypeTerm): readonly PhenotypeTerm[] {
  return selection.some(({ id }) => id === term.id) ? selection : [...selection, term];
}

/** Returns the syndromes that fit the symptoms, and a warning if there are none or the service isn't ready. */
export function matchOutcome(
  answer: SyndromeMatchAnswer,
  selection: readonly PhenotypeTerm[],
): { answer: SyndromeMatchAnswer | null; warning: string } {
  if (answer.matcher_ready === false) return { answer: null, warning: '匹配暂不可用，请稍后重试。' };
  if (answer.results.length > 0) return { answer, warning: '' };
  const labels = selection.map(termLabel).join('、') || '—';
  return { answer, warning: `暂无候选条目。已提交表型：${labels}。此状态不代表可排除任何综合征。` };
}

export function scoreText(score: unknown): string {
  return typeof score === 'number' && Number.isFinite(score) ? score.toFixed(2) : '—';
}

export function firstLabels(labels: readonly string[], limit: number): string {
  const filled = labels.filter(Boolean);
  return filled.slice(0, limit).join('、') + (filled.length > limit ? '…' : '');
}

export const allLabels = (labels: readonly string[]): string => firstLabels(labels, Number.POSITIVE_INFINITY);
