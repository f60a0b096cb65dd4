/*
 * Supports two separate decisions about ascites: whether portal hypertension is the likely cause,
 * and how to treat suspected bacterial peritonitis. The first tool subtracts two albumin values
 * and applies one cut-off. The second is a small decision tree: the neutrophil count selects the
 * result, and the place of acquisition then selects the antibiotic text.
 */
import { GUIDELINE_TOOL, number, PRESENT_ABSENT, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DOSES_HIDDEN, NOTICE_DOSING_PAIR, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { isAnyMissing, num } from '#/tools/kit/read';
import { cautionLine, line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { CalcResult, ClinicalTool } from '#/tools/types';

const saag: ClinicalTool = {
  key: 'saag',
  name: '血清-腹水白蛋白梯度 (SAAG)',
  short: 'SAAG',
  icon: '🫄',
  group: '消化',
  desc: '鉴别腹水是否为门脉高压性，指导病因诊断。',
  inputs: [
    number('serum', '血清白蛋白', { unit: 'g/L', placeholder: '如 35' }),
    number('ascites', '腹水白蛋白', { unit: 'g/L', placeholder: '如 10' }),
  ],
  compute(v) {
    // Without `denoise`, 32.3 − 21.3 comes out slightly below 11 in binary floating point and
    // would be read as non-portal. NaN from a missing value survives the subtraction, so the
    // single check below covers both inputs.
    const gradient = denoise(num(v.serum) - num(v.ascites));
    if (Number.isNaN(gradient)) return { error: '请填写血清与腹水白蛋白(g/L)' };

    // Only the shown value is rounded to a whole number; the comparison uses the gradient itself,
    // so 10.6 shows as 11 but reads as <11.
    return {
      primary: { label: 'SAAG', value: round(gradient), unit: 'g/L' },
      level: 'info',
      lines: [line('提示', gradient >= 11 ? '≥11 g/L：门脉高压性腹水' : '<11 g/L：非门脉高压性')],
      interpret:
        'SAAG = 血清白蛋白 − 腹水白蛋白(同期、同单位)。≥11 g/L(1.1 g/dL)提示门脉高压(肝硬化、心源性、布加综合征等)；<11 g/L 提示非门脉高压(腹膜癌、结核性腹膜炎、胰源性、肾病等)。应与腹水常规、培养、细胞学等联合判断。',
    };
  },
  note: '供执业医师参考；需结合腹水常规、培养与细胞学。',
};

/**
 * Takes no parameters because below 250 the answer doesn't depend on the other inputs. The level
 * is `info`, and the lines still tell the reader when to treat or to repeat the puncture.
 */
function peritonitisUnlikelyResult(): CalcResult {
  return {
    primary: { label: '诊断', value: 'PMN<250：不支持 SBP', unit: '' },
    level: 'info',
    lines: [
      line('判读', '腹水中性粒细胞 <250/mm³，未达 SBP 诊断标准；结合临床查找其他感染源，必要时复查腹腔穿刺'),
      line(
        '提示',
        '临床高度怀疑者（发热、腹痛或压痛、肝性脑病、肾损伤）仍可经验性治疗，并送腹水与血培养；培养阳性而 PMN<250 为单一菌种的非中性粒细胞性细菌性腹水，需个体化处理',
      ),
      line('依据', 'AASLD/EASL 肝硬化腹水与 SBP 指南'),
    ],
    interpret: `腹水 PMN<250/mm³ 不诊断 SBP，但需结合临床；强烈怀疑者可经验治疗并查找其他感染。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSING_PAIR}`,
  };
}

const sbpPeritonitis: ClinicalTool = {
  key: 'sbp_peritonitis',
  name: '自发性细菌性腹膜炎（SBP）诊治',
  short: '自发性细菌性腹膜炎',
  icon: '🫄',
  ...GUIDELINE_TOOL,
  desc: '按腹水 PMN、获得场所与既往史，给出诊断、经验抗生素、白蛋白与预防方向。',
  ages: 'from14',
  inputs: [
    select('pmn', '腹水中性粒细胞 PMN', [
      ['ge250', '≥250/mm³（确诊 SBP）'],
      ['lt250', '<250/mm³'],
    ]),
    select('setting', '获得场所', [
      ['community', '社区获得'],
      ['nosocomial', '院内 / 近期抗生素 / 高耐药风险'],
    ]),
    select('prior_sbp', '既往 SBP 史', PRESENT_ABSENT),
  ],
  compute(v) {
    // The count is the only required answer, since it alone decides between the two results.
    if (isAnyMissing(v.pmn)) return { error: '请选择腹水 PMN' };
    if (v.pmn === 'lt250') return peritonitisUnlikelyResult();

    // Anything but `nosocomial` gets the community text, and so does an unanswered setting:
    // `pmn=ge250` alone yields cefotaxime.
    const antibiotics =
      v.setting === 'nosocomial'
        ? '院内/近期抗生素/高耐药风险：按当地耐药经验广谱（如哌拉西林他唑巴坦；耐药率高或脓毒症时改用美罗培南，必要时加万古霉素或达托霉素）'
        : '社区获得：三代头孢（头孢噻肟 2 g q8h，或头孢曲松）为一线';
    // Reached once the count is answered and isn't `lt250`. Value and level are the same for both
    // settings; only the antibiotic line changes.
    return {
      primary: { label: '处置', value: '经验性抗生素 + 白蛋白', unit: '' },
      level: 'high',
      lines: [
        line(
          '诊断',
          '腹水 PMN≥250/mm³ 即可诊断 SBP，无论培养是否阳性；所有伴腹水或疑有感染的肝硬化住院患者均应行诊断性腹腔穿刺，床旁将至少 10 mL 腹水注入血培养瓶并同时抽血培养，治疗不等待培养结果',
        ),
        line(
          '抗生素',
          `${antibiotics}；疗程一般【待更新】且至腹水 PMN<250，48 h 复查腹水 PMN 评估应答（下降不足需调整或排除继发性腹膜炎）`,
        ),
        line(
          '白蛋白',
          '诊断日 1.5 g/kg + 第 3 天 1 g/kg（尤其肌酐>1 mg/dL、BUN>30 或胆红素>4 者），减少肝肾综合征与病死率',
        ),
        line('二级预防', NOTICE_DOSES_HIDDEN),
        cautionLine(
          '低血压或难治性 SBP 时停用非选择性 β 受体阻滞剂；避免肾毒性药物；大量放腹水时补充白蛋白；有继发性腹膜炎线索（腹水总蛋白高、葡萄糖低、LDH 高、多种细菌、治疗无应答）时行影像检查，查找穿孔或脓肿',
        ),
        line('依据', 'AASLD/EASL 肝硬化腹水与自发性细菌性腹膜炎指南'),
      ],
      interpret: `诊断性腹腔穿刺示腹水 PMN≥250/mm³ 即诊断 SBP。经验性抗生素：社区获得者用头孢噻肟或头孢曲松，院内获得或高耐药风险者按当地情况广谱覆盖；疗程【待更新】且至 PMN<250，48 h 复查评估应答。白蛋白第 1 天 1.5 g/kg、第 3 天 1 g/kg，可减少肝肾综合征与死亡。既往发作者长期用喹诺酮类二级预防；难治或低血压时停用非选择性 β 受体阻滞剂，并避免肾毒性药物。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSING_PAIR}`,
    };
  },
  note: `依据 AASLD/EASL 肝硬化腹水与 SBP 指南；用于诊断与处理方向，${FOR_PHYSICIANS}`,
};

export const ASCITES: readonly ClinicalTool[] = [saag, sbpPeritonitis];
