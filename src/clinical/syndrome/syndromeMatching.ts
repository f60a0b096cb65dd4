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
  type Reader,
  recordOf,
} from '#/core/state/json';
import { scrub } from '#/core/text/scrubber';
import { encodeUrlPart } from '#/core/text/wellFormed';

/** A phenotype term of the Human Phenotype Ontology. */
export type PhenotypeTerm = { id: string; label?: string; name_zh?: string; name_en?: string };

export type TermSearchAnswer = { items?: PhenotypeTerm[]; suggestions?: PhenotypeTerm[] };

export type SyndromeCandidate = {
  id?: string;
  name_zh?: string;
  name?: string;
  name_zh_note?: string;
  score?: number;
  score_note?: string;
  matched_labels?: string[];
  missing_frequent_labels?: string[];
  missing_block_title?: string;
  overview?: string;
  diagnostic_points?: string[];
  diagnostic_points_title?: string;
  suggested_workup?: { category?: string; items?: string[] }[];
  suggested_workup_title?: string;
  orpha_url?: string;
  omim_url?: string;
};

export type SyndromeMatchAnswer = {
  matcher_ready?: boolean;
  results?: SyndromeCandidate[];
  result_title?: string;
  score_note?: string;
  data_version?: { hpo_release?: string; hpoa_release_tag?: string };
};

const readTerms = listOf(recordOf({ id: asText, label: maybeText, name_zh: maybeText, name_en: maybeText }, ['id']));

const readCandidate: Reader<SyndromeCandidate | undefined> = recordOf({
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
  return requestJson(`/api/syndrome/terms?q=${encodeUrlPart(scrub(q))}`).then(
    fieldsOf({ items: readTerms, suggestions: readTerms }),
  );
}

export function matchSyndromes(hpo_ids: readonly string[]): Promise<SyndromeMatchAnswer> {
  return requestJson('/api/syndrome/match', { hpo_ids, lang: 'zh' }).then(readMatch);
}

export function termLabel(term: PhenotypeTerm): string {
  return term.label || term.name_zh || term.name_en || term.id;
}

/** Returns a warning if the search found no term, otherwise an empty text. */
export function searchWarning({ items, suggestions }: TermSearchAnswer): string {
  if (items?.length) return '';
  return suggestions?.length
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
  if (answer.results?.length) return { answer, warning: '' };
  const labels = selection.map(termLabel).join('、') || '—';
  return { answer, warning: `暂无候选条目。已提交表型：${labels}。此状态不代表可排除任何综合征。` };
}

export function scoreText(score: unknown): string {
  return typeof score === 'number' && Number.isFinite(score) ? score.toFixed(2) : '—';
}

export function firstLabels(labels: readonly string[] | undefined, limit: number): string {
  const filled = (labels ?? []).filter(Boolean);
  return filled.slice(0, limit).join('、') + (filled.length > limit ? '…' : '');
}

export const allLabels = (labels: readonly string[] | undefined): string =>
  firstLabels(labels, Number.POSITIVE_INFINITY);
