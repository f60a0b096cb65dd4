import { GUIDELINE_TOOL, numberedAnswers, select, visibleIf } from '#/tools/kit/fields';
import { NOTICE_DOSES_HIDDEN, NOTICE_REFERENCE_ONLY, NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { allNumbers, isYes, leadingInteger, lookUp } from '#/tools/kit/read';
import { line, withCautions } from '#/tools/kit/result';
import { topicCard } from '#/tools/kit/topicCard';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

const SEQUENCE_SCORES = numberedAnswers(['1', '2', '3', '4', '5'], 1);

const PI_RADS_SCORES = {
  '1': { detection: '约 3%', level: 'ok', management: '临床显著癌极不可能：一般不活检，按 PSA/临床随访' },
  '2': { detection: '约 6%', level: 'ok', management: '临床显著癌不太可能：一般不活检，临床随访' },
  '3': { detection: '约 20%', level: 'warn', management: NOTICE_THRESHOLDS_HIDDEN },
  '4': { detection: '约 53%', level: 'high', management: '临床显著癌可能：建议 MRI 靶向活检' },
  '5': { detection: '约 83%', level: 'high', management: '临床显著癌高度可能：建议 MRI 靶向活检' },
} as const;

type ZoneScore = { score: number; basis: string };

function peripheralZone(dwi: number, isDcePositive: boolean): ZoneScore {
  const basis = `PZ 以 DWI 为主导；DWI=${dwi}`;
  if (dwi !== 3) return { score: dwi, basis: `${basis}→PI-RADS ${dwi}` };
  return isDcePositive
    ? { score: 4, basis: `${basis} + DCE${NOTICE_THRESHOLDS_HIDDEN}` }
    : { score: 3, basis: `${basis} + DCE阴性→PI-RADS 3` };
}

function transitionZone(t2: number, dwi: number): ZoneScore {
  const basis = `TZ 以 T2 为主导；T2=${t2}`;
  const isRaised = (t2 === 2 && dwi >= 4) || (t2 === 3 && dwi === 5);
  return isRaised
    ? { score: t2 + 1, basis: basis + NOTICE_THRESHOLDS_HIDDEN }
    : { score: t2, basis: `${basis}→PI-RADS ${t2}` };
}

const piRads: ClinicalTool = {
  key: 'pi_rads',
  name: '前列腺 PI-RADS v2.1 评分',
  short: 'PI-RADS',
  icon: '🔬',
  ...GUIDELINE_TOOL,
  desc: '按分区主导序列（PZ 用 DWI、TZ 用 T2）与升级规则计算 PI-RADS 1–5 并给出处理。',
  inputs: [
    select('zone', '病灶分区', [
      ['pz', '外周带 PZ（DWI 主导）'],
      ['tz', '移行带 TZ（T2 主导）'],
    ]),
    select('dwi', 'DWI/ADC 评分', SEQUENCE_SCORES),
    select('t2', 'T2WI 评分', SEQUENCE_SCORES, visibleIf('zone', 'tz')),
    select(
      'dce',
      'DCE 动态增强',
      [
        ['1', '阳性（局灶早期强化对应可疑灶）'],
        ['0', '阴性'],
      ],
      visibleIf('zone', 'pz'),
    ),
  ],
  compute(v) {
    if (!v.zone) return { error: '请选择病灶分区' };
    const isPeripheral = v.zone === 'pz';
    const dwi = leadingInteger(v.dwi);
    const { score, basis } = isPeripheral
      ? peripheralZone(dwi, isYes(v.dce))
      : transitionZone(leadingInteger(v.t2), dwi);
    const row = lookUp(PI_RADS_SCORES, String(score));
    if (!row) return { error: isPeripheral ? '外周带请填 DWI 评分' : '移行带请填 T2WI 评分' };
    return {
      primary: { label: '评分', value: `PI-RADS ${score}`, unit: '' },
      level: row.level,
      lines: [
        line('评分', `PI-RADS ${score}（临床显著癌检出率 ${row.detection}）`),
        line('判定依据', basis),
        line('处理', row.management),
        line(
          '说明',
          'PI-RADS v2.1：外周带以 DWI/ADC 主导（DWI=3 时 DCE 阳性升 4）；移行带以 T2 主导（T2=2+DWI≥4 升 3、T2=3+DWI=5 升 4）；DCE 仅作外周带 3 分的裁决因素',
        ),
        line('依据', 'PI-RADS v2.1（ACR/ESUR/AdMeTech）'),
      ],
      interpret: `1–2 临床显著癌可能性低一般不活检；3 不明确结合 PSA 密度决定；4–5 建议 MRI 靶向活检。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: '依据 PI-RADS v2.1；用于前列腺 mpMRI 评分与处理，供执业医师参考。',
};

const BOSNIAK_CLASSES = [
  {
    code: 'I',
    label: 'I — 单纯囊肿',
    risk: '良性',
    headline: '无需随访',
    level: 'ok',
    management: '单纯囊肿（薄≤2 mm 光滑壁、均质单纯液体、无分隔/钙化，壁可强化）：无需随访',
  },
  {
    code: 'II',
    label: 'II — 良性微复杂',
    risk: '良性',
    headline: '无需随访',
    level: 'ok',
    management: '少量(1–3)薄(≤2 mm)分隔可强化、可任何钙化，或均质高密度/显著 T2 高信号非强化：无需随访',
  },
  {
    code: 'IIF',
    label: 'IIF — 可能良性（需随访）',
    risk: '可能良性',
    headline: '影像随访',
    level: 'info',
    management:
      '光滑微厚(3 mm)强化壁/分隔，或多(≥4)条薄强化分隔等：影像随访（如 6 月、12 月，之后每年至 5 年）；形态升级则重新分类',
  },
  {
    code: 'III',
    label: 'III — 不确定',
    risk: '不确定',
    headline: '手术/主动监测',
    level: 'high',
    management: '厚(≥4 mm)或不规则强化壁/分隔：手术（部分切除/肾切除）或主动监测，结合年龄与合并症决策；MRI 有助定性',
  },
  {
    code: 'IV',
    label: 'IV — 明确恶性',
    risk: '明确恶性',
    headline: '手术',
    level: 'high',
    management: '含强化软组织/结节成分：手术（肾部分切除/根治），按肾癌处理',
  },
] as const;

const bosniak = topicCard({
  key: 'bosniak',
  name: '肾囊性病变 Bosniak 分级（CT/MRI）',
  short: 'Bosniak',
  icon: '🫘',
  ...GUIDELINE_TOOL,
  desc: '按 Bosniak 2019 类别给出恶性风险与处理（无需随访/影像随访/手术）。',
  ask: ['category', 'Bosniak 类别（2019 版）'],
  missing: '请选择 Bosniak 类别',
  primary: '处理',
  topics: BOSNIAK_CLASSES.map(cyst => ({
    ...cyst,
    rows: [
      ['类别', `Bosniak ${cyst.code}：${cyst.risk}`],
      ['处理', cyst.management],
      ['强化标准', '2019 版统一强化定义：CT 增强较平扫升高≥20 HU，或 MR 信号增加≥15%；薄=≤2 mm、微厚=3 mm、多=≥4 条'],
      [
        '说明',
        '随访中形态升级（分隔增多/壁增厚/不规则强化）是恶性的强预测，应重新分级；囊性病灶活检多不推荐（IV 含实性成分除外）',
      ],
      ['依据', 'Bosniak 肾囊性病变分类 2019 版（CT/MRI）'],
    ],
  })),
  interpret: `Bosniak 2019 版按 CT/MRI 对肾囊性病变分级：I、II 级良性，无需随访；IIF 级可能良性，影像随访；III 级不确定，手术或主动监测；IV 级明确恶性，手术。强化指 CT 升高 ≥20 HU 或 MR 信号增加 ≥15%。本工具用于标准化分类与处理，供执业医师参考。 ${NOTICE_DOSES_HIDDEN}`,
  note: '依据 Bosniak 2019 版肾囊性病变分类；用于分级与处理，供执业医师参考。',
});

const VI_RADS_SCORES = {
  '1': {
    invasion: '肌层浸润极不可能',
    management: 'NMIBC 可能性高：按非肌层浸润性膀胱癌处理（TURBT），结合膀胱镜与病理',
    level: 'ok',
  },
  '2': { invasion: '肌层浸润不太可能', management: '倾向 NMIBC：TURBT；结合临床', level: 'ok' },
  '3': {
    invasion: '不确定（内层不可见但无明确肌层浸润）',
    management: '结合临床与 Re-TURBT；多学科评估',
    level: 'warn',
  },
  '4': {
    invasion: '肌层浸润可能',
    management: '倾向 MIBC：泌尿外科/多学科评估分期与治疗（根治性膀胱切除/保膀胱综合治疗）',
    level: 'high',
  },
  '5': {
    invasion: '肌层浸润很可能并超出膀胱（侵犯膀胱周围脂肪）',
    management: 'MIBC 并外侵可能：多学科分期与治疗',
    level: 'high',
  },
} as const;

const viRads: ClinicalTool = {
  key: 'vi_rads',
  name: '膀胱 VI-RADS（mpMRI 肌层浸润）',
  short: 'VI-RADS',
  icon: '💧',
  ...GUIDELINE_TOOL,
  desc: '按 T2(SC)、DWI、DCE 三序列评分与主导序列规则计算 VI-RADS 1–5，评估膀胱癌肌层浸润。',
  inputs: [
    select('sc', 'T2WI 结构类别（SC）评分', SEQUENCE_SCORES),
    select('dwi', 'DWI/ADC 类别评分', SEQUENCE_SCORES),
    select('dce', 'DCE 动态增强类别评分', SEQUENCE_SCORES),
    select('dwi_adequate', 'DWI 图像质量', [
      ['1', '良好（DWI 为主导）'],
      ['0', '不佳（以 DCE 为主导）'],
    ]),
  ],
  compute(v) {
    const structural = leadingInteger(v.sc);
    const dwi = leadingInteger(v.dwi);
    const dce = leadingInteger(v.dce);
    const [score, dominant] = v.dwi_adequate === '0' ? [dce, 'DCE（DWI 质量不佳时以 DCE 为主导）'] : [dwi, 'DWI'];
    const row = lookUp(VI_RADS_SCORES, String(score));
    if (!row || !allNumbers(structural, dwi, dce)) return { error: '请分别选择 T2(SC)、DWI、DCE 评分' };
    const result: CalcSuccess = {
      primary: { label: 'VI-RADS', value: `VI-RADS ${score}`, unit: '' },
      level: row.level,
      lines: [
        line('VI-RADS', `VI-RADS ${score}：${row.invasion}`),
        line(
          '判定依据',
          `主导序列 ${dominant}=${score}；T2(SC)=${structural}、DWI=${dwi}、DCE=${dce}（T2 为首过/结构评估，DWI 为主导功能序列，DCE 在 DWI 不佳时主导）`,
        ),
        line(
          '肌层浸润',
          score >= 3
            ? 'VI-RADS ≥3：提示肌层浸润可能（≥3 高敏感、≥4 更特异），建议泌尿外科/多学科评估'
            : 'VI-RADS ≤2：肌层浸润可能性低，倾向非肌层浸润性',
        ),
        line('处理', row.management),
        line(
          '说明',
          'VI-RADS（2018）以多参数 MRI 评估逼尿肌浸润：T2、DWI、DCE 各评 1–5 分，再合成总评分 1–5；最终分期仍需膀胱镜与病理（TURBT/Re-TURBT）',
        ),
        line('依据', 'VI-RADS 膀胱影像报告与数据系统（Panebianco 等，2018）'),
      ],
      interpret: `VI-RADS 由 T2、DWI、DCE 三个序列（各 1–5 分）预测肌层浸润，DWI 为主导功能序列，DWI 质量不佳时由 DCE 主导；总评分从 1（极不可能）到 5（浸润超出膀胱）。≥3 提示肌层浸润（≥4 更特异），应行泌尿外科/多学科评估。${NOTICE_REFERENCE_ONLY}`,
    };
    return withCautions(result, {
      when: score <= 2 && Math.max(structural, dce) >= 4,
      text: '各序列评分不一致：T2 或 DCE 提示肌层浸润，请复核图像，不能仅凭主导序列排除',
    });
  },
  note: '依据 VI-RADS（Panebianco 等，2018）；用于膀胱癌肌层浸润 mpMRI 评分，供执业医师参考。',
};

export const UROLOGIC_IMAGING: readonly ClinicalTool[] = [piRads, bosniak, viRads];
