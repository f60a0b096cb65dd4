/*
 * Offers two reference cards on anticoagulation and one calculator for heparin. The warfarin and
 * bridging cards go through referenceCard: the reader picks a topic, and its headline, rows and
 * source are shown without any calculation. The heparin card checks weight and indication, then
 * either returns a referral for an acute coronary syndrome or works out a bolus and an infusion
 * rate for a thrombosis. Shared texts for the referral and the outdated guideline keep both
 * heparin branches in step.
 */
import { number, select } from '#/tools/kit/fields';
import { NOTICE_DOSES_HIDDEN, NOTICE_GUIDELINE_OUTDATED, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { cautionLine, line } from '#/tools/kit/result';
import { roundDose } from '#/tools/kit/round';
import { referenceCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

/**
 * A topic's `code` is the answer to the `topic` question, so the codes must be unique within the
 * card. Each topic carries its own `source`, because the three rest on different guidelines, and
 * the interpretation reads it from there.
 */
const warfarinInr = referenceCard({
  key: 'warfarin_inr',
  name: '华法林 INR 管理',
  short: '华法林INR',
  icon: '💊',
  group: '用药安全',
  desc: '华法林目标 INR、高 INR/出血处理(ACCP/CHEST)与相互作用、漏服要点速查。',
  doses: '华法林',
  ask: ['topic', '查看内容'],
  missing: '请选择查看内容',
  primary: '要点',
  topics: [
    {
      code: 'target',
      label: '目标 INR',
      headline: '多数适应证目标 INR 2.0–3.0',
      rows: [
        ['房颤、VTE', '2.0–3.0'],
        [
          '机械瓣',
          '二叶主动脉瓣、无危险因素：2.5（2.0–3.0）；二尖瓣位，或主动脉瓣位合并房颤、既往栓塞、左室功能不全、高凝：3.0（2.5–3.5）',
        ],
        ['监测频率', '起始期每 2–3 日一次，稳定后逐步延至每 4 周；长期稳定者最长 12 周'],
      ],
      source: 'CHEST 抗栓指南 2012；ACC/AHA 瓣膜病指南 2020',
    },
    {
      code: 'high',
      label: '高 INR/出血处理',
      headline: '按 INR 与是否出血分层处理',
      rows: [
        ['INR 3.1–4.4、高于目标、无出血', '减量或停 1 次，缩短复查间隔；此前稳定且仅偏离 ≤0.5 者可原量，1–2 周内复查'],
        ['INR 4.5–10、无出血', '停 1–2 次，不常规给维生素 K；1–2 日内复查，降至目标后减量重启'],
        ['INR >10、无出血', '停药并口服维生素 K₁ 2.5–5 mg，24 h 内复查'],
        [
          '大出血（不论 INR）',
          '停药；四因子 PCC 25–50 U/kg（按 INR 与体重），无 PCC 时用新鲜冰冻血浆；并给维生素 K₁ 5–10 mg 缓慢静脉输注',
        ],
      ],
      source: 'CHEST 抗栓指南 2008、2012',
    },
    {
      code: 'interact',
      label: '相互作用与漏服',
      headline: '加减药物后 3–7 日复查 INR',
      rows: [
        [
          '升高 INR',
          '胺碘酮、复方磺胺、甲硝唑、氟康唑、大环内酯类、氟喹诺酮类、对乙酰氨基酚（大量或长期）；腹泻、进食减少',
        ],
        ['降低 INR', '利福平、卡马西平、苯巴比妥、苯妥英（长期）、圣约翰草；富含维生素 K 的食物突然增多'],
        ['漏服', '当日想起即补服；次日才想起则跳过，不加倍，并告知随访医师'],
      ],
      source: '华法林说明书；CHEST 抗栓指南 2012',
    },
  ],
  // A function rather than a fixed text, so that the source cited is that of the chosen topic.
  interpret: topic =>
    `依据：${topic.source}。华法林个体差异大，受饮食与多种药物影响，须定期监测 INR，并按出血与血栓风险个体化。高 INR 的处理及维生素 K、PCC 剂量以本院方案与最新指南为准。${NOTICE_REFERENCE_ONLY}`,
  note: '华法林目标 INR 与高 INR/出血处理(ACCP/CHEST)、相互作用、漏服要点；以本院方案为准，供执业医师参考。',
});

/**
 * Has no closing full stop, because the thrombosis text adds its own after it.
 */
const ACS_REFERRAL = 'ACS 抗凝方案随再灌注策略而定，见所引指南（2025 ACC/AHA ACS 指南，PMID 40014670）';

/**
 * Starts with a space since it is appended directly to other text in both branches.
 */
const UNDER_REVIEW = ` ${NOTICE_GUIDELINE_OUTDATED('2014 AHA/ACC NSTE-ACS → 2025 ACC/AHA ACS, PMID 40014670')} ${NOTICE_DOSES_HIDDEN}`;

const heparinUfh: ClinicalTool = {
  key: 'heparin_ufh',
  name: '普通肝素体重法给药',
  short: '肝素体重法',
  icon: '💉',
  group: '用药安全',
  desc: '按体重计算普通肝素(UFH)静脉负荷量与初始维持速率（VTE 按 Raschke 体重法；ACS 剂量已隐藏），aPTT/抗 Xa 导向。',
  doses: '肝素',
  inputs: [
    number('weight', '体重', { unit: 'kg', param: 'weight' }),
    select('indication', '适应证', [
      ['vte', 'VTE/血栓栓塞'],
      ['acs', 'ACS/冠脉'],
    ]),
  ],
  // A weight is required even for an acute coronary syndrome, where it isn't used, because this
  // check comes before the branch. NaN, zero and negative weights fail the comparison.
  compute(v) {
    const weight = num(v.weight);
    if (!(weight > 0 && v.indication)) return { error: '请填写体重并选择适应证' };
    // Returns before any dose is calculated, so this result holds neither a bolus nor a rate. The
    // rows are left empty and the level is warn, which sets it apart from a normal dose result at
    // info. Whatever else is not 'acs' goes on to the thrombosis dose, so a further indication
    // would need a branch of its own.
    if (v.indication === 'acs') {
      return {
        primary: { label: 'ACS', value: '抗凝随再灌注策略而定', unit: '' },
        level: 'warn',
        lines: [],
        interpret: `${ACS_REFERRAL}${UNDER_REVIEW}`,
      };
    }

    // 80 U/kg rounded in steps of 100: 75 kg gives 6000 U.
    const bolus = roundDose(80 * weight, 100, weight);
    // 18 U/kg/h in the same steps, so 70 kg gives 1260, shown as 1300, and 75 kg gives 1350, shown
    // as 1400. The weight is passed along because such a step is too coarse for a small patient:
    // at 2.5 kg the result stays 45. The rows below reuse these rounded values, so they match the
    // headline.
    const maintenance = roundDose(18 * weight, 100, weight);

    return {
      primary: { label: '负荷 + 维持', value: `${bolus} U 弹丸 + ${maintenance} U/h`, unit: '' },
      level: 'info',
      lines: [
        cautionLine('活动性大出血或 HIT 者禁用；血小板 <50×10⁹/L 者不用此全量', '禁忌'),
        line('负荷量(弹丸)', `${bolus} U IV（80 U/kg）`),
        line('初始维持', `${maintenance} U/h（18 U/kg/h）`),
        line('目标', '按 aPTT 或抗 Xa 监测【待更新】'),
        line('监测', '给药后 6h 查 aPTT，按本院列线图调量；查血小板(HIT)'),
      ],
      interpret: `初始剂量：VTE 按体重法给负荷量 80 U/kg，继以 18 U/kg/h（Raschke 1993），用于成人。${ACS_REFERRAL}。其后每 6 h 按 aPTT（与对照比较）或抗 Xa 及本院列线图调整，直至稳定；监测血小板（HIT）、出血与肾功能。2019 ESC 肺栓塞指南：多数肺栓塞患者应首选低分子肝素、磺达肝癸钠或 NOAC，而非普通肝素。本工具供执业医师参考、剂量与本院方案核对。${UNDER_REVIEW}`,
    };
  },
  note: 'UFH 初始剂量：VTE 80 U/kg + 18 U/kg/h（Raschke 1993）；ACS 抗凝方案随再灌注策略而定，见所引指南（2025 ACC/AHA ACS 指南，PMID 40014670）；后续按 aPTT/抗 Xa 与本院列线图调整，供执业医师参考。',
};

/**
 * Built like the warfarin card, with one topic for each drug group. Some rows have a third
 * element, 'ban', after the label and text; keep it in place when editing them. Several times to
 * stop a drug appear in a headline as well as in the rows, so both need the same change.
 */
const periopBridge = referenceCard({
  key: 'periop_bridge',
  name: '围术期抗凝/抗血小板桥接',
  short: '围术期桥接',
  icon: '🔗',
  group: '用药安全',
  desc: '华法林桥接、DOAC 停药与恢复、抗血小板围术期处理要点(CHEST 2022/ACC/ASRA)。',
  ask: ['topic', '查看内容'],
  missing: '请选择查看内容',
  primary: '要点',
  topics: [
    {
      code: 'warfarin',
      label: '华法林桥接',
      headline: '华法林术前停 5 日，仅高危者考虑桥接',
      rows: [
        ['停药与恢复', '术前停 ≥5 日，术前 1 日查 INR；术后 24 h 内按原维持量恢复。小型口腔、皮肤、白内障手术多可不停'],
        ['无需桥接', '多数房颤患者；以 VTE 为唯一适应证者；多数机械瓣患者亦不建议常规桥接'],
        [
          '考虑桥接',
          '3 个月内卒中/TIA 或 VTE；CHA₂DS₂-VASc ≥7 的房颤；风湿性二尖瓣狭窄；机械二尖瓣合并危险因素或老式机械瓣；重度易栓症',
        ],
        [
          '桥接方法',
          '治疗量低分子肝素末次于术前 24 h 给日剂量的一半；普通肝素术前 ≥4 h 停。术后 ≥24 h 恢复，高出血风险手术 48–72 h',
        ],
      ],
      source: 'CHEST 围术期抗栓指南 2022；BRIDGE 研究 2015',
    },
    {
      code: 'doac',
      label: 'DOAC 停药与恢复',
      headline: 'DOAC：低中危停 1 日，高危停 2 日，不桥接',
      rows: [
        ['Xa 抑制剂', '阿哌沙班、利伐沙班、依度沙班：低中出血风险手术术前停 1 日，高出血风险停 2 日（手术当日均不服）'],
        ['达比加群', 'CrCl ≥50 mL/min 同上；CrCl <50 mL/min 低中危停 2 日、高危停 4 日', 'ban'],
        [
          '恢复',
          '低中危术后 ≥24 h，高危术后 48–72 h，止血可靠后按原剂量；不用肝素桥接。拔除硬膜外导管后，治疗量 ≥24 h、低剂量（预防量）≥6 h 再给药',
        ],
        ['椎管内麻醉', '治疗量 Xa 抑制剂停 72 h，达比加群按 CrCl 停 72–120 h', 'ban'],
      ],
      source: 'CHEST 围术期抗栓指南 2022；PAUSE 研究 2019；ASRA 区域麻醉与抗栓指南 2025',
    },
    {
      code: 'antiplatelet',
      label: '抗血小板',
      headline: '阿司匹林多可继续；P2Y12 抑制剂停 3–7 日',
      rows: [
        ['阿司匹林', '非心脏手术多建议继续；必须停者术前停 ≤7 日，术后 24 h 内恢复。颅内、椎管内等闭合腔手术另议'],
        ['P2Y12 抑制剂', '术前停：替格瑞洛 3–5 日、氯吡格雷 5 日、普拉格雷 7 日'],
        [
          '冠脉支架',
          '支架术后 30 日内停双抗手术有害；择期手术推迟至 ≥6 个月（ACS 者 ≥12 个月），不能久等者宜 ≥3 个月',
          'ban',
        ],
      ],
      source: 'CHEST 围术期抗栓指南 2022；AHA/ACC 非心脏手术围术期指南 2024',
    },
  ],
  // Cites the chosen topic's source, followed by a general caution that is the same for all three
  // topics.
  interpret: topic =>
    `依据：${topic.source}。围术期抗栓须权衡出血与血栓：手术出血风险（低/高）、血栓栓塞风险与肾功能。多数房颤患者无需桥接，仅近期卒中/TIA、机械瓣等高危者考虑；支架患者停用双联抗血小板极危险，须多学科决策。以本院方案与最新指南为准，本工具供执业医师参考。`,
  note: '围术期华法林桥接、DOAC 停药/恢复、抗血小板处理要点(CHEST 2022/ACC/ASRA)；权衡出血与血栓、以本院方案为准，供执业医师参考。',
});

export const ANTICOAGULANT_DOSING: readonly ClinicalTool[] = [warfarinInr, heparinUfh, periopBridge];
