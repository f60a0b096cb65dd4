import { GUIDELINE_TOOL, items, number, PRESENT_ABSENT, select, YES_NO } from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  NOTICE_DIRECTION_REFERENCE,
  NOTICE_DOSES_BY_PROTOCOL,
  NOTICE_DOSES_HIDDEN,
  NOTICE_DOSING_PAIR,
  NOTICE_GUIDELINE_OUTDATED,
  NOTICE_REGIMENS_UNVERIFIED,
  NOTICE_THRESHOLDS_HIDDEN,
} from '#/tools/kit/notices';
import { allNumbers, isYes, num } from '#/tools/kit/read';
import { bandOf, line, lineIf } from '#/tools/kit/result';
import type { ClinicalTool, ToolValues } from '#/tools/types';

const PRESSURE_ADVICE = [
  { above: 220, text: '收缩压>220 mmHg：持续静脉降压（如尼卡地平/拉贝洛尔），平稳下降、密切监测，避免骤降' },
  {
    from: 150,
    text: '收缩压 150–220 mmHg（轻-中度 ICH）：平稳降至目标 130–140 mmHg（2022 AHA/ASA，等级【未核】）；降至 <130 mmHg 可能有害；启动与达标时间【待更新】，避免大幅波动',
  },
  { from: -Infinity, text: '收缩压<150 mmHg：维持，避免过度降压导致脑灌注不足' },
];

const ichManagement: ClinicalTool = {
  key: 'ich_management',
  name: '急性自发性脑出血（ICH）管理',
  short: '脑出血 ICH 管理',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '按收缩压、是否抗凝相关与手术指征，给出血压目标、抗凝逆转与神外评估方向。',
  inputs: [
    number('sbp', '收缩压 SBP', { unit: 'mmHg', placeholder: '如 180' }),
    ...items(YES_NO, { anticoag: '抗凝相关', surgical: '小脑出血（达手术指征） / 脑干受压 / 脑积水 / 占位脑疝' }),
  ],
  compute(v) {
    const sbp = num(v.sbp);
    if (!allNumbers(sbp)) return { error: '请填写收缩压' };
    const anticoagulated = isYes(v.anticoag);
    const surgical = isYes(v.surgical);
    return {
      primary: {
        label: '处置',
        value: anticoagulated ? '控压 + 抗凝逆转' : surgical ? '控压 + 神外评估' : '平稳控压 + 支持',
        unit: '',
      },
      level: 'high',
      lines: [
        line('血压管理', bandOf(sbp, PRESSURE_ADVICE).text),
        ...lineIf(
          anticoagulated,
          '抗凝逆转（紧急）',
          '抗凝相关 ICH：停用抗凝药并尽快逆转，不等化验结果（可改善生存）：VKA 用维生素 K + 4F-PCC，达比加群用伊达赛珠单抗，Xa 抑制剂用 andexanet 或 4F-PCC，肝素用鱼精蛋白（见抗凝逆转工具）；不常规输注血小板',
        ),
        ...lineIf(
          surgical,
          '手术（急诊）',
          '小脑出血，或神经功能恶化、脑干受压、脑积水，或占位伴脑疝：紧急神经外科会诊，行后颅窝减压与血肿清除，脑积水行脑室外引流；幕上出血的手术个体化决定（含微创血肿清除的新证据）',
        ),
        line(
          '一般/支持',
          '神经功能与颅内压监测，抬高床头，镇痛镇静，管理血糖与体温；仅在有临床发作时用抗癫痫药，不预防性使用；间歇充气加压预防 VTE，病情稳定后予小剂量抗凝预防',
        ),
        line('降颅压', '占位效应/脑疝征象：渗透治疗（甘露醇或高渗盐水）并神外评估'),
        line('依据', 'AHA/ASA 自发性脑出血处理指南(2022)'),
      ],
      interpret: `急性自发性脑出血：收缩压 150–220 mmHg 者平稳降至 130–140 mmHg，避免 <130；>220 mmHg 者持续静脉降压并密切监测；尽早启动、平稳降压、减少波动。抗凝相关出血停药后立即逆转；小脑出血、脑干受压或脑积水需急诊神经外科减压或引流。一般处理包括颅内压监测、支持治疗、仅对临床发作使用抗癫痫药，以及充气加压预防 VTE。${NOTICE_DIRECTION_REFERENCE} ${NOTICE_REGIMENS_UNVERIFIED} ${NOTICE_DOSING_PAIR}`,
    };
  },
  note: `依据《AHA/ASA 自发性脑出血处理指南2022》；用于血压/抗凝逆转/手术方向，${FOR_PHYSICIANS}`,
};

function sahPriority(v: ToolValues): string {
  if (!isYes(v.aneurysm_secured)) return '尽早处理动脉瘤 + 尼莫地平';
  if (isYes(v.dci)) return '尼莫地平 + DCI 升压';
  return isYes(v.hydrocephalus) ? '尼莫地平 + 脑室引流' : '尼莫地平 + 支持';
}

const sahManagement: ClinicalTool = {
  key: 'sah_management',
  name: '动脉瘤性蛛网膜下腔出血（aSAH）管理',
  short: '蛛网膜下腔出血',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '按动脉瘤是否已处理、脑积水与症状性 DCI，给出尼莫地平、控压、引流与升压方向。',
  inputs: [
    select('aneurysm_secured', '破裂动脉瘤已处理（夹闭/栓塞）', [
      ['0', '未处理'],
      ['1', '已处理'],
    ]),
    ...items(PRESENT_ABSENT, {
      hydrocephalus: '急性脑积水 / 脑室扩大伴意识下降',
      dci: '症状性血管痉挛 / 迟发性脑缺血（DCI）',
    }),
  ],
  compute(v) {
    return {
      primary: { label: '处置', value: sahPriority(v), unit: '' },
      level: 'high',
      lines: [
        isYes(v.aneurysm_secured)
          ? line('动脉瘤已处理', '已夹闭/栓塞：维持正常血容量与足够脑灌注；围术期与随访行脑血管影像监测再破裂/残留')
          : line(
              '处理动脉瘤（紧急）',
              '尽早（最好在【待更新】内）以介入栓塞或手术夹闭处理破裂动脉瘤，预防再出血；处理前用短效药物控制高血压，同时避免低血压损害脑灌注',
            ),
        line(
          '尼莫地平（核心）',
          '所有 aSAH 患者尽早（入院即开始）肠内给予尼莫地平，疗程约【待更新】，以预防血管痉挛与迟发性脑缺血、改善功能预后',
        ),
        ...lineIf(isYes(v.hydrocephalus), '脑积水', '急性脑积水/脑室扩大伴意识下降：脑室外引流（EVD）；监测颅内压'),
        ...lineIf(
          isYes(v.dci),
          '症状性 DCI/血管痉挛',
          '诱导高血压（升压）并维持正常血容量以减轻 DCI；必要时血管内治疗（动脉内解痉/血管成形）',
        ),
        line('避免', '不推荐预防性高血容量（增加并发症、无获益）；不常规他汀或静脉镁'),
        line(
          '一般/支持',
          '维持正常血容量；纠正凝血异常、血糖与电解质紊乱（低钠血症常见）；机械性预防 VTE，动脉瘤处理后加用药物预防；TCD、CTA、CTP 与 cEEG 监测；转入综合卒中中心或神经重症监护',
        ),
        line('依据', 'AHA/ASA 动脉瘤性蛛网膜下腔出血管理指南(2023)'),
      ],
      interpret: `尽早栓塞或夹闭破裂动脉瘤以防再出血，处理前用短效药物控压并避免低血压；所有患者尽早肠内给予尼莫地平，预防迟发性脑缺血；急性脑积水行脑室外引流；症状性 DCI 在正常血容量下诱导升压。不预防性使用高血容量、他汀或镁剂；维持正常血容量与电解质；转入综合卒中中心。${NOTICE_DIRECTION_REFERENCE} ${NOTICE_DOSING_PAIR}`,
    };
  },
  note: `依据《AHA/ASA 动脉瘤性蛛网膜下腔出血管理指南2023》；用于处置方向，${FOR_PHYSICIANS}`,
};

const cvst: ClinicalTool = {
  key: 'cvst',
  name: '脑静脉窦血栓形成（CVST）处理',
  short: '脑静脉窦血栓',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '按是否合并出血与是否进行性恶化，给出抗凝、口服维持、血管内/减压与对症方向。',
  inputs: items(PRESENT_ABSENT, { hemorrhage: '合并出血性静脉梗死', severity: '充分抗凝下仍进行性恶化 / 脑疝' }),
  compute(v) {
    const worsening = isYes(v.severity);
    const bleeding = isYes(v.hemorrhage)
      ? '即使合并出血性静脉梗死仍应抗凝（CVST 出血源于静脉淤滞，抗凝是基础治疗、随机试验证实安全）'
      : '无出血者同样以抗凝为基础';
    return {
      primary: { label: '处置', value: worsening ? '抗凝 + 血管内/减压评估' : '治疗剂量抗凝', unit: '' },
      level: 'high',
      lines: [
        line(
          '抗凝（基石）',
          `急性期治疗剂量抗凝——低分子肝素（优于普通肝素；肾功能不全或可能需紧急逆转/手术者用普通肝素）；${bleeding}`,
        ),
        line(
          '后续口服',
          '疗程——按有无诱因确定（时长待更新），复发或明确易栓症/活动性肿瘤长期；抗磷脂综合征/活动肿瘤/肾损优先华法林',
        ),
        ...lineIf(
          worsening,
          '进展/脑疝',
          '充分抗凝下仍恶化的重症者可考虑血管内治疗（机械取栓或局部溶栓；TO-ACT 试验未显示常规应用可降低病死率）；脑实质病变伴脑疝者行去骨瓣减压以挽救生命',
        ),
        line(
          '对症',
          '颅内压增高：乙酰唑胺，必要时腰大池引流或分流（单纯颅高压威胁视力者）；癫痫：幕上病灶或有临床发作者用抗癫痫药，不预防性使用；不推荐激素，除非合并炎症性疾病',
        ),
        line(
          '病因',
          '查找并治疗病因：感染（鼻窦、乳突、中耳）、口服避孕药或雌激素、妊娠或产褥期、易栓症、肿瘤、脱水等；有 CVST 病史的女性避免使用雌孕激素复方避孕药',
        ),
        line('依据', 'CVST 诊治指南（AHA/ASA、ESO）'),
      ],
      interpret: `抗凝是 CVST 治疗的基础：急性期用低分子肝素（优于普通肝素），即使合并出血性梗死也应抗凝；充分抗凝下仍恶化的重症者考虑血管内治疗，脑疝者行去骨瓣减压；处理颅高压与癫痫，查找并治疗病因。${NOTICE_DIRECTION_REFERENCE}${NOTICE_GUIDELINE_OUTDATED('ESO 2017; AHA 2024')}${NOTICE_DOSES_BY_PROTOCOL}${NOTICE_DOSES_HIDDEN} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: `依据 CVST 诊治指南（AHA/ASA、ESO）；用于抗凝与处理方向，${FOR_PHYSICIANS}`,
};

export const NEUROVASCULAR_EMERGENCIES: readonly ClinicalTool[] = [ichManagement, sahManagement, cvst];
