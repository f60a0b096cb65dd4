import { forPhysicians, type TextPair, type Verdict, type VerdictBand } from '#/tools/imaging/bilingual';
import {
  ABSENT_OR_PRESENT,
  COUNT,
  choose,
  examplePlaceholder,
  form,
  measure,
  NO_OR_YES,
  YEARS,
} from '#/tools/imaging/form';
import { type ImagingToolSpec, imagingTool } from '#/tools/imaging/imagingTool';
import { percent } from '#/tools/imaging/numbers';
import { logistic } from '#/tools/kit/logistic';
import { lookUp, num } from '#/tools/kit/read';
import { bandOf, line, lineOrCaution, worstLevel } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool, ToolValues } from '#/tools/types';

const BROCK_SEX = { m: 0, f: 0.6011 };
const BROCK_TYPE = { solid: 0, partsolid: 0.377, ggn: -0.1276 };
const HERDER_UPTAKE = { absent: 0, faint: 2.322, moderate: 4.617, intense: 4.771 };

const ifYes = (code: string | undefined, weight: number) => (code === 'yes' ? weight : 0);

function brockProbability(age: number, sizeMm: number, sexAndTypeTerm: number, v: ToolValues): number {
  const nodules = num(v.count) >= 1 ? round(num(v.count)) : 1;
  return logistic(
    -6.7892 +
      0.0287 * (age - 62) +
      sexAndTypeTerm +
      ifYes(v.fhx, 0.2961) +
      ifYes(v.emph, 0.2953) -
      5.3854 * ((sizeMm / 10) ** -0.5 - 1.58113883) +
      ifYes(v.upper, 0.6581) -
      0.0824 * (nodules - 4) +
      ifYes(v.spic, 0.7729),
  );
}

function mayoProbability(age: number, sizeMm: number, v: ToolValues): number {
  return logistic(
    -6.8272 +
      0.0391 * age +
      ifYes(v.smoke, 0.7917) +
      ifYes(v.ca, 1.3388) +
      0.1274 * sizeMm +
      ifYes(v.spic, 1.0407) +
      ifYes(v.upper, 0.7838),
  );
}

const STEP_BY_HERDER: readonly VerdictBand[] = [
  { from: 0, level: 'info', text: ['Herder <10%：CT 随访（体积测量）', 'Herder <10%: CT surveillance (volumetry)'] },
  {
    from: 0.1,
    level: 'warn',
    text: [
      'Herder 10–70%：考虑影像引导活检；未明确时按患者意愿选择切除活检或 CT 随访',
      'Herder 10–70%: consider image-guided biopsy; if inconclusive, excision biopsy or CT surveillance as the patient prefers',
    ],
  },
  {
    above: 0.7,
    level: 'high',
    text: [
      'Herder >70%：手术切除（或不能手术者非手术治疗）',
      'Herder >70%: surgical excision (non-surgical treatment if unfit)',
    ],
  },
];

const NO_FOLLOW_UP: Verdict = { level: 'ok', text: ['<5 mm：无需随访', '<5 mm: no follow-up'] };

const STEP_BY_SIZE: readonly VerdictBand[] = [
  { from: 0, ...NO_FOLLOW_UP },
  {
    from: 5,
    level: 'info',
    text: [
      '5–8 mm：按 BTS 以 CT 随访（5–6 mm 1 年复查；6–8 mm 按体积随访）',
      '5–8 mm: CT surveillance per BTS (5–6 mm at 1 year; 6–8 mm by volumetry)',
    ],
  },
];

const STEP_BY_BROCK: readonly VerdictBand[] = [
  { from: 0, level: 'info', text: ['Brock <10%：CT 随访（体积测量）', 'Brock <10%: CT surveillance (volumetry)'] },
  {
    from: 0.1,
    level: 'warn',
    text: ['Brock ≥10%：PET-CT，再用 Herder 模型分层', 'Brock ≥10%: PET-CT, then stratify with the Herder model'],
  },
];

function solidStep(sizeMm: number, brock: number, herder: number | undefined): Verdict {
  if (herder !== undefined) return bandOf(herder, STEP_BY_HERDER);
  return sizeMm < 8 ? bandOf(sizeMm, STEP_BY_SIZE) : bandOf(brock, STEP_BY_BROCK);
}

const SUBSOLID_FOLLOW_UP: TextPair = [
  '亚实性结节：3 个月薄层 CT 复查；增大或形态改变者倾向切除；稳定者 Brock <10% 于 1、2、4 年 CT 随访，≥10% 按患者意愿选择活检、切除或 CT 随访。PET 阴性不能排除亚实性腺癌。',
  'Subsolid nodule: thin-section CT at 3 months; favour excision if it grows or changes in form; if stable, CT at 1, 2 and 4 years with Brock <10%, and with ≥10% biopsy, excision or CT surveillance as the patient prefers. A negative PET does not exclude a subsolid adenocarcinoma.',
];
const RAISED_UPTAKE: TextPair = ['PET 摄取增高：考虑活检或切除。', 'Raised PET uptake: consider biopsy or excision.'];
const SUBSOLID_FOLLOW_UP_AND_RAISED_UPTAKE: TextPair = [
  SUBSOLID_FOLLOW_UP[0] + RAISED_UPTAKE[0],
  `${SUBSOLID_FOLLOW_UP[1]} ${RAISED_UPTAKE[1]}`,
];

/** For a subsolid nodule, a PET can raise the concern, but not lower it: PET often misses a subsolid adenocarcinoma. */
function subsolidStep(sizeMm: number, brock: number, herder: number | undefined, pet: string | undefined): Verdict {
  const needsFollowUp = sizeMm >= 5;
  const isUptakeRaised = herder !== undefined && (pet === 'moderate' || pet === 'intense');
  if (!isUptakeRaised)
    return needsFollowUp ? { level: bandOf(brock, STEP_BY_BROCK).level, text: SUBSOLID_FOLLOW_UP } : NO_FOLLOW_UP;
  const level = worstLevel('warn', bandOf(herder, STEP_BY_HERDER).level);
  return { level, text: needsFollowUp ? SUBSOLID_FOLLOW_UP_AND_RAISED_UPTAKE : RAISED_UPTAKE };
}

const MASS: Verdict = {
  level: 'high',
  text: [
    '>30 mm 为肿块，模型不适用：按疑似肺癌评估',
    'Above 30 mm it is a mass, for which no model holds: assess it as a suspected lung cancer',
  ],
};

function nextStep(sizeMm: number, brock: number, herder: number | undefined, { type, pet }: ToolValues): Verdict {
  if (sizeMm > 30) return MASS;
  return type === 'solid' ? solidStep(sizeMm, brock, herder) : subsolidStep(sizeMm, brock, herder, pet);
}

export const lungNoduleRisk: ImagingToolSpec = {
  key: 'lung_nodule_risk',
  icon: '🫁',
  name: [
    '肺结节恶性概率（Brock / Mayo / Herder）+ BTS 处理',
    'Lung Nodule Malignancy Risk (Brock / Mayo / Herder) + BTS Pathway',
  ],
  short: ['肺结节恶性概率', 'Nodule Malignancy Risk'],
  desc: [
    '输入年龄、性别、结节大小/类型/位置/毛刺等，同时算 Brock（PanCan）与 Mayo 恶性概率；填 PET 摄取再算 Herder，并按 BTS 2015 给出 CT 随访 / PET-CT / 活检 / 切除建议。',
    'Age, sex and nodule size, type, location and spiculation give the Brock (PanCan) and Mayo probabilities of malignancy; PET uptake adds Herder. BTS 2015 then points to CT surveillance, PET-CT, biopsy or excision.',
  ],
  inputs: form(
    measure('age', ['年龄', 'Age'], { unit: YEARS, param: 'age', ph: examplePlaceholder(62) }),
    choose(
      'sex',
      ['性别', 'Sex'],
      [
        ['m', '男', 'Male'],
        ['f', '女', 'Female'],
      ],
      { param: 'sex' },
    ),
    measure('size', ['结节最大径（CT 肺窗）', 'Largest nodule diameter (CT lung window)'], {
      unit: 'mm',
      unitCheck: 'nodule',
      ph: examplePlaceholder(12),
    }),
    choose(
      'type',
      ['结节类型', 'Nodule type'],
      [
        ['solid', '实性', 'Solid'],
        ['partsolid', '部分实性', 'Part-solid'],
        ['ggn', '纯磨玻璃', 'Pure ground-glass'],
      ],
    ),
    choose('upper', ['位于上叶', 'In an upper lobe'], NO_OR_YES),
    choose('spic', ['毛刺', 'Spiculation'], ABSENT_OR_PRESENT),
    measure('count', ['CT 上结节总数', 'Number of nodules on CT'], { unit: COUNT, ph: examplePlaceholder(1) }),
    choose('emph', ['肺气肿', 'Emphysema'], ABSENT_OR_PRESENT),
    choose('fhx', ['肺癌家族史', 'Family history of lung cancer'], ABSENT_OR_PRESENT),
    choose(
      'smoke',
      ['吸烟史（现吸或既往，Mayo 用）', 'Smoking history (current or former, for Mayo)'],
      [
        ['no', '从不吸烟', 'Never'],
        ['yes', '现吸 / 既往吸烟', 'Current / former'],
      ],
    ),
    choose(
      'ca',
      ['≥5 年前胸外恶性肿瘤史（Mayo 用）', 'Extrathoracic cancer ≥5 years ago (for Mayo)'],
      ABSENT_OR_PRESENT,
    ),
    choose(
      'pet',
      ['PET-CT FDG 摄取（Herder，未做留空）', 'FDG uptake on PET-CT (for Herder; leave empty if not done)'],
      [
        ['absent', '无摄取（≤背景）', 'Absent (≤ background)'],
        ['faint', '轻度（≤纵隔血池）', 'Faint (≤ mediastinal blood pool)'],
        ['moderate', '中度（>纵隔血池）', 'Moderate (> mediastinal blood pool)'],
        ['intense', '明显（远高于纵隔血池）', 'Intense (far above the mediastinal blood pool)'],
      ],
      { optional: true },
    ),
  ),
  compute(v, t) {
    const age = num(v.age);
    const size = num(v.size);
    if (!(age > 0 && size > 0))
      return { error: t('请填写年龄与结节最大径', 'Enter the age and the largest nodule diameter') };
    const sex = lookUp(BROCK_SEX, v.sex);
    const type = lookUp(BROCK_TYPE, v.type);
    if (sex === undefined || type === undefined)
      return { error: t('请选择性别与结节类型', 'Select the sex and the nodule type') };

    const brock = brockProbability(age, size, sex + type, v);
    const mayo = mayoProbability(age, size, v);
    const uptake = lookUp(HERDER_UPTAKE, v.pet);
    const herder = uptake === undefined ? undefined : logistic(-4.739 + 3.691 * mayo + uptake);
    const solid = v.type === 'solid';
    const step = nextStep(size, brock, herder, v);
    const [label, probability] = solid && herder !== undefined ? ['Herder', herder] : ['Brock', brock];
    return {
      primary: { label, value: percent(probability), unit: step === MASS ? t('· 不适用', '· not applicable') : '' },
      level: step.level,
      lines: [
        line('Brock (PanCan)', percent(brock) + t('（含毛刺的完整模型）', ' (full model with spiculation)')),
        line('Mayo Clinic', percent(mayo)),
        line('Herder', herder === undefined ? t('未填 PET 摄取', 'No PET uptake entered') : percent(herder)),
        lineOrCaution(step.level === 'high', t('BTS 2015 下一步', 'BTS 2015 next step'), t(step.text)),
        line(
          t('适用', 'Scope'),
          t(
            'Brock 来自筛查队列（PanCan、BCCA），Mayo 来自偶发结节；两者均不适用于已知肺癌、近 5 年有其他恶性肿瘤、35 岁以下或免疫抑制者。',
            'Brock comes from screening cohorts (PanCan, BCCA) and Mayo from incidental nodules; neither applies to known lung cancer, another cancer in the last 5 years, patients under 35 or immunosuppression.',
          ),
        ),
      ],
      interpret: t(
        forPhysicians(
          'Brock 与 Mayo 估计恶性概率，Herder 在 PET 后加以校正。BTS 2015（实性结节）：Brock <10% 行 CT 体积随访，≥10% 行 PET-CT；Herder <10% 随访，10–70% 活检，>70% 切除。PET 仅适用于 ≥8 mm 的结节。',
          'Brock and Mayo estimate the probability of malignancy, and Herder corrects it after PET. BTS 2015 (solid nodules): Brock <10% CT volumetry, ≥10% PET-CT; Herder <10% surveillance, 10–70% biopsy, >70% excision. PET applies only to nodules ≥8 mm.',
        ),
      ),
    };
  },
  note: forPhysicians(
    'Brock：NEJM 2013；Mayo：Arch Intern Med 1997；Herder：Chest 2005；处理：BTS 2015。',
    'Brock: NEJM 2013; Mayo: Arch Intern Med 1997; Herder: Chest 2005; pathway: BTS 2015.',
  ),
};

export const LUNG_NODULE_RISK: readonly ClinicalTool[] = [imagingTool(lungNoduleRisk)];
