/*
 * Provides two tools on tumour lysis syndrome: a reference card made of fixed text by topic, and a
 * calculator that turns yes/no answers into a Cairo-Bishop verdict. The calculator counts four
 * metabolic answers, derives laboratory TLS from the count, and derives clinical TLS from
 * laboratory TLS plus a clinical event. It then adds a caution where the verdict alone would sound
 * too reassuring. The same four thresholds stand in the card's definition topic and in the
 * calculator's input labels, so a change to one must be made in both.
 */
import { PRESENT_ABSENT, select, yesNo } from '#/tools/kit/fields';
import { countYes, isAnyMissing, isYes } from '#/tools/kit/read';
import { line, withCautions } from '#/tools/kit/result';
import { referenceCard } from '#/tools/kit/topicCard';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

const tlsProphylaxis = referenceCard({
  key: 'tls_prophylaxis',
  name: '肿瘤溶解综合征(TLS)预防',
  short: 'TLS预防',
  icon: '🧬',
  group: '用药安全',
  desc: 'TLS 危险分层、预防(水化/别嘌醇/拉布立酶)、监测与 Cairo-Bishop 定义速查。',
  ask: ['topic', '查看内容'],
  missing: '请选择查看内容',
  primary: '要点',
  topics: [
    {
      code: 'risk',
      label: '危险分层',
      headline: '按肿瘤类型、负荷与肾功能分低、中、高危',
      rows: [
        [
          '高危（>5%）',
          'ALL 白细胞 ≥100×10⁹/L 或 LDH ≥2 倍上限；AML 白细胞 ≥100×10⁹/L；Burkitt 淋巴瘤 Ⅲ/Ⅳ 期或 LDH ≥2 倍上限；弥漫大 B 细胞淋巴瘤有大包块且 LDH 升高',
        ],
        [
          '中危（1–5%）',
          'ALL 白细胞 <100×10⁹/L 且 LDH <2 倍上限；AML 白细胞 25–100×10⁹/L，或 <25×10⁹/L 而 LDH ≥2 倍上限；早期 Burkitt 淋巴瘤 LDH <2 倍上限；弥漫大 B 细胞淋巴瘤 LDH 升高而无大包块',
        ],
        ['低危（<1%）', '多数实体瘤、多发性骨髓瘤、慢性期 CML、惰性淋巴瘤；AML 白细胞 <25×10⁹/L 且 LDH <2 倍上限'],
        [
          '升级',
          '肾功能不全或肿瘤累及肾脏者上调一级；中危而尿酸、血钾或血磷已超上限者按高危；CLL 用维奈克拉者按其说明书分层',
        ],
      ],
      source: 'Cairo 2010 TLS 危险分层专家共识',
    },
    {
      code: 'prevent',
      label: '预防措施',
      headline: '水化为基础；中危别嘌醇，高危拉布立酶',
      rows: [
        ['水化', '2–3 L/m²/日，尿量维持 80–100 mL/m²/h；心肾功能不全者酌减，容量充足而尿少时可用襻利尿剂'],
        [
          '别嘌醇',
          '中危：化疗前 12–24 h 起，100 mg/m² q8h（每日 ≤800 mg），肾功能不全减量；只阻止新生成，不清除已有尿酸；HLA-B*5801 阳性者（汉族人群多见）易发生重症药疹，宜先筛查，阳性者不用',
        ],
        [
          '拉布立酶',
          '高危或尿酸已高者：0.2 mg/kg 静脉 30 min，每日 1 次、最多 5 日；成人预防亦有单次 3 mg 方案（BCSH 2015）；不与别嘌醇同用',
        ],
        ['用药前筛查', 'G6PD 缺乏者禁用拉布立酶（溶血、高铁血红蛋白血症）', 'ban'],
        ['不碱化尿液', '不作常规：增加磷酸钙与黄嘌呤沉积'],
      ],
      source: 'TLS 防治国际指南（J Clin Oncol 2008）；BCSH TLS 指南 2015',
    },
    {
      code: 'monitor',
      label: '监测与电解质',
      headline: '高危每 4–6 h 查尿酸、钾、磷、钙、肌酐',
      rows: [
        ['频率', '高危每 4–6 h，中危每 8–12 h，低危每日；用拉布立酶后尿酸标本须冰浴送检'],
        ['高钾', '≥6.0 mmol/L 或有心电图改变：葡萄糖酸钙、胰岛素加葡萄糖、沙丁胺醇；停用一切含钾液体'],
        ['高磷', '限磷，口服磷结合剂；持续升高考虑透析'],
        ['低钙', '无症状不补钙（防磷酸钙沉积）；有抽搐或心律失常时缓慢静脉给葡萄糖酸钙'],
        ['肾脏替代', '顽固高钾、严重高磷、少尿、容量过负荷或有症状低钙时尽早，门槛低于其他急性肾损伤'],
      ],
      source: 'TLS 综述（N Engl J Med 2011）；BCSH TLS 指南 2015',
    },
    {
      code: 'define',
      label: 'Cairo-Bishop 定义',
      headline: '实验室 TLS 两项以上；临床 TLS 另加脏器表现',
      rows: [
        [
          '实验室 TLS',
          '化疗前 3 日至后 7 日内 ≥2 项：尿酸 ≥476 µmol/L、钾 ≥6.0 mmol/L、磷 ≥1.45 mmol/L（儿童 ≥2.1）、钙 ≤1.75 mmol/L，或较基线变化 25%',
        ],
        ['临床 TLS', '实验室 TLS 加任一项：肌酐 ≥1.5 倍上限、心律失常或猝死、惊厥，且非治疗药物直接所致'],
      ],
      source: 'Cairo-Bishop 分类（Br J Haematol 2004）',
    },
  ],
  // The source differs by topic, so it is read from the chosen topic. The G6PD warning is part of
  // the fixed text and therefore appears with each topic, not just the one on prevention.
  interpret: topic =>
    `依据：${topic.source}。预防重于治疗：先识别高危患者，再按层级预防（水化为基础，按风险用别嘌醇或拉布立酶）。用拉布立酶前须排除 G6PD 缺乏。药物与剂量以本院肿瘤科方案为准，本工具供执业医师参考。`,
  note: 'TLS 危险分层、预防(水化/别嘌醇/拉布立酶)、监测与 Cairo-Bishop 定义(Cairo 2010/BCSH/NCCN)；以本院肿瘤科方案为准，供执业医师参考。',
});

const cairoBishop: ClinicalTool = {
  key: 'cairo_bishop',
  name: 'Cairo-Bishop 肿瘤溶解综合征',
  short: 'TLS 标准',
  icon: '🎗️',
  group: '肿瘤与功能状态',
  desc: '判断是否符合实验室肿瘤溶解综合征(TLS)标准。',
  inputs: [
    yesNo('ua', '尿酸 ≥476 μmol/L 或较基线↑25%'),
    yesNo('k', '血钾 ≥6.0 mmol/L 或↑25%'),
    yesNo('p', '血磷 ≥1.45 mmol/L(成人)或↑25%'),
    yesNo('ca', '血钙 ≤1.75 mmol/L 或↓25%'),
    select('clin', '伴临床事件(急性肾损伤/心律失常/抽搐)', PRESENT_ABSENT, { optional: true }),
  ],
  compute(v) {
    // The clinical event is left out of this check because its input is optional. If it is blank,
    // the verdict can reach laboratory TLS but not clinical TLS.
    if (isAnyMissing(v.ua, v.k, v.p, v.ca)) return { error: '请完成 4 项代谢指标' };

    const abnormal = countYes(v.ua, v.k, v.p, v.ca);
    const isLaboratoryTls = abnormal >= 2;
    // An event without two abnormal values is not clinical TLS: with only potassium and the event
    // present, the count is 1 and the verdict stays below the standard.
    const isClinicalTls = isLaboratoryTls && isYes(v.clin);

    const result: CalcSuccess = {
      primary: {
        label: '判定',
        value: isClinicalTls ? '临床 TLS' : isLaboratoryTls ? '实验室 TLS' : '未达 TLS',
        unit: '',
      },
      level: isClinicalTls ? 'high' : isLaboratoryTls ? 'warn' : 'ok',
      lines: [line('异常代谢指标数', `${abnormal} / 4`)],
      interpret:
        '实验室 TLS = 化疗前 3 天至后 7 天内，尿酸/钾/磷/钙 中 ≥2 项异常(达阈值或较基线变化 25%)。临床 TLS = 实验室 TLS + 急性肾损伤/心律失常/抽搐之一。需密切监测电解质。',
    };
    // This covers results that miss the standard but are not normal. One abnormal value gives a
    // count of 1 and the level 'ok' above, and the tests expect 'warn' once the caution is
    // attached. With no abnormal value and no event, the condition is false and the level remains
    // 'ok'.
    return withCautions(result, {
      when: !isLaboratoryTls && (abnormal > 0 || isYes(v.clin)),
      text: '未达 TLS 标准，但已有代谢异常或临床事件：仍须及时处理（高钾血症属急症）并尽快复查',
    });
  },
  note: '供执业医师参考；需结合基线与时间窗判断。',
};

export const TUMOUR_LYSIS: readonly ClinicalTool[] = [tlsProphylaxis, cairoBishop];
