/*
 * Sorts a prostate finding into follow-up or biopsy, and adds a risk group once a biopsy grade is
 * known. The biopsy decision combines the PI-RADS category, the PSA density and a palpable nodule;
 * the risk group combines the grade, the PSA and the clinical stage. The biopsy decision is always
 * worked out and shown, but a known grade takes over the verdict and the level. Missing numbers
 * stay NaN and fail the comparisons, so they add no risk factor, and the functions that must tell
 * them apart test for them first.
 */
import { GUIDELINE_TOOL, number, numberedAnswers, select } from '#/tools/kit/fields';
import { NOTICE_GUIDELINE_OUTDATED } from '#/tools/kit/notices';
import { allNumbers, leadingInteger, lookUp, num } from '#/tools/kit/read';
import { line, worstLevel } from '#/tools/kit/result';
import { denoise, fixed } from '#/tools/kit/round';
import type { ClinicalTool, ResultLevel } from '#/tools/types';

const DRUG_HALVES_PSA = '服 5α 还原酶抑制剂半年以上者，PSA 先加倍再算。';
const INDIVIDUAL_BIOPSY = 'PSAD 升高或 DRE 结节 → 个体化考虑穿刺。';

type Triage = { verdict: string; level: ResultLevel; text: string };

const FOLLOW_UP = { verdict: '可随访', level: 'ok' } as const;
/**
 * This and the next decision show the same verdict and differ only in level. A palpable nodule
 * turns the neutral one into the amber one.
 */
const INDIVIDUAL = { verdict: '个体化', level: 'info' } as const;
const INDIVIDUAL_WITH_NODULE = { verdict: '个体化', level: 'warn' } as const;
const CONSIDER_BIOPSY = { verdict: '考虑穿刺', level: 'warn' } as const;
const BIOPSY = { verdict: '建议穿刺', level: 'warn' } as const;

/** The decisions about a biopsy of the prostate by PSA density, if the doctor can't feel a nodule. */
const DECISIONS_FOR_PI_RADS_3 = { unknown: INDIVIDUAL, low: INDIVIDUAL, raised: INDIVIDUAL, high: BIOPSY };
/**
 * The keys must match the grades that `densityGrade` returns. Compared with category 3, each known
 * raised density leads to a milder step: 8/40 = 0.20 means considering a biopsy here, but advising
 * one there.
 */
const DECISIONS_FOR_PI_RADS_1_2 = { unknown: FOLLOW_UP, low: FOLLOW_UP, raised: INDIVIDUAL, high: CONSIDER_BIOPSY };

function densityGrade(density: number): 'unknown' | 'low' | 'raised' | 'high' {
  // Must come first: NaN fails both comparisons below and would otherwise be graded as high. The
  // limits belong to the upper grade, so 7.5/50 = 0.15 is raised, while 7.4/50 = 0.148 is low.
  if (Number.isNaN(density)) return 'unknown';
  if (denoise(density) < 0.15) return 'low';
  return denoise(density) < 0.2 ? 'raised' : 'high';
}

function biopsyTriage(category: number, density: number, hasNodule: boolean): Triage {
  const psad = allNumbers(density) ? `（PSAD≈${fixed(density, 3)} ng/mL/cc）` : '（未提供体积，无法算 PSAD）';
  // The level stands after the spread so that it overrides the amber level of the shared decision.
  // Categories 4 and 5 return before the density is graded, so neither density nor nodule changes
  // their verdict.
  if (category >= 5) return { ...BIOPSY, text: `PI-RADS 5：强烈建议穿刺（靶向 + 系统）。${psad}`, level: 'high' };
  if (category === 4) return { ...BIOPSY, text: `PI-RADS 4：建议穿刺（MRI 靶向 + 系统，经会阴优先）。${psad}` };

  const grade = densityGrade(density);
  const withoutNodule = (category === 3 ? DECISIONS_FOR_PI_RADS_3 : DECISIONS_FOR_PI_RADS_1_2)[grade];
  // A nodule lifts a green or neutral decision to amber. Decisions that are already amber are
  // kept, because replacing them would weaken "advise biopsy" to "individual decision".
  const decision = hasNodule && withoutNodule.level !== 'warn' ? INDIVIDUAL_WITH_NODULE : withoutNodule;
  const remark = hasNodule ? ' DRE 触及结节本身即穿刺指征。' : '';
  if (category === 3) {
    const atLowDensity = hasNodule ? INDIVIDUAL_BIOPSY : `PSAD<【待更新】可随访复查、暂缓穿刺。${DRUG_HALVES_PSA}`;
    const advice = grade === 'low' ? atLowDensity : 'PSAD≥0.15（或未知）→ 建议靶向+系统穿刺。';
    return { ...decision, text: `PI-RADS 3（不确定）。${psad}${advice}${remark}` };
  }
  // Waiting is offered only if the density is known to be low and no nodule was felt. An unknown
  // density doesn't qualify.
  const mayWait = grade === 'low' && !hasNodule;
  const advice = mayWait ? `PSAD<0.15 且 DRE 阴性 → 可暂缓穿刺，PSA/MRI 随访。${DRUG_HALVES_PSA}` : INDIVIDUAL_BIOPSY;
  return { ...decision, text: `PI-RADS ${category}：临床显著癌（csPCa）概率低。${psad}${advice}${remark}` };
}

const RISK_GROUPS = {
  low: { name: '低危/极低危', level: 'info' },
  favourable: { name: '中危·预后良好', level: 'warn' },
  unfavourable: { name: '中危·预后不良', level: 'warn' },
  high: { name: '高危', level: 'high' },
  veryHigh: { name: '极高危', level: 'high' },
} as const;

/**
 * Tests the groups from the most severe down, so each later test can assume that the earlier ones
 * failed. Grade 1 with PSA 20 and stage T2b has two medium factors and is unfavourable, but PSA
 * 20.1 alone makes it high. With grade 4, a PSA of 41 adds a second high factor and gives the very
 * high group; 40 doesn't.
 */
function riskGroup(grade: number, psa: number, stage: string | undefined): keyof typeof RISK_GROUPS {
  const highRiskFactors = [stage === 't3a', grade === 4, psa > 40].filter(Boolean).length;
  if (grade >= 5 || stage === 't3b_t4' || highRiskFactors >= 2) return 'veryHigh';
  if (grade === 4 || psa > 20 || stage === 't3a') return 'high';
  const mediumRiskFactors = [grade === 2, psa >= 10, stage === 't2b' || stage === 't2c'].filter(Boolean).length;
  if (grade === 3 || mediumRiskFactors >= 2) return 'unfavourable';
  return mediumRiskFactors === 1 ? 'favourable' : 'low';
}

/**
 * The keys are the values of the stage field and are also compared as plain text in `riskGroup`. A
 * key renamed only here would still show its label but no longer count as a risk factor.
 */
const STAGES = { t1t2a: 'T1–T2a', t2b: 'T2b', t2c: 'T2c', t3a: 'T3a', t3b_t4: 'T3b–T4' };

/**
 * The bands repeat the PSA limits of `riskGroup`, so that the text shows which limit was passed.
 * They have to change together.
 */
function psaBand(psa: number): string {
  if (!(psa >= 0)) return '未填';
  if (psa > 40) return '>40';
  if (psa > 20) return '>20';
  return psa >= 10 ? '10–20' : '<10';
}

/** Returns the cancer's risk group. Without a PSA, the text says that the true group may be higher. */
function riskStratification(
  grade: number,
  psa: number,
  stage: string | undefined,
): { text: string; level: ResultLevel } {
  const group = riskGroup(grade, psa, stage);
  const { name, level } = RISK_GROUPS[group];
  const findings = `ISUP ${grade} 级 / PSA ${psaBand(psa)} / 临床分期 ${lookUp(STAGES, stage) ?? '未填'}`;
  // The very high group is final even without a PSA, because no PSA value could raise it further.
  if (psa >= 0 || group === 'veryHigh') return { text: `${findings} → NCCN ${name}。`, level };
  const lowestGroup = group === 'low' ? '暂不能分层' : `NCCN 至少为${name}`;
  // Without a PSA the level is at least amber: grade 1 rises from info to warn, while grade 4
  // stays high.
  return { text: `${findings} → ${lowestGroup}；请填写血清 PSA。`, level: worstLevel('warn', level) };
}

const prostateNoduleManager: ClinicalTool = {
  key: 'prostate_nodule_manager',
  name: '前列腺结节智能管家·评估随访与诊治决策',
  short: '前列腺结节管家',
  icon: '🔷',
  ...GUIDELINE_TOOL,
  desc: '按 PI-RADS、PSA、前列腺体积与直肠指检（已知时加 ISUP 分级分组与分期），给出 PSA 密度、穿刺或随访分流，以及确诊后的 NCCN 危险分层名称；整合 PI-RADS v2.1 与 NCCN 前列腺癌指南。',
  inputs: [
    select('pirads', 'PI-RADS v2.1 类别（mpMRI）', numberedAnswers(['1', '2', '3', '4', '5'], 1)),
    number('psa', '血清 PSA', { unit: 'ng/mL', placeholder: '如 6.5', needed: true }),
    number('volume', '前列腺体积（算 PSAD）', { unit: 'mL', placeholder: '如 50', needed: true }),
    select('dre', '直肠指检 DRE', [
      ['normal', '未触及结节'],
      ['nodule', '触及可疑结节'],
    ]),
    select('isup', 'ISUP/分级分组（已穿刺填）', [
      ['none', '未穿刺/未知'],
      ['1', '1（Gleason 6）'],
      ['2', '2（3+4）'],
      ['3', '3（4+3）'],
      ['4', '4（Gleason 8）'],
      ['5', '5（Gleason 9–10）'],
    ]),
    select('ct', '临床分期 cT（已确诊填）', [['', '未知'], ...Object.entries(STAGES)]),
  ],
  compute(v) {
    const category = leadingInteger(v.pirads);
    if (!(category > 0)) return { error: '请选择 PI-RADS 类别' };
    const psa = num(v.psa);
    const volume = num(v.volume);
    const grade = leadingInteger(v.isup);

    // Without a positive PSA and volume the density is NaN, which gives the 'unknown' grade
    // instead of an error or a division by zero.
    const triage = biopsyTriage(category, psa > 0 && volume > 0 ? psa / volume : Number.NaN, v.dre === 'nodule');
    const risk = grade > 0 ? riskStratification(grade, psa, v.ct) : undefined;
    const verdict = risk ? '已确诊·危险分层' : triage.verdict;

    return {
      primary: { label: '结论', value: `PI-RADS ${category} · ${verdict}`, unit: '' },
      level: (risk ?? triage).level,
      lines: [
        line('① 评估与穿刺决策', triage.text),
        ...(risk
          ? [
              line('② 危险分层', risk.text),
              line(
                '③ 确诊后治疗（待更新）',
                '确诊后的治疗内容待按现行指南更新，暂不显示；按危险分层治疗，见所引指南现行版，并经 MDT 决策。',
              ),
              line('关键提醒', '危险分层为简化版，临床须结合阳性针数/比例、PSAD、影像分期与基因检测；确诊靠穿刺病理。'),
            ]
          : [line('提示', '如已穿刺确诊，填写 ISUP 分级、PSA 与临床分期可给出 NCCN 危险分层名称。')]),
        line(
          '依据',
          'PI-RADS v2.1（ACR/ESUR 2019）+ PSAD 0.15 共识；NCCN 前列腺癌 Version 1.2027；EAU 指南；CSCO 前列腺癌指南。',
        ),
      ],
      interpret: `先以 PI-RADS v2.1 结合 PSA 密度作穿刺或随访分流（1–2 多可随访，但 PSA 密度 ≥0.20 者考虑穿刺；3 由 PSA 密度决定，4–5 建议穿刺）；穿刺阳性后只给出 NCCN 危险分层名称，治疗内容待更新、暂不显示。结果仅为辅助：确诊靠穿刺病理，治疗由 MDT 与医患共同决策。 ${NOTICE_GUIDELINE_OUTDATED('NCCN 前列腺癌 Version 1.2027')}`,
    };
  },
  note: '依据 PI-RADS v2.1（ACR/ESUR 2019）、PSA 密度共识与 NCCN 前列腺癌 Version 1.2027；供执业医师参考，不替代穿刺病理与 MDT。',
};

export const PROSTATE_NODULES: readonly ClinicalTool[] = [prostateNoduleManager];
