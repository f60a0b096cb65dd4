/*
 * Estimates a patient's effective dose from the dose-length product (DLP) of a CT report by
 * multiplying it with a factor for region and age. `compute` checks the DLP and the region first,
 * then picks the factor and grades the result by `DOSE_LEVELS`. Where a region has no factor for
 * the age group, the adult one is used and the report says so.
 */
import { GUIDELINE_TOOL, number, select } from '#/tools/kit/fields';
import { NOTICE_GUIDELINE_OUTDATED } from '#/tools/kit/notices';
import { lookUp, num } from '#/tools/kit/read';
import { bandOf, line, lineIf } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/** Factors that convert the scanner's dose (in mGy·cm) into the patient's dose (in mSv), by age group. */
type Coefficients = { readonly adult: number } & Readonly<Record<string, number>>;

/**
 * Shared by abdomen, pelvis, both together, and the whole trunk, so a change here affects all
 * four. For the same DLP a newborn gets more than three times the adult dose (0.049 against
 * 0.015).
 */
const TRUNK: Coefficients = { adult: 0.015, y10: 0.015, y5: 0.02, y1: 0.03, nb: 0.049 };

/**
 * The keys must match the codes of the region menu below, which is written out separately. Neck
 * and head with neck have only an adult factor.
 */
const REGIONS: Readonly<Record<string, { name: string; k: Coefficients }>> = {
  head: { name: '头颅', k: { adult: 0.0021, y10: 0.0032, y5: 0.004, y1: 0.0067, nb: 0.011 } },
  neck: { name: '颈部', k: { adult: 0.0059 } },
  headneck: { name: '头颈', k: { adult: 0.0031 } },
  chest: { name: '胸部', k: { adult: 0.014, y10: 0.013, y5: 0.018, y1: 0.026, nb: 0.039 } },
  abdomen: { name: '腹部', k: TRUNK },
  pelvis: { name: '盆腔', k: TRUNK },
  abdopelvis: { name: '腹盆', k: TRUNK },
  cap: { name: '胸腹盆', k: TRUNK },
};

/**
 * Adults must stay first, because `compute` takes the first entry if no age is chosen.
 */
const AGE_BANDS = [
  { code: 'adult', label: '成人' },
  { code: 'y10', label: '10 岁' },
  { code: 'y5', label: '5 岁' },
  { code: 'y1', label: '1 岁' },
  { code: 'nb', label: '新生儿' },
] as const;

/**
 * Lower limits in mSv, each included in its level: DLP 1000 × 0.02 gives exactly 20 mSv and is
 * 'high', and 800 × 0.015 gives 12 mSv and is 'warn'. Zero suffices as the lowest limit because
 * the DLP is positive by then.
 */
const DOSE_LEVELS = [
  { from: 20, level: 'high' },
  { from: 10, level: 'warn' },
  { from: 0, level: 'info' },
] as const;

const effectiveDose: ClinicalTool = {
  key: 'dlp_effdose',
  name: 'CT 剂量：DLP → 有效剂量',
  short: 'DLP 有效剂量',
  icon: '☢️',
  ...GUIDELINE_TOOL,
  desc: '输入 CT 剂量报告中的 DLP（mGy·cm）与扫描部位、年龄，用 k 系数估算有效剂量 E=DLP×k。用于剂量沟通与质控参考，非个体化风险评估。',
  inputs: [
    number('dlp', 'DLP（mGy·cm，取自剂量报告）', { placeholder: '如 500' }),
    select('region', '扫描部位', [
      ['head', '头颅'],
      ['neck', '颈部'],
      ['headneck', '头颈'],
      ['chest', '胸部'],
      ['abdomen', '腹部'],
      ['pelvis', '盆腔'],
      ['abdopelvis', '腹盆'],
      ['cap', '胸腹盆 CAP'],
    ]),
    select('age', '年龄组', AGE_BANDS),
  ],
  compute(v) {
    const dlp = num(v.dlp);
    // Written as a negation so that it also rejects NaN, which `dlp <= 0` would let through.
    if (!(dlp > 0)) return { error: '请输入有效的 DLP（mGy·cm）' };
    const region = lookUp(REGIONS, v.region);
    if (!region) return { error: '请选择扫描部位' };

    const age = AGE_BANDS.find(({ code }) => code === v.age) ?? AGE_BANDS[0];
    // Falls back to the adult factor, which the type requires of each region. For the neck at 5
    // years, DLP 100 × 0.0059 gives 0.59 mSv. The age label still says 5 years, so the hint below
    // is needed to show that an adult factor was used.
    const k = region.k[age.code] ?? region.k.adult;
    // Stays unrounded for the choice of the level; only the displayed values are rounded to two
    // decimals.
    const mSv = dlp * k;
    return {
      primary: { label: '估算有效剂量', value: fixed(mSv, 2), unit: 'mSv' },
      level: bandOf(mSv, DOSE_LEVELS).level,
      lines: [
        line('计算', `E = DLP ${dlp} × k ${k} = ${fixed(mSv, 2)} mSv`),
        line('k 系数', `${region.name} · ${age.label}：${k} mSv·mGy⁻¹·cm⁻¹`),
        ...lineIf(
          !(age.code in region.k),
          '年龄提示',
          '该部位仅提供成人 k 系数，儿童估算请改用体型专用系数（此处按成人计）。',
        ),
        line('参考量级', '自然本底约 3 mSv/年；成人头颅 CT≈2、胸部≈5–7、腹盆≈8–10 mSv（因方案而异）。'),
        line(
          '局限',
          'k 系数法为群体近似，不反映个体体型与器官剂量；同一 DLP 可因体型不同而相差 100% 以上。不用于个体风险定量，仅供剂量沟通与质控。',
        ),
        line('依据', 'AAPM Report 96；ICRP 102/103；欧洲 CT 质量标准指南（Bongartz 等）'),
      ],
      interpret: `有效剂量按 E=DLP×k 估算，k 随部位与年龄而异（越靠近躯干、年龄越小则越大）。这是针对参考体型的群体近似，并非个体实际所受剂量，不应换算为个人患癌风险；用于解读剂量报告、扫描方案质控与沟通。供执业医师/物理师参考。 ${NOTICE_GUIDELINE_OUTDATED('AAPM Report 96, 2008')}`,
    };
  },
  note: 'E=DLP×k；k 依部位/年龄。成人系数据 ICRP102/103·AAPM96，儿童系数据欧洲 CT 质量标准指南的经典表格与 AAPM Report 96（各来源略有出入）。群体近似，供参考。',
};

export const CT_DOSE: readonly ClinicalTool[] = [effectiveDose];
