/*
 * Turns a doctor's answers about chronic hepatitis B or C into a treatment verdict with its
 * grounds, drugs and follow-up. For hepatitis B, a chain of early returns picks one indication,
 * and `compute` lays it out as a result with extra cautions. For hepatitis C, `compute` first
 * rejects a missing cirrhosis stage, then handles pregnancy, and only then chooses between the two
 * regimens. In both, the order of the checks decides which rule wins when several apply. The
 * functions keep no state, so the same answers give the same result.
 */
import { GUIDELINE_TOOL, items, PRESENT_ABSENT, select, yesNo } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_REFERENCE_ONLY, NOTICE_REGIMENS_UNVERIFIED } from '#/tools/kit/notices';
import { isAnyMissing, isYes, namesWithAnswer } from '#/tools/kit/read';
import { cautionLine, cautionLineIf, line, lineOrCaution } from '#/tools/kit/result';
import type { CalcResult, ClinicalTool, ResultLevel, ResultLine, ToolValues } from '#/tools/types';

/**
 * The keys must equal the input keys of the hepatitis B tool, because the answers are looked up by
 * them. The texts are shown to the doctor as the reasons for treatment.
 */
const HBV_RISK_FACTORS = {
  famhx: '肝硬化/HCC 家族史',
  age30: '年龄>30岁',
  fib: '明显炎症G≥2或纤维化F≥2',
  extra: 'HBV 相关肝外表现',
};

type Indication = { verdict: string; level: ResultLevel; grounds: string; next: ResultLine; interpret: string };

/**
 * Holds what the positive verdicts share. `grounds` and `interpret` are absent, so each branch
 * that spreads this must add them. `as const` keeps `level` as the literal 'warn', which the
 * `Indication` type needs.
 */
const TREAT = {
  verdict: '建议抗病毒治疗',
  level: 'warn',
  next: line('推荐药物', 'ETV / TDF / TAF（肾病者不用 TDF，孕妇不用 ETV）'),
} as const;

/**
 * Checks from the strongest reason to the weakest, and the first match decides. With `cirrhosis=1
 * dna=0` the first branch already advises treatment, so the negative DNA is not looked at.
 */
function hbvIndication(v: ToolValues): Indication {
  // The spread comes first, so that the `next` below it replaces the shorter drug line with one
  // that spells out the drug names.
  if (isYes(v.cirrhosis))
    return {
      ...TREAT,
      grounds: '乙肝肝硬化（代偿/失代偿）无论 ALT、HBV DNA、HBeAg 均建议治疗',
      next: line('推荐药物', 'ETV（恩替卡韦）/ TDF（替诺福韦酯）/ TAF（丙酚替诺福韦）；肾病者不用 TDF，孕妇不用 ETV'),
      interpret: `代偿期或失代偿期肝硬化患者，无论 ALT、HBV DNA 与 HBeAg 状态均建议长期抗病毒治疗（首选 ETV、TDF 或 TAF），同时排查其他肝病原因；失代偿期即使 DNA 检测不到也应治疗。 ${NOTICE_REGIMENS_UNVERIFIED}`,
    };
  // An unanswered DNA question also ends here, so raised ALT or an age over 30 alone does not lead
  // to treatment: `alt=1 age30=1` gives this result. The branches below can therefore rely on
  // positive DNA.
  if (!isYes(v.dna))
    return {
      verdict: '一般不需，但化疗或免疫抑制前须预防',
      level: 'info',
      grounds: 'HBV DNA 阴性、无肝硬化',
      next: line('建议', '定期随访；接受化疗/免疫抑制/B 细胞单抗或造血干细胞移植者需预防性抗病毒'),
      interpret: `HBV DNA 检测不到且无肝硬化者一般不需抗病毒治疗，定期随访即可；但 HBsAg 或抗-HBc 阳性者在接受化疗、靶向或免疫抑制治疗（尤其是 B 细胞单抗或造血干细胞移植）前需预防性抗病毒，以防再激活。 ${NOTICE_REGIMENS_UNVERIFIED}`,
    };
  // Comes before the risk factors, so a patient with both raised ALT and risk factors gets ALT as
  // the stated ground.
  if (isYes(v.alt))
    return {
      ...TREAT,
      grounds: 'HBV DNA 阳性 + ALT 持续>ULN（已排除其他原因）',
      interpret: `HBV DNA 阳性且 ALT 持续高于正常上限，排除其他原因（脂肪肝、药物、酒精、其他肝炎）后应抗病毒治疗，首选强效低耐药的核苷（酸）类似物（ETV、TDF、TAF）。 ${NOTICE_REGIMENS_UNVERIFIED}`,
    };

  // Collects the labels of the factors answered '1'. For `age30=1 extra=1` this is 年龄>30岁、HBV
  // 相关肝外表现. With no such answer the text is empty, which is falsy, and the next check is skipped.
  const factors = namesWithAnswer('1', HBV_RISK_FACTORS, v).join('、');
  if (factors)
    return {
      ...TREAT,
      grounds: `HBV DNA 阳性、ALT 不高，但符合：${factors}`,
      interpret: `${NOTICE_REGIMENS_UNVERIFIED} HBV DNA 阳性者即使 ALT 正常，符合以下任一项也建议治疗：①有肝硬化或 HCC 家族史；②年龄 >30 岁；③无创检查或组织学提示明显炎症（G≥2）或纤维化（F≥2）；④有 HBV 相关肝外表现。本例命中：${factors}。`,
    };
  // Left for positive DNA without cirrhosis, raised ALT or a risk factor. Unanswered questions
  // about these count as absent, so `dna=1` alone arrives here.
  return {
    verdict: '暂不强制，但化疗或免疫抑制前须预防',
    level: 'info',
    grounds: 'HBV DNA 阳性、ALT 正常且无上述危险因素',
    next: line('建议', '每 3–6 个月监测 ALT、HBV DNA、无创纤维化与 HCC 筛查；达指征即启动'),
    interpret: `HBV DNA 阳性但 ALT 正常且无上述危险因素者可暂不治疗，密切随访（每 3–6 个月查 ALT、HBV DNA，行无创纤维化评估与 HCC 筛查），达到指征即启动；接受免疫抑制治疗或化疗的特殊人群需预防性抗病毒。 ${NOTICE_REGIMENS_UNVERIFIED}`,
  };
}

const hbvAntiviral: ClinicalTool = {
  key: 'hbv_antiviral',
  name: '慢性乙肝抗病毒治疗指征',
  short: '乙肝抗病毒指征',
  icon: '🟡',
  ...GUIDELINE_TOOL,
  desc: '按 HBV DNA、ALT、肝硬化及危险因素，判断慢性 HBV 感染者是否符合抗病毒治疗指征。',
  inputs: [
    select('cirrhosis', '乙肝肝硬化（代偿或失代偿）', PRESENT_ABSENT),
    select('dna', '血清 HBV DNA', [
      ['1', '阳性（可检出）'],
      ['0', '阴性'],
    ]),
    select('alt', 'ALT 持续 > 正常上限（已排除其他原因）', [
      ['1', '是'],
      ['0', '否/正常'],
    ]),
    yesNo('age30', '年龄 > 30 岁'),
    ...items(PRESENT_ABSENT, {
      famhx: '乙肝肝硬化或肝癌(HCC)家族史',
      fib: '明显肝脏炎症(G≥2)或纤维化(F≥2)',
      extra: 'HBV 相关肝外表现（如肾小球肾炎）',
    }),
  ],
  // Returns no error for incomplete answers: a verdict is given in any case, and a caution tells
  // the doctor when it rests on an assumed negative DNA.
  compute(v) {
    const { verdict, level, grounds, next, interpret } = hbvIndication(v);
    // The first caution is left out with cirrhosis, where DNA does not affect the verdict. The
    // second needs positive DNA and level 'info', which only the last branch of `hbvIndication`
    // gives together, so it appears just when treatment was not already advised.
    return {
      primary: { label: '抗病毒指征', value: verdict, unit: '' },
      level,
      lines: [
        line('判定依据', grounds),
        ...cautionLineIf(isAnyMissing(v.dna) && !isYes(v.cirrhosis), '未选 HBV DNA，以上按阴性判定；阳性者多须治疗'),
        ...cautionLineIf(isYes(v.dna) && level === 'info', '孕妇 HBV DNA >2×10⁵ IU/mL 者孕 24–28 周起用 TDF'),
        next,
        line('依据', '中国慢性乙型肝炎防治指南2022'),
      ],
      interpret,
    };
  },
  note: `依据《中国慢性乙型肝炎防治指南(2022年版)》；用于抗病毒指征初判，${FOR_PHYSICIANS}`,
};

const HCV_BASIS = '丙型肝炎防治指南(2022年版)';

/**
 * Replaces the whole regimen result, so that no drug combination is shown to a pregnant patient,
 * whatever her cirrhosis stage.
 */
function hcvInPregnancyResult(): CalcResult {
  return {
    primary: { label: '处置', value: '妊娠期暂缓 DAA', unit: '' },
    level: 'info',
    lines: [
      line('说明', '妊娠期不推荐使用 DAA，可在分娩及哺乳结束后治疗；育龄女性治疗前应筛查妊娠，治疗期间避免妊娠'),
      line('原则', '所有 HCV RNA 阳性者均应在适当时机抗病毒治疗，终点为 SVR12'),
      line('依据', HCV_BASIS),
    ],
    interpret: `妊娠期暂不启动 DAA，待分娩哺乳结束后治疗。${NOTICE_REFERENCE_ONLY} ${NOTICE_REGIMENS_UNVERIFIED}`,
  };
}

const hcvTreatment: ClinicalTool = {
  key: 'hcv_treatment',
  name: '丙型肝炎抗病毒治疗（DAA）',
  short: '丙肝抗病毒',
  icon: '🟢',
  ...GUIDELINE_TOOL,
  desc: '按肝硬化状态与妊娠给出丙肝 DAA 方案方向、治疗前评估与疗效终点。',
  inputs: [
    select('cirrhosis', '肝硬化状态', [
      ['none', '无肝硬化'],
      ['comp', '代偿期肝硬化（Child A）'],
      ['decomp', '失代偿期肝硬化（Child B/C 或既往失代偿）'],
    ]),
    yesNo('pregnant', '妊娠'),
  ],
  compute(v) {
    // Must stay ahead of the pregnancy check: `pregnant=1` without a stage asks for the stage
    // instead of advising to wait.
    if (isAnyMissing(v.cirrhosis)) return { error: '请选择肝硬化状态' };
    // Must come before the regimen is chosen, or `cirrhosis=decomp pregnant=1` would get the
    // regimen with ribavirin. An unanswered pregnancy question continues as not pregnant.
    if (isYes(v.pregnant)) return hcvInPregnancyResult();

    // This one flag switches the headline, level, regimen text and follow-up together, so that
    // they cannot contradict each other.
    const isDecompensated = v.cirrhosis === 'decomp';
    // Used only for patients who are not decompensated; the follow-up line below has its own text
    // for the others. Compensated cirrhosis still needs surveillance for liver cancer and varices
    // after cure.
    const afterCure =
      v.cirrhosis === 'comp' ? '代偿期肝硬化者 SVR 后仍需定期监测肝癌（HCC）与食管胃静脉曲张。' : '治愈后仍需随访。';
    return {
      primary: { label: '方案方向', value: isDecompensated ? 'SOF/VEL + RBV 12 周' : '泛基因型 DAA', unit: '' },
      level: isDecompensated ? 'warn' : 'info',
      lines: [
        line('适应证', '所有 HCV RNA 阳性者均应抗病毒治疗（极少数预期寿命极短者除外）'),
        lineOrCaution(
          isDecompensated,
          '推荐方案',
          isDecompensated
            ? '禁用蛋白酶抑制剂（如格卡瑞韦/哌仑他韦）；索磷布韦/维帕他韦 + 利巴韦林 12 周，利巴韦林禁忌者不加利巴韦林、疗程 24 周'
            : '无肝硬化或代偿期肝硬化用泛基因型方案：索磷布韦/维帕他韦 12 周，或格卡瑞韦/哌仑他韦 8 周；基因 3 型伴代偿期肝硬化者加用利巴韦林',
        ),
        line(
          '治疗前评估',
          '肝病严重程度（有无肝硬化、失代偿）、肾功能、HCV RNA 定量、HBsAg、合并症与药物相互作用；采用泛基因型方案且当地基因 3b 型流行率 <5% 时可不查基因型',
        ),
        cautionLine('HBsAg 阳性者同时抗 HBV 治疗，防再激活；用胺碘酮者不用索磷布韦'),
        line(
          '疗效与随访',
          `终点 SVR12（结束后 12 周 HCV RNA 检测不到）。${isDecompensated ? '由肝病专科管理，评估肝移植与并发症。' : afterCure}`,
        ),
        line('依据', HCV_BASIS),
      ],
      interpret: `所有 HCV RNA 阳性者均应治疗，目标是治愈（SVR12）。无肝硬化或代偿期肝硬化用泛基因型 DAA（SOF/VEL 12 周或 GLE/PIB 8 周）；失代偿期禁用蛋白酶抑制剂，在专科管理下用 SOF/VEL+RBV 12 周。治疗前评估肝肾功能、HBsAg（警惕 HBV 再激活）与药物相互作用；肝硬化患者获得 SVR 后仍需监测 HCC。本工具给方向，需结合药品可及性与个体。 ${NOTICE_REGIMENS_UNVERIFIED}`,
    };
  },
  note: `依据《丙型肝炎防治指南(2022年版)》；用于 DAA 方案方向与评估，${FOR_PHYSICIANS}`,
};

export const VIRAL_HEPATITIS: readonly ClinicalTool[] = [hbvAntiviral, hcvTreatment];
