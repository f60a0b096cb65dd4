/*
 * Grades trauma patients with a physiological score and a screen for blunt neck vessel injury. The
 * score turns three typed measurements into codes from 0 to 4, then combines them twice: as a
 * plain sum for triage and as a weighted sum for prognosis. The screen maps two yes/no answers to
 * a verdict in a helper, and its compute wraps that verdict in the result. Both check that their
 * input is complete before they decide anything.
 */
import { GUIDELINE_TOOL, items, number, numberedAnswers } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_REFERENCE_ONLY, NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { allNumbers, isAnyMissing, isYes, num } from '#/tools/kit/read';
import { line, lineIf } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool, ResultLevel } from '#/tools/types';

/**
 * Counts the limits that the value has reached, which is the code itself when the limits rise with
 * severity steps. A GCS of 12 reaches 4, 6 and 9 but not 13, so its code is 3. Each limit is
 * inclusive.
 */
const limitsReached = (value: number, limits: readonly number[]) => limits.filter(limit => value >= limit).length;

const rts: ClinicalTool = {
  key: 'rts',
  name: '修正创伤评分（RTS）',
  short: 'RTS 创伤',
  icon: '🩹',
  ...GUIDELINE_TOOL,
  desc: '依 GCS、收缩压、呼吸频率计算加权 RTS 与分诊 T-RTS，用于创伤严重度与分诊。',
  inputs: [
    number('gcs', 'GCS（3–15）', { param: 'gcs', placeholder: '如 13' }),
    number('sbp', '收缩压', { unit: 'mmHg', param: 'sbp', placeholder: '如 90' }),
    number('rr', '呼吸频率', { unit: '次/分', param: 'rr', placeholder: '如 22' }),
  ],
  compute(v) {
    const gcs = num(v.gcs);
    const systolic = num(v.sbp);
    const rate = num(v.rr);
    if (!allNumbers(gcs, systolic, rate)) return { error: '请填写 GCS、收缩压、呼吸频率' };
    // Without this range check, a GCS of 16 would pass every limit and get the full code 4.
    if (gcs < 3 || gcs > 15) return { error: 'GCS 应在 3–15' };

    const gcsCode = limitsReached(gcs, [4, 6, 9, 13]);
    // The top code starts just above 89 and not at 90, so 89.5 gets 4 while 89 gets 3.
    const pressureCode = systolic > 89 ? 4 : limitsReached(systolic, [1, 50, 76]);
    // Breathing is worst when slow, but too fast also loses a point, so the normal range is tested
    // first. The limit 29 then counts only for rates above the range: 30 reaches three limits and
    // gets 3, while 9 gets 2.
    const rateCode = rate >= 10 && rate <= 29 ? 4 : limitsReached(rate, [1, 6, 29]);
    const triage = gcsCode + pressureCode + rateCode;
    // The decimal weights leave binary noise in the sum, so it goes through denoise before
    // rounding. Codes 4, 4 and 4 give 7.8408, shown as 7.84.
    const weighted = round(denoise(0.9368 * gcsCode + 0.7326 * pressureCode + 0.2908 * rateCode), 2);

    // The weighted score is tested first because any value under 4 also has a triage sum under 12.
    // GCS 12, pressure 0 and rate 10 give 3.97 and high; 4.01 is still warn.
    return {
      primary: { label: '加权 RTS', value: weighted, unit: '（0–7.84）' },
      level: weighted < 4 ? 'high' : triage < 12 ? 'warn' : 'ok',
      lines: [
        line('编码值', `GCS=${gcsCode}、SBP=${pressureCode}、RR=${rateCode}（各 0–4）`),
        line('T-RTS（分诊）', `${triage}（0–12）；<12 → 送指定创伤中心`),
        line('加权 RTS', `${weighted} = 0.9368×GCS + 0.7326×SBP + 0.2908×RR；越低预后越差`),
        line('提示', 'RTS≤4 应在创伤中心救治，<3 生存可能性很小；GCS 的权重最大'),
        line('说明', '生理学分诊与预后工具，须结合受伤机制、解剖损伤（ISS）与年龄（TRISS）；不得因评分延误复苏'),
        line('依据', '创伤评分的修订（J Trauma 1989）'),
      ],
      interpret: `GCS、SBP、RR 各编码 0–4；加权 RTS = 0.9368×GCS + 0.7326×SBP + 0.2908×RR（0–7.84，越低越差）。T-RTS（编码之和，0–12）<12 或 RTS≤4 送创伤中心，RTS<3 生存率低。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: `依据修正创伤评分（1989）；GCS/SBP/RR 编码加权，RTS≤4 送创伤中心、<3 生存率低，T-RTS<12 送创伤中心，${FOR_PHYSICIANS}`,
};

const SCREEN_BY_CTA = '存在体征/症状或危险因素 → 建议行颈部 CT 血管造影（CTA）筛查 BCVI';

/**
 * Signs are tested before risk factors, so a patient with both gets the urgent text and the high
 * level. Risk factors alone give the same verdict at warn.
 */
function neckScreening(
  hasSigns: boolean,
  hasRiskFactors: boolean,
): { level: ResultLevel; verdict: string; text: string } {
  if (hasSigns)
    return {
      level: 'high',
      verdict: '建议颈部 CTA',
      text: `${SCREEN_BY_CTA}；有体征/症状者应急行影像并尽早处理出血/卒中`,
    };
  if (hasRiskFactors) return { level: 'warn', verdict: '建议颈部 CTA', text: SCREEN_BY_CTA };
  return { level: 'ok', verdict: '暂不需筛查', text: '无相应体征/症状或危险因素，按标准创伤评估，必要时动态复评' };
}

const bcvi: ClinicalTool = {
  key: 'bcvi',
  name: '钝性脑血管损伤筛查（扩展 Denver）',
  short: 'BCVI 筛查',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '依扩展 Denver 标准判断钝性创伤是否需行颈部 CTA 筛查脑血管损伤。',
  inputs: [
    ...items(numberedAnswers(['无', '有≥1 项']), {
      signs:
        'BCVI 体征/症状（任一）：颈/鼻/口动脉性出血、颈部杂音(<50岁)、扩张性颈血肿、局灶神经缺损(TIA/偏瘫/Horner/椎基底)、神经缺损与头CT不符、CT/MRI 缺血性卒中',
      risk: '危险因素（高能量机制+任一）：Le Fort II/III、下颌骨折、颅底/复杂颅骨骨折、颈椎骨折(尤 C1–3/累及横突孔/半脱位)、DAI 或 GCS<6、近乎缢吊伴缺氧、安全带/勒颈样颈部伤、头皮撕脱、胸部大血管伤、枕髁骨折、颈椎韧带损伤、颅脑损伤合并胸部损伤、钝性心脏破裂、上位肋骨骨折',
    }),
  ],
  compute(v) {
    // Both answers are required even when one would settle the verdict: signs=1 with no risk
    // answer is an error.
    if (isAnyMissing(v.signs, v.risk)) return { error: '请完成两项评估' };

    const { level, verdict, text } = neckScreening(isYes(v.signs), isYes(v.risk));

    // The treatment row depends on the level, so it appears for both positive verdicts and is left
    // out at ok.
    return {
      primary: { label: '筛查建议', value: verdict, unit: '' },
      level,
      lines: [
        line('判断', text),
        line('意义', '钝性颈动脉/椎动脉损伤的卒中风险在伤后早期【待更新】最高；多数起初无症状，故对高危机制应主动筛查'),
        ...lineIf(
          level !== 'ok',
          '处理',
          '确诊者多予抗栓治疗（抗血小板或抗凝），须与创伤外科权衡出血风险（颅脑损伤、实质脏器、骨盆）；按 Denver 组发表的损伤分级随访',
        ),
        line('说明', '扩展 Denver 标准仍有漏诊，部分中心采用更宽的筛查'),
        line('依据', '扩展 Denver 筛查标准（Am J Surg 1999；J Trauma Acute Care Surg 2012）'),
      ],
      interpret: `有体征/症状（动脉性出血、颈部杂音、扩张性血肿、局灶神经缺损、影像示卒中），或高能量机制伴危险因素（Le Fort II/III、下颌、颅底或颈椎骨折、DAI 或 GCS<6、缢吊、颈部勒伤、头皮撕脱、胸部大血管伤、枕髁骨折、颈椎韧带损伤、颅脑损伤合并胸部损伤、钝性心脏破裂、上位肋骨骨折）者，行颈部 CTA。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: '依据扩展 Denver 标准；有体征/症状或高危因素 → 颈部 CTA 筛查 BCVI，供执业医师参考。',
};

export const TRAUMA_TRIAGE: readonly ClinicalTool[] = [rts, bcvi];
