/*
 * Two calculators work out a first antibiotic dose from weight and kidney function, and two
 * reference cards give fixed text for a chosen topic. In both calculators the weight sets the size
 * of the dose, while the creatinine clearance selects a row of an interval table, which also sets
 * the level of the result. Missing or invalid numbers stop the calculation before a dose is worked
 * out. The renal card repeats limits from the calculators as plain text, so a change to an
 * interval table must be made there too.
 */
import { number, select } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { bandOf, cautionLineIf, line, lineIf, lineOrCaution } from '#/tools/kit/result';
import { roundDose } from '#/tools/kit/round';
import { referenceCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

/**
 * A row applies from its `from` value upwards, so a clearance of 50 gives q12h and 49.9 gives
 * q24h. `mostPerDay` is the largest number of doses that the interval allows: q8–12h counts as 3,
 * for the shorter gap. The daily limit in `compute` depends on it.
 */
const VANCOMYCIN_INTERVALS = [
  { from: 90, text: 'q8–12h', mostPerDay: 3, level: 'info' },
  { from: 50, text: 'q12h', mostPerDay: 2, level: 'info' },
  { from: 20, text: 'q24h', mostPerDay: 1, level: 'warn' },
  { from: 0, text: '负荷后按血药浓度/TDM 给药（间隔不固定）', mostPerDay: 1, level: 'warn' },
] as const;

const vancoDose: ClinicalTool = {
  key: 'vanco_dose',
  name: '万古霉素经验给药',
  short: '万古给药',
  icon: '💊',
  group: '用药安全',
  desc: '按体重与肌酐清除率给出万古霉素经验性负荷量、维持量与给药间隔(AUC 导向，须 TDM)。',
  doses: '万古霉素',
  inputs: [
    number('weight', '体重(实际)', { unit: 'kg', param: 'weight' }),
    number('crcl', '肌酐清除率 CrCl', { unit: 'mL/min', param: 'crcl' }),
    select('needload', '是否给负荷量', [
      ['1', '需要(危重/严重MRSA/快速达标)'],
      ['0', '暂不需要'],
    ]),
  ],
  // Weight determines the loading and maintenance doses, and clearance determines the interval
  // alone. At 70 kg and 90 mL/min the maintenance dose is 1050 to 1400 mg, shown as 1000–1500.
  compute(v) {
    const weight = num(v.weight);
    const crcl = num(v.crcl);
    // The condition is written as a negated positive test so that NaN fails it too, since every
    // comparison with NaN is false. A clearance of 0 is accepted and reaches the last row of the
    // table.
    if (!(weight > 0 && crcl >= 0)) return { error: '请填写体重与肌酐清除率(CrCl)' };

    // The maximum applies to the rounded amount: 130 kg gives 3250 mg and is cut to 3000. The
    // weight goes to `roundDose` as well, because a small patient needs finer rounding: 6 kg gives
    // 150 mg, not a multiple of 250.
    const loading = Math.min(roundDose(25 * weight, 250, weight), 3000);
    // Both ends of the range are rounded separately. At 41 kg, 615 mg becomes 500 and 820 mg
    // becomes 750.
    const maintenance = `${roundDose(15 * weight, 250, weight)}–${roundDose(20 * weight, 250, weight)}`;
    const { text, mostPerDay, level } = bandOf(crcl, VANCOMYCIN_INTERVALS);

    // The loading dose appears when the answer is '1'; a blank answer counts as no and gives no
    // error. The daily limit uses the upper maintenance dose before rounding: 113 kg at q12h gives
    // 20 × 113 × 2 = 4520 mg and a warning, while two rounded doses of 2250 mg would reach just
    // 4500 and hide it.
    return {
      primary: { label: '维持量', value: maintenance, unit: 'mg/次' },
      level,
      lines: [
        ...cautionLineIf(v.needload === '1', `${loading} mg（25 mg/kg，封顶 3000 mg）`, '负荷量'),
        line('维持单次', `${maintenance} mg（15–20 mg/kg）`),
        line('给药间隔', text),
        line('目标', 'AUC/MIC 400–600（设 MIC 1），24–48h 内达标'),
        lineOrCaution(20 * weight * mostPerDay > 4500, '每日上限', '约 4500 mg/日；>4000 mg/日需密切监测'),
      ],
      interpret:
        '依据 2020 ASHP/IDSA/SIDP/PIDS 共识的经验起始方案：按实际体重，负荷量 20–35 mg/kg（常用 25 mg/kg，最多 3000 mg），用于危重、严重 MRSA 感染或需快速达标者；维持量 15–20 mg/kg，间隔按 CrCl 确定。目标 AUC/MIC 400–600（MIC 按 1 mg/L），24–48 h 内尽早以 TDM 或贝叶斯法调整，不可仅凭本估算长期给药。肥胖者按实际体重给负荷量 20–25 mg/kg，并更早监测。AKI、血液透析与 CRRT 另行给药（血液透析：先给负荷量，每次透析后补充，按透析前浓度 15–20 mg/L 调整）。本估算用于成人，儿童另按儿科方案。注意监测肾功能与合用的其他肾毒性药物。',
    };
  },
  note: '依据 ASHP/IDSA/SIDP/PIDS 2020 万古霉素监测共识；经验起始值，必须以 TDM/AUC 调整，供执业医师参考。',
};

/**
 * `usual` is empty because the dose is a single figure, not a range. `step` is the rounding unit
 * in milligrams, and it is larger here than for gentamicin.
 */
const AMIKACIN = { name: '阿米卡星', mgPerKg: 15, step: 25, usual: '', trough: '<4 mg/L（理想不可测）' };
/**
 * The calculation uses 7 mg/kg, the top of the usual range. `usual` starts with a comma because it
 * is joined directly to that figure, as in `7 mg/kg，5–7 mg/kg`.
 */
const GENTAMICIN_TOBRAMYCIN = {
  name: '庆大霉素/妥布霉素',
  mgPerKg: 7,
  step: 10,
  usual: '，5–7 mg/kg',
  trough: '<1 mg/L（理想不可测）',
};

/**
 * The interval table and `compute` share this limit. If they differed, the result could show a
 * dose beside the advice not to use this method.
 */
const EXTENDED_INTERVAL_FROM_CRCL = 20;
/**
 * The same words serve as the headline and as the start of the interval text when the clearance is
 * too low.
 */
const NO_EXTENDED_INTERVAL = '不宜用延长间隔法';

/**
 * A clearance of 60 gives q24h, 59 gives q36h and 39 gives q48h. The row from 0 holds advice
 * instead of an interval, and it is the one with the level `high`.
 */
const AMINOGLYCOSIDE_INTERVALS = [
  { from: 60, text: 'q24h', level: 'info' },
  { from: 40, text: 'q36h', level: 'warn' },
  { from: EXTENDED_INTERVAL_FROM_CRCL, text: 'q48h', level: 'warn' },
  { from: 0, text: `${NO_EXTENDED_INTERVAL}（改传统给药/按浓度，咨询药师/感染科）`, level: 'high' },
] as const;

/**
 * This sentence stands alone when the method does not suit the patient, and it is also part of the
 * full explanation. It contains no dose, so the result below the limit stays free of doses.
 */
const CONVENTIONAL_DOSING = 'CrCl <20 或血液透析者改传统给药或按血药浓度给药，并咨询药师/感染科。';
/**
 * There is no closing punctuation, because the text continues after it in one place and ends after
 * it in the other.
 */
const TOXICITY = '注意肾毒性与耳毒性；重症肌无力者避免';
/**
 * The weight rules are instructions for the user; the calculator takes the entered weight as it
 * is. With an ideal weight of 70 kg and an actual weight of 100 kg, which is above 84 kg (120%),
 * the user enters 70 + 0.4 × 30 = 82 kg. The intervals in this text repeat
 * `AMINOGLYCOSIDE_INTERVALS` and must change with it.
 */
const EXTENDED_INTERVAL_METHOD = `高剂量延长间隔方案：庆大霉素/妥布霉素 5–7 mg/kg（Hartford 列线图用 7，Urban-Craig 列线图用 5），阿米卡星 15 mg/kg；间隔自 q24h 起按 CrCl 延长（≥60 q24h、40–59 q36h、20–39 q48h）。给药体重：非肥胖者用理想体重（IBW）；实际体重超过 IBW 的 120% 时用校正体重 = IBW + 0.4 ×（实际体重 − IBW）；低体重者用实际体重。${CONVENTIONAL_DOSING}本估算用于成人，儿童另按儿科方案。首剂后 6–14 h 测随机浓度，查列线图定间隔。${TOXICITY}；目标谷浓度：庆大霉素/妥布霉素 <1 mg/L、阿米卡星 <4 mg/L。`;

const aminoDose: ClinicalTool = {
  key: 'amino_dose',
  name: '氨基糖苷经验给药',
  short: '氨基糖苷',
  icon: '💊',
  group: '用药安全',
  desc: '庆大霉素/妥布霉素/阿米卡星 高剂量延长间隔(每日一次)经验给药，按给药体重与 CrCl，须 TDM。',
  doses: 'drug',
  inputs: [
    select('drug', '药物', [
      ['gent', '庆大霉素/妥布霉素'],
      ['amik', '阿米卡星'],
    ]),
    number('weight', '给药体重', { unit: 'kg' }),
    number('crcl', '肌酐清除率 CrCl', { unit: 'mL/min', param: 'crcl' }),
  ],
  // Kidney function changes the interval and leaves the single dose as it is, down to a clearance
  // of 20. Below that, the result replaces the dose with advice.
  compute(v) {
    const weight = num(v.weight);
    const crcl = num(v.crcl);
    // An empty drug answer must be refused here, because the selection below treats any value
    // other than 'amik' as gentamicin or tobramycin.
    if (!(v.drug && weight > 0 && crcl >= 0)) return { error: '请选择药物并填写给药体重与 CrCl' };

    const { name, mgPerKg, step, usual, trough } = v.drug === 'amik' ? AMIKACIN : GENTAMICIN_TOBRAMYCIN;
    // For gentamicin at 72 kg, 504 mg rounds to 500. At 2 kg the result is exactly 14 mg, because
    // the weight passed to `roundDose` prevents coarse rounding.
    const dose = roundDose(mgPerKg * weight, step, weight);
    const { text, level } = bandOf(crcl, AMINOGLYCOSIDE_INTERVALS);
    // This flag controls each place that could show the dose: the headline, its unit, the dose
    // line and the explanation. The dose is still calculated when the flag is false, so a new line
    // that uses it needs the same check.
    const isIntervalSuitable = crcl >= EXTENDED_INTERVAL_FROM_CRCL;

    // At a clearance of 19.9 the headline is text without a unit, and the lines for the single
    // dose and for level monitoring are left out. The endocarditis caution belongs to gentamicin
    // and also depends on a dose being shown.
    return {
      primary: {
        label: '经验剂量',
        value: isIntervalSuitable ? dose : NO_EXTENDED_INTERVAL,
        unit: isIntervalSuitable ? `mg ${name}` : '',
      },
      level,
      lines: [
        ...lineIf(isIntervalSuitable, '单次剂量', `${dose} mg（${mgPerKg} mg/kg${usual}）`),
        line('给药间隔', text),
        line('目标谷浓度', trough),
        ...cautionLineIf(isIntervalSuitable && v.drug === 'gent', '感染性心内膜炎的协同治疗不用此剂量'),
        ...lineIf(isIntervalSuitable, 'TDM', '首剂后 6–14h 测随机浓度，按 Hartford 列线图定间隔'),
      ],
      interpret: isIntervalSuitable ? EXTENDED_INTERVAL_METHOD : `${CONVENTIONAL_DOSING}${TOXICITY}。`,
    };
  },
  note: '高剂量延长间隔(每日一次)经验方案，按给药体重(IBW/校正体重)与 CrCl；须 TDM，CrCl<20/透析者另行处理，供执业医师参考。',
};

/**
 * The chosen drug selects one topic, and its `rows` are pairs of a label and a text. Nothing is
 * calculated, so the clearance limits are plain text. The aminoglycoside topic repeats the limits
 * 60, 40 and 20 from `AMINOGLYCOSIDE_INTERVALS`, and the vancomycin topic quotes the name of the
 * calculator above, so both must follow changes there.
 */
const abxRenal = referenceCard({
  key: 'abx_renal',
  name: '抗菌药肾功能调整要点',
  short: '抗菌肾调整',
  icon: '🦠',
  group: '用药安全',
  desc: '常用抗菌药按肾功能(CrCl)的调整/避免要点与关键安全点；含「一般无需调整」清单，以说明书为准。',
  doses: 'drug',
  ask: ['drug', '药物'],
  missing: '请选择药物',
  primary: '肾功能要点',
  topics: [
    {
      code: 'cefepime',
      label: '头孢吡肟',
      headline: '头孢吡肟：CrCl ≤60 起调整，警惕神经毒性',
      rows: [
        ['CrCl 30–60', '按说明书分档延长间隔；首剂不减'],
        ['CrCl <30', '按说明书分档延长间隔，再减单次剂量；首剂不减'],
        ['安全点', '未按肾功能减量可致脑病、肌阵挛、非惊厥性癫痫持续状态；新发意识改变时停药并查脑电图'],
      ],
    },
    {
      code: 'piptazo',
      label: '哌拉西林他唑巴坦',
      headline: '哌拉西林他唑巴坦：CrCl ≤40 起减量',
      rows: [
        ['CrCl 20–40', '2.25 g q6h，院内肺炎 3.375 g q6h（FDA 说明书；各国说明书分档不同）'],
        ['CrCl <20', '2.25 g q8h，院内肺炎 2.25 g q6h（FDA 说明书；各国说明书分档不同）'],
        ['安全点', '与万古霉素合用时肌酐升高、AKI 报告增多，合用期间每日查肌酐，能换则换'],
      ],
    },
    {
      code: 'carbapenem',
      label: '碳青霉烯',
      headline: '碳青霉烯：肾功能减退时须按 CrCl 减量，防惊厥',
      rows: [
        ['美罗培南 CrCl 26–50', '1 g q12h（常用量 1 g q8h）'],
        ['美罗培南 CrCl 10–25', '0.5 g q12h（常用量 1 g q8h）'],
        ['美罗培南 CrCl <10', '0.5 g q24h（常用量 1 g q8h）'],
        ['厄他培南 CrCl ≤30', '0.5 g q24h'],
        ['亚胺培南', '按说明书分档'],
        ['安全点', '蓄积可致惊厥，亚胺培南较明显；可使丙戊酸浓度骤降，避免合用'],
      ],
    },
    {
      code: 'vancomycin',
      label: '万古霉素',
      headline: '万古霉素：负荷量不减，维持量按 CrCl 与 AUC',
      rows: [
        ['调整', '负荷量按实际体重、不因肾功能减少；维持间隔随 CrCl 延长，见「万古霉素经验给药」'],
        ['安全点', '目标 AUC/MIC 400–600，超过 600 时肾毒性增加；肾功能波动时按血药浓度逐剂给药'],
      ],
    },
    {
      code: 'aminoglycoside',
      label: '氨基糖苷',
      headline: '氨基糖苷：CrCl <60 延长间隔，<20 不用延长间隔法',
      rows: [
        ['CrCl 40–59', '单次剂量不减，q36h'],
        ['CrCl 20–39', '单次剂量不减，q48h'],
        ['CrCl <20/透析', '按血药浓度给药'],
        ['安全点', '肾毒性多可逆，耳毒性常不可逆；疗程尽量短，避免合用其他肾毒性药物'],
      ],
    },
    {
      code: 'fq',
      label: '氟喹诺酮',
      headline: '左氧氟沙星 CrCl <50、环丙沙星 <30 减量；莫西沙星不调',
      rows: [
        ['左氧氟沙星 CrCl 20–49', '750 mg q48h（750 mg 方案）'],
        ['左氧氟沙星 CrCl 10–19', '首剂 750 mg 后 500 mg q48h（750 mg 方案）'],
        ['环丙沙星 CrCl <30', '间隔延长至 q18–24h'],
        ['莫西沙星', '无需调整'],
        ['安全点', '蓄积时惊厥、低血糖与 QT 延长风险增加；口服与含钙、镁、铝、铁制剂错开服用'],
      ],
    },
    {
      code: 'fluconazole',
      label: '氟康唑',
      headline: '氟康唑：CrCl ≤50 维持量减半',
      rows: [
        ['CrCl ≤50', '首剂（负荷量）不减；未透析者维持量减半，血液透析者每次透析后给全量'],
        ['安全点', '单剂 150 mg 治疗阴道念珠菌病无需调整；注意 QT 延长及与华法林、磺脲类的相互作用'],
      ],
    },
    {
      code: 'acyclovir',
      label: '阿昔洛韦',
      headline: '阿昔洛韦（静脉）：CrCl ≤50 延长间隔，充分水化',
      rows: [
        ['CrCl 25–50', '静脉单次量 q12h'],
        ['CrCl 10–24', '静脉单次量 q24h'],
        ['CrCl <10', '静脉单次量减半，q24h'],
        ['安全点', '可在肾小管析出结晶：每剂输注 ≥1 h 并充分水化；蓄积可致震颤、谵妄等神经毒性'],
      ],
    },
    {
      code: 'tmpsmx',
      label: '复方磺胺',
      headline: '复方磺胺：CrCl 15–30 减半，<15 不推荐',
      rows: [
        ['CrCl >30', '常规量'],
        ['CrCl 15–30', '半量'],
        ['CrCl <15', '不推荐使用'],
        ['安全点', '可致高钾血症，合用 ACEI/ARB、螺内酯时尤甚；甲氧苄啶抑制肌酐分泌，肌酐可轻度升高而 GFR 不变'],
      ],
    },
    {
      code: 'nitrofurantoin',
      label: '呋喃妥因',
      headline: '呋喃妥因：CrCl <30 避免使用',
      rows: [
        ['要点', '肾功能减退时尿药浓度不足而毒性增加；CrCl 30–60 mL/min 各说明书与指南不一，仅限下尿路感染短疗程'],
      ],
    },
    {
      code: 'daptomycin',
      label: '达托霉素',
      headline: '达托霉素：CrCl <30 改 q48h',
      rows: [
        ['CrCl <30', '单次剂量不变，间隔由 q24h 延至 q48h；血液透析、腹膜透析者亦然，透析日于透析后给药'],
        ['安全点', '每周查 CK，肾功能不全或合用他汀者更勤；有肌痛伴 CK 升高时停药'],
      ],
    },
    {
      code: 'colistin',
      label: '多黏菌素',
      headline: '黏菌素按 CrCl 减量，多黏菌素 B 不按肾功能减量',
      rows: [
        [
          '调整',
          '黏菌素（多黏菌素 E 甲磺酸盐）给负荷量后按 CrCl 调整维持量；多黏菌素 B 按 2019 国际共识不因肾功能减量，国内说明书另有规定时以其为准',
        ],
        ['安全点', '肾毒性与剂量相关，每日查肌酐；可致口周麻木、神经肌肉阻滞；核对剂量单位（mg 基质与万单位）'],
      ],
    },
    {
      code: 'no_adjust',
      label: '一般无需调整(清单)',
      headline: '一般无需按肾功能调整的抗菌药',
      rows: [
        [
          '清单',
          '头孢曲松、苯唑西林、阿奇霉素、多西环素、替加环素、克林霉素、莫西沙星、利奈唑胺、甲硝唑、卡泊芬净、米卡芬净、伏立康唑（口服）',
        ],
        [
          '注意',
          '头孢曲松在肝肾功能均严重不全时每日 ≤2 g；伏立康唑静脉制剂的助溶剂在 CrCl <50 mL/min 时蓄积，宜改口服；利奈唑胺在肾功能不全者血小板减少更多见',
        ],
      ],
    },
    {
      code: 'augmented',
      label: '增强肾清除(ARC)',
      headline: '增强肾清除：CrCl >130，常规剂量可能不足',
      rows: [
        ['识别', 'CrCl >130 mL/min/1.73m²；多见于年轻的创伤、脑损伤、烧伤与脓毒症患者；以实测尿肌酐清除率为准'],
        ['对策', 'β-内酰胺用说明书高限剂量、缩短间隔或延长输注；万古霉素与氨基糖苷尽早 TDM'],
      ],
    },
  ],
  interpret: `各药的肾功能分档随各国说明书与本院方案而异；本表只列关键阈值与安全点，并非完整剂量表，具体剂量以最新药品说明书和本院方案为准。透析（IHD/CRRT）另有给药方案；增强肾清除者需要更高剂量。${NOTICE_REFERENCE_ONLY}`,
  note: '常用抗菌药肾功能调整/避免关键要点与安全点(头孢吡肟神经毒性、ARC 需增量等)，非完整剂量表；以说明书/本院方案为准，供执业医师参考。',
});

/**
 * Each topic covers one way in which drug exposure relates to effect, or one method of giving the
 * drug. Unlike those of the renal card, these topics carry their own `source`, which the
 * explanation shows.
 */
const pkpdDosing = referenceCard({
  key: 'pkpd_dosing',
  name: '抗菌药 PK/PD 给药策略',
  short: 'PK/PD给药',
  icon: '📈',
  group: '用药安全',
  desc: '时间依赖/浓度依赖/AUC 型抗菌药的 PK/PD 靶值与优化给药策略(延长输注、每日一次等)。',
  ask: ['topic', '查看内容'],
  missing: '请选择查看内容',
  primary: 'PK/PD',
  topics: [
    {
      code: 'time',
      label: '时间依赖(T>MIC)',
      headline: '时间依赖：延长游离浓度高于 MIC 的时间',
      rows: [
        ['代表药', 'β-内酰胺类：青霉素类、头孢菌素、碳青霉烯、氨曲南'],
        ['靶值', '给药间隔中 fT>MIC：碳青霉烯约 40%、青霉素类约 50%、头孢菌素约 60–70%；危重患者宜达 100%'],
        ['策略', '增加给药次数或延长输注，优于单纯加大单次剂量'],
      ],
      source: '抗菌药 PK/PD 综述（Clin Infect Dis 1998）；SFPT/SFAR 重症 β-内酰胺优化指南 2019',
    },
    {
      code: 'conc',
      label: '浓度依赖(Cmax/MIC)',
      headline: '浓度依赖：提高峰浓度，日剂量集中给药',
      rows: [
        ['代表药', '氨基糖苷类'],
        ['靶值', 'Cmax/MIC ≥8–10'],
        ['策略', '每日一次足量给药，肾功能减退时延长间隔而不减单次量；心内膜炎协同治疗等例外'],
      ],
      source: '氨基糖苷 Cmax/MIC 与疗效研究（J Infect Dis 1987）；Hartford 每日一次给药研究 1995',
    },
    {
      code: 'auc',
      label: 'AUC/MIC 型',
      headline: 'AUC/MIC 型：看 24 h 总暴露量',
      rows: [
        ['万古霉素', 'AUC/MIC 400–600（MIC 按 1 mg/L）；以 AUC 而非单一谷浓度调整'],
        ['氟喹诺酮', '革兰阴性杆菌 AUC/MIC ≥125；肺炎链球菌 fAUC/MIC ≥30–40'],
        ['策略', '由日总剂量决定暴露量；MIC 升高而剂量无法再加时换药，不勉强加量'],
      ],
      source: 'ASHP/IDSA/SIDP/PIDS 万古霉素监测共识 2020；环丙沙星重症药效学研究（Antimicrob Agents Chemother 1993）',
    },
    {
      code: 'infusion',
      label: '延长/持续输注',
      headline: '延长/持续输注：先给负荷量，再慢输',
      rows: [
        ['适用', '危重、脓毒症、MIC 偏高或增强肾清除者使用 β-内酰胺类时'],
        ['做法', '首剂 30 min 输完；其后哌拉西林他唑巴坦每剂输 4 h，美罗培南每剂输 3 h；持续输注须先给负荷量'],
        ['注意', '核对室温稳定性（碳青霉烯较差，不宜一次配 24 h 量）、管路占用与配伍；肾功能减退时照常减量'],
      ],
      source: 'SSC 成人脓毒症指南 2021；β-内酰胺延长输注国际共识 2023',
    },
    {
      code: 'pae',
      label: 'PAE 与原则',
      headline: '抗生素后效应（PAE）与给药原则',
      rows: [
        ['PAE', '药物浓度降至 MIC 以下后细菌仍受抑制的时间；氨基糖苷与氟喹诺酮对革兰阴性杆菌较长，故可减少给药次数'],
        ['β-内酰胺', '对革兰阴性杆菌几无 PAE（碳青霉烯除外），漏用或间隔过长即失去抑菌作用'],
        ['原则', '首剂足量、不因肾功能减少；获得 MIC 与血药浓度后再个体化，好转后及时降阶梯'],
      ],
      source: '抗菌药 PK/PD 综述（Clin Infect Dis 1998）',
    },
  ],
  // The explanation is a function because the source changes with the topic. A topic without a
  // `source` would print the word undefined here.
  interpret: topic =>
    `依据：${topic.source}。按 PK/PD 给药（延长输注、每日一次、按 AUC 调整）可提高疗效并减少耐药。靶值多以 MIC 为基础，须结合分离菌的 MIC、感染部位的组织浓度、肾功能（含增强肾清除）与本院方案，有条件时行 TDM。${NOTICE_REFERENCE_ONLY}`,
  note: '抗菌药 PK/PD 靶值与优化给药(T>MIC 延长输注、浓度依赖每日一次、万古 AUC)；结合 MIC/部位/肾功能与本院方案，供执业医师参考。',
});

export const ANTIBIOTIC_DOSING: readonly ClinicalTool[] = [vancoDose, aminoDose, abxRenal, pkpdDosing];
