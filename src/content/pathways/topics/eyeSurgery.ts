/*
 * Holds decision data for choosing between observation, drugs, laser and surgery in cataract,
 * glaucoma and retinal detachment, with no functions of its own. In each record `start` names the
 * entry node, whose `q` and `options` pose one choice, and an option's `to` names a key in that
 * same record's `nodes`. Every `to` lands on a node with `end: true`, where `level` gives a green,
 * amber or red grade and `rec` the advice, so a walk is two nodes long and cannot loop. The import
 * is type-only and vanishes at compile time, leaving no runtime dependency.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Labels under `rd0` overlap: a single superior tear with the macula still attached fits both
 * `rd_urgent` and `rd_gas`. Either pick still gives the 24-hour target, because `rd_urgent`,
 * `rd_gas` and `rd_vitrectomy` all state it, along with the ban on flying and nitrous oxide while
 * gas is in the eye; change those texts together. In `gc_acute` the drug order matters:
 * pilocarpine waits for a pressure below 40 mmHg, so at 45 it is withheld and at 38 it can be
 * added, except in lens- or drug-induced secondary closure. The `aacg` record in eyesAndThroat.ts
 * repeats that limit.
 */
export const EYE_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_cataract',
    title: '白内障·观察 vs 手术',
    specialty: '外科术式决策 / 眼科',
    summary:
      '白内障手术没有固定的视力界值：视功能下降影响生活、工作或患者有意愿时行超声乳化加人工晶状体植入，晶状体源性青光眼或需看清眼底时指征明确。',
    updated: 'AAO PPP',
    refs: [{ cite: 'AAO 成人白内障临床指南（Preferred Practice Pattern）：手术指征' }],
    start: 'cat0',
    nodes: {
      cat0: {
        title: '视功能 + 并发症或眼底需要',
        q: '视功能受损到什么程度？有无并发症，或是否需要看清眼底？',
        options: [
          { label: '晶状体混浊，对功能影响轻，可矫正', to: 'cat_watch' },
          { label: '视力下降影响日常生活或工作，或患者有意愿（眩光、对比敏感度下降）', to: 'cat_phaco' },
          { label: '有并发症（晶状体源性青光眼或葡萄膜炎），或需检查、治疗眼底', to: 'cat_prompt' },
        ],
      },
      cat_watch: {
        title: '影响轻 → 观察',
        end: true,
        level: 'green',
        rec: '观察，验光配镜、改善照明，按症状随访。手术没有固定的视力界值。婴幼儿白内障有弱视风险，须尽快转小儿眼科；眼痛、眼红或视力骤降须急诊。',
      },
      cat_phaco: {
        title: '影响生活 → 超声乳化 + 人工晶状体',
        end: true,
        level: 'amber',
        rec: '标准术式为超声乳化加人工晶状体植入，可用飞秒激光辅助。术前评估角膜内皮和眼底，测算人工晶状体度数。',
      },
      cat_prompt: {
        title: '有并发症 → 尽快手术',
        end: true,
        level: 'amber',
        rec: '晶状体源性青光眼是急症：立即降眼压、控制炎症，再摘除晶状体。其余也应尽快手术，必要时联合其他术式。',
      },
    },
  },
  {
    key: 'surg_glaucoma',
    title: '青光眼·药物 vs 激光 vs 手术',
    specialty: '外科术式决策 / 眼科',
    summary:
      '开角型青光眼用滴眼液（前列腺素类）± 激光小梁成形，急性闭角型紧急降眼压并行激光虹膜切开，最大药量仍控制不佳者行小梁切除、引流装置或微创手术（MIGS）。',
    updated: 'AAO',
    refs: [
      { cite: 'AAO 青光眼临床指南（Preferred Practice Pattern）' },
      { cite: 'LiGHT 试验：选择性激光小梁成形术（背景文献，供治疗流程参考）' },
    ],
    start: 'gc0',
    nodes: {
      gc0: {
        title: '房角 + 眼压控制',
        q: '是开角还是闭角？眼压控制如何？',
        options: [
          { label: '开角型，尚未治疗', to: 'gc_drops' },
          { label: '急性闭角（房角关闭，眼压骤升）', to: 'gc_acute' },
          { label: '最大耐受药量下仍控制不佳或进展', to: 'gc_surgery' },
        ],
      },
      gc_drops: {
        title: '开角型 → 滴眼液 ± 激光',
        end: true,
        level: 'green',
        rec: '用降眼压滴眼液（一线为前列腺素类似物，孕妇避免），± 选择性激光小梁成形术（SLT）；SLT 本身也可作为一线治疗（LiGHT 试验）。随访眼压、视野和 OCT。哮喘、重度慢阻肺、心动过缓或传导阻滞者不用 β 受体阻滞剂滴眼液。',
      },
      gc_acute: {
        title: '急性闭角 → 紧急降眼压 + 虹膜切开',
        end: true,
        level: 'red',
        rec: '急请眼科，立即用药降眼压（溴莫尼定滴眼，无哮喘、重度慢阻肺和心动过缓者加噻吗洛尔，全身用乙酰唑胺，必要时甘露醇；眼压降至 <40 mmHg 后加毛果芸香碱），再行激光周边虹膜切开，解除瞳孔阻滞；对侧眼预防性虹膜切开。不散瞳。严重肾功能不全或磺胺过敏者避免乙酰唑胺；心、肾衰竭者慎用甘露醇。晶状体源性或药物所致的继发性闭角不用毛果芸香碱。',
      },
      gc_surgery: {
        title: '药物控制不佳 → 手术',
        end: true,
        level: 'amber',
        rec: '行小梁切除术或植入青光眼引流装置（引流管）；轻中度者可行微创青光眼手术（MIGS），并可联合白内障手术。',
      },
    },
  },
  {
    key: 'surg_retinal_detachment',
    title: '视网膜脱离·激光 vs 巩膜扣带 vs 玻切',
    specialty: '外科术式决策 / 眼科',
    summary:
      '视网膜脱离（网脱、视网膜脱落）仅有裂孔者激光封闭，黄斑未脱者紧急修复，上方单个裂孔行充气固定，复杂、PVR、人工晶状体眼或牵拉性者行玻璃体切除。',
    updated: 'AAO',
    refs: [{ cite: 'AAO 眼后段临床指南（Preferred Practice Pattern）：视网膜裂孔与视网膜脱离' }],
    start: 'rd0',
    nodes: {
      rd0: {
        title: '类型 + 黄斑 + 裂孔位置',
        q: '是孔源性、牵拉性还是渗出性？黄斑是否脱离？裂孔在何处？',
        options: [
          { label: '仅有视网膜裂孔或变性而无脱离，或亚临床脱离', to: 'rd_laser' },
          { label: '孔源性，黄斑尚未脱离', to: 'rd_urgent' },
          { label: '孔源性，上方单个裂孔，屈光间质清晰', to: 'rd_gas' },
          {
            label: '孔源性且复杂（多个或下方裂孔、增生性玻璃体视网膜病变 PVR、人工晶状体眼、后部裂孔）',
            to: 'rd_vitrectomy',
          },
          { label: '牵拉性（糖尿病）或渗出性', to: 'rd_other' },
        ],
      },
      rd_laser: {
        title: '仅有裂孔 → 激光或冷冻',
        end: true,
        level: 'amber',
        rec: '用激光光凝或冷冻封闭裂孔，防止进展；有症状的马蹄形裂孔应尽快处理，无症状的萎缩孔或格子样变性也可随访。闪光、飞蚊增多或出现幕样遮挡须立即急诊。',
      },
      rd_urgent: {
        title: '黄斑未脱 → 紧急修复',
        end: true,
        level: 'red',
        rec: '紧急手术（争取 24 小时内）以保住中心视力，按裂孔情况选择注气、巩膜扣带或玻璃体切除。眼内有气体期间禁乘飞机、禁用笑气。',
      },
      rd_gas: {
        title: '上方单孔 → 充气性视网膜固定',
        end: true,
        level: 'amber',
        rec: '能保持头位者可在门诊行充气性视网膜固定术，联合激光或冷冻。黄斑未脱者争取 24 小时内治疗，已脱者也应在数日内完成。气体吸收前禁乘飞机、禁去高海拔地区、禁用笑气。',
      },
      rd_vitrectomy: {
        title: '复杂孔源性 → 玻璃体切除',
        end: true,
        level: 'amber',
        rec: '经睫状体平坦部玻璃体切除 ± 巩膜扣带，以气体或硅油填充；年轻、有晶状体且不复杂的眼可单行巩膜扣带。黄斑未脱者争取 24 小时内手术，已脱者也应在数日内完成。眼内有气体期间禁乘飞机、禁用笑气。',
      },
      rd_other: {
        title: '牵拉性或渗出性 → 玻切或对因治疗',
        end: true,
        level: 'amber',
        rec: '牵拉性：行玻璃体切除解除牵拉，累及或威胁黄斑、合并裂孔者尽快手术。渗出性：治疗病因（炎症、肿瘤、高血压），多不需视网膜手术；恶性高血压或子痫前期须急诊处理。',
      },
    },
  },
];
