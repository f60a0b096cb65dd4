import { getPack } from '#/core/specialtyPacks/specialtyPacks';
import type { CaseLabels as PackCaseLabels } from '#/core/specialtyPacks/types';
import { joinNonEmpty, joinWithDots } from '#/core/text/joinTexts';
import type { Sex } from '#/workbench/wording';

/** A diagnosis that the doctor will compare with the final result, and can learn from afterwards. */
export type FollowupCase = {
  id: string;
  specId: string;
  code: string;
  /** The key of the sub-specialty. */
  sub: string;
  modality: string;
  part: string;
  age: string;
  sex: Sex;
  findings: string;
  /** The doctor's own diagnosis, made before the final result. */
  impression: string;
  verify: string;
  question: string;
  status: 'open' | 'closed';
  result: string;
  /** A key of `OUTCOMES`: says if the doctor's diagnosis was right. */
  outcome: string;
  lesson: string;
  createdAt: number;
  updatedAt: number;
  due?: number;
  /** The id of the reminder's notification. */
  notif?: string;
  closedAt?: number;
};

export const newCase = (id: string, createdAt = Date.now(), sub = '', specId = 'imaging'): FollowupCase => ({
  id,
  specId,
  code: '',
  sub,
  modality: '',
  part: '',
  age: '',
  sex: '',
  findings: '',
  impression: '',
  verify: '',
  question: '',
  status: 'open',
  result: '',
  outcome: '',
  lesson: '',
  createdAt,
  updatedAt: createdAt,
});

export const caseTitle = ({ code, modality, part }: FollowupCase): string =>
  joinWithDots(code.trim() || '未编号', joinNonEmpty(' ', [modality, part]));

export const MODALITIES: readonly string[] = ['CT', 'MRI', 'DR/X 线', '超声', 'PET-CT', '钼靶', 'DSA', '核医学'];

export const VERIFY_KINDS: readonly string[] = ['病理', '手术', '临床随访', '影像复查', '实验室检查', '多学科讨论'];

export const OUTCOMES = [
  { key: 'match', label: '符合' },
  { key: 'partial', label: '部分符合' },
  { key: 'miss', label: '不符' },
] as const;

export type CaseLabels = Required<PackCaseLabels>;

export const IMAGING_CASE_LABELS: CaseLabels = {
  noun: '影像',
  kinds: MODALITIES,
  kindLabel: '检查方式',
  partLabel: '部位',
  partPh: '如 肝脏、右肺上叶',
  findLabel: '影像所见',
  findPh: '关键征象、大小、强化方式…',
  dxLabel: '我的影像诊断',
  dxPh: '如 肝细胞癌可能（LR-5），需与 FNH 鉴别',
  verify: VERIFY_KINDS,
};

export function caseLabels(specId: string): CaseLabels {
  const { cases } = getPack(specId);
  return cases ? { ...cases, verify: cases.verify ?? VERIFY_KINDS } : IMAGING_CASE_LABELS;
}
