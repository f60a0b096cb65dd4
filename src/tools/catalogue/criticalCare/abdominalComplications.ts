import { GUIDELINE_TOOL, items, number, select, WORDED_ABSENT_PRESENT } from '#/tools/kit/fields';
import { NOTICE_DOSES_HIDDEN, NOTICE_REFERENCE_ONLY, NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { allNumbers, namesWithAnswer, num } from '#/tools/kit/read';
import { bandOf, line, lineIf } from '#/tools/kit/result';
import { shortestText } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const MAIN_ULCER_RISKS = {
  mv48: '机械通气【待更新】',
  coag: '凝血障碍',
  liver: '慢性肝病',
  gibleed: '消化道溃疡/出血史',
  shock: '休克',
};
const FURTHER_ULCER_RISKS = { sepsis: '脓毒症', aki: 'AKI/RRT', other: '其他高危' };

const ULCER_PROPHYLAXIS = {
  indicated: {
    verdict: '建议预防',
    level: 'warn',
    care: '给予 PPI 或 H2RA（低剂量，口服或静脉【待更新】）；尽早肠内营养（可降低出血风险）；危险因素解除或转出 ICU 时停药，转出后不再续用（溃疡治疗中、双抗等另有指征者除外）',
  },
  individual: {
    verdict: '个体化评估',
    level: 'warn',
    care: '神经重症（重型颅脑损伤等）建议药物预防；其余单项高危因素个体化决定；尽早肠内营养，动态再评估',
  },
  needless: {
    verdict: '不建议',
    level: 'ok',
    care: '无其他危险因素者无需药物预防；尽早肠内营养；动态再评估，新增危险因素时重新判断',
  },
} as const;

const stressUlcer: ClinicalTool = {
  key: 'stress_ulcer',
  name: '应激性溃疡预防指征（SUP）',
  short: '应激性溃疡预防',
  icon: '💊',
  ...GUIDELINE_TOOL,
  desc: '按主要/次要危险因素判断 ICU 患者是否需要应激性溃疡预防（触发规则【待更新】）。',
  inputs: [
    ...items(
      [
        ['no', '无'],
        ['yes', '有【待更新】'],
      ],
      {
        mv48: '机械通气（时长阈值待更新）',
        coag: '凝血障碍（血小板<50/INR>1.5/PTT>2倍）',
        liver: '慢性肝病（肝硬化/门脉高压/静脉曲张出血史）',
        gibleed: '近 1 年消化道溃疡/出血史',
        shock: '休克（血管活性药/SBP<90/MAP<70/乳酸>4）',
        sepsis: '脓毒症',
        aki: 'AKI 或需肾脏替代治疗',
        other: '其他高危（TBI/SCI/多发伤ISS>16/烧伤>35%/大剂量激素）',
      },
    ),
  ],
  compute(v) {
    const mainRisks = namesWithAnswer('yes', MAIN_ULCER_RISKS, v);
    const furtherRisks = namesWithAnswer('yes', FURTHER_ULCER_RISKS, v);
    const reasons = [
      ...(mainRisks.length >= 1 ? [`主要：${mainRisks.join('、')}`] : []),
      ...(furtherRisks.length >= 2 ? [`【待更新】：${furtherRisks.join('、')}`] : []),
    ];
    const isIndicated = reasons.length > 0;
    const withoutIndication = v.other === 'yes' ? ULCER_PROPHYLAXIS.individual : ULCER_PROPHYLAXIS.needless;
    const { verdict, level, care } = isIndicated ? ULCER_PROPHYLAXIS.indicated : withoutIndication;
    return {
      primary: { label: 'SUP', value: verdict, unit: '' },
      level,
      lines: [
        line('判定', isIndicated ? `符合指征（${reasons.join('；')}）` : NOTICE_THRESHOLDS_HIDDEN),
        line('处理方向', care),
        line('说明', '2024 SCCM/ASHP 指南强调凝血障碍、休克与慢性肝病为主要危险因素；肠内营养可减少出血'),
        line('依据', 'SCCM/ASHP 2024（前 ASHP 1999）应激性溃疡预防指南'),
      ],
      interpret: `药物预防选用低剂量 PPI 或 H2RA，并尽早肠内营养；危险因素解除后即停药。${NOTICE_REFERENCE_ONLY}${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: '依据 SCCM/ASHP 应激性溃疡预防指南。',
};

const LOWER_THE_PRESSURE =
  '每 4–8 h 测 IAP；内科措施降压（胃肠减压、引流、改善腹壁顺应性、限制液体复苏、优化 APP），复评器官功能';

const PRESSURE_GRADES = [
  { above: 25, level: 'high', text: 'IAH IV 级（>25）', advice: LOWER_THE_PRESSURE },
  { above: 20, level: 'high', text: 'IAH III 级（21–25）', advice: LOWER_THE_PRESSURE },
  { above: 15, level: 'warn', text: 'IAH II 级（16–20）', advice: LOWER_THE_PRESSURE },
  { from: 12, level: 'warn', text: 'IAH I 级（12–15）', advice: LOWER_THE_PRESSURE },
  {
    from: -Infinity,
    level: 'ok',
    text: '正常/无 IAH（IAP<12）',
    advice: '有 ≥2 类危险因素者（腹壁顺应性下降、肠腔或腹腔内容物增加、毛细血管渗漏或大量液体复苏）应监测 IAP',
  },
] as const;

const iahAcs: ClinicalTool = {
  key: 'iah_acs',
  name: '腹内高压与腹腔间隔室综合征（IAH/ACS）',
  short: 'IAH/ACS 分级',
  icon: '🩺',
  ...GUIDELINE_TOOL,
  desc: '按 WSACS 标准对腹内压（IAP）分级、判断 ACS，并计算腹腔灌注压（APP）。',
  ages: 'from14',
  inputs: [
    number('iap', '腹内压 IAP（膀胱测压，仰卧、呼气末）', { unit: 'mmHg', placeholder: '如 18（cmH₂O ÷ 1.36）' }),
    number('map', '平均动脉压 MAP（用于算 APP，可选）', { unit: 'mmHg', param: 'map', placeholder: '如 75' }),
    select('organ', '新发器官功能障碍/衰竭', WORDED_ABSENT_PRESENT),
  ],
  compute(v) {
    const iap = num(v.iap);
    const map = num(v.map);
    if (!allNumbers(iap)) return { error: '请填写腹内压 IAP' };

    const { level, text, advice } = bandOf(iap, PRESSURE_GRADES);
    const isCompartmentSyndrome = iap > 20 && v.organ === 'yes';

    return {
      primary: isCompartmentSyndrome
        ? { label: '诊断', value: 'ACS', unit: '' }
        : { label: 'IAH 分级', value: text, unit: '' },
      level,
      lines: [
        line(
          '分级',
          isCompartmentSyndrome ? `腹腔间隔室综合征（ACS）：持续 IAP>20 且新发器官功能障碍；当前 ${text}` : text,
        ),
        ...lineIf(
          allNumbers(map),
          '腹腔灌注压 APP',
          `APP = MAP − IAP = ${map} − ${iap} = ${shortestText(map - iap)} mmHg`,
        ),
        line(
          '处理方向',
          isCompartmentSyndrome
            ? '在内科措施（胃肠减压/灌肠、引流腹水、镇痛镇静 ± 神经肌肉阻滞以改善腹壁顺应性、避免过度复苏、维持腹腔灌注压【待更新】）基础上，难治者行剖腹减压'
            : advice,
        ),
        line(
          '说明',
          'IAP 经膀胱测量（仰卧、呼气末、腹肌无收缩、腋中线调零）。IAH 为持续或反复 IAP≥12，分 I–IV 级；ACS 为持续 IAP>20 伴新发器官功能障碍（除绝对值外，还须看进展速度与持续时间）',
        ),
        line('依据', 'WSACS（世界腹腔间隔室综合征学会）共识定义与指南'),
      ],
      interpret: `WSACS 定义：IAP 经膀胱测量；IAH 为 IAP≥12（I 级 12–15、II 级 16–20、III 级 21–25、IV 级 >25）；ACS 为持续 IAP>20 伴新发器官功能障碍；APP = MAP − IAP。先以内科措施降压并维持灌注，难治性 ACS 行外科减压。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSES_HIDDEN}`,
    };
  },
  note: '依据 WSACS；IAH 分级 + ACS 判定），供执业医师参考。',
};

export const ABDOMINAL_COMPLICATIONS: readonly ClinicalTool[] = [stressUlcer, iahAcs];
