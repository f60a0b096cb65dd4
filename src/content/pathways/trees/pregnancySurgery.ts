/*
 * Supplies the question trees for five choices of treatment in pregnancy: ectopic pregnancy,
 * labour after a caesarean, cervical cerclage, early pregnancy loss and caesarean scar pregnancy.
 * Like the other tree files it holds only data, which walk.ts steps through by following `to` from
 * the `start` node. Three trees end after one answer. The ectopic and early loss trees can ask a
 * second question, in `ec_tube` and `epl_choice`, so the longest way through has two answers.
 * Unstable patients are split off by the first option wherever the first question asks about
 * haemodynamics.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * A stable patient with a high hCG goes from `ec0` to `ec_tube`, and a damaged opposite tube then
 * leads to `ec_keep`, so the path has three steps and two answers. Two options may share a target:
 * both the contraindication and the patient's own wish lead to `vb_repeat`, and their different
 * labels keep the reason visible in the copied text. Labels within one question must therefore
 * differ. The hCG limit of 5000 IU/L stands in the `summary`, the `refs` and a label of `ec0`, so
 * a change has to reach all three. A node that no option leads to is reported as an error.
 */
export const PREGNANCY_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_ectopic',
    title: '异位妊娠·期待 vs MTX vs 手术',
    specialty: '外科术式决策 / 妇科 / 急诊',
    summary:
      '异位妊娠（宫外孕）破裂或不稳定者急诊手术，hCG 低且下降者可期待，稳定未破裂、hCG <5000 IU/L、包块 ≤3.5–4 cm 且无胎心者用甲氨蝶呤，其余行输卵管开窗或切除。',
    updated: 'ACOG',
    refs: [{ cite: 'ACOG 实践公告第 193 号：输卵管异位妊娠（甲氨蝶呤以 hCG <5000 IU/L 为界）' }],
    start: 'ec0',
    nodes: {
      ec0: {
        title: '血流动力学 + hCG + 包块 + 胎心',
        q: '血流动力学是否稳定？hCG 多少？包块多大？有无胎心？能否按时随访？',
        options: [
          { label: '破裂、血流动力学不稳定、急腹症或腹腔积血', to: 'ec_emerg' },
          { label: '稳定，hCG 低且在下降，无症状（妊娠部位未明或正在消退）', to: 'ec_wait' },
          { label: '稳定，未破裂，hCG <5000 IU/L，包块 ≤3.5–4 cm，无胎心，无甲氨蝶呤禁忌，能随访', to: 'ec_mtx' },
          { label: '稳定，但 hCG 高、包块大、有胎心、甲氨蝶呤禁忌或失败，或选择手术', to: 'ec_tube' },
        ],
      },
      ec_emerg: {
        title: '破裂或不稳定 → 急诊手术',
        end: true,
        level: 'red',
        rec: '边复苏、备血，边急诊腹腔镜或开腹手术，通常切除患侧输卵管。Rh 阴性者给予抗 D 免疫球蛋白。',
      },
      ec_wait: {
        title: 'hCG 低且下降 → 期待治疗',
        end: true,
        level: 'amber',
        rec: 'hCG 低（如 <200 IU/L）且持续下降、能按时随访者可期待：先每 48 小时、后每周复查 hCG，直至转阴。hCG 持平或上升时改用药物或手术。hCG 低仍可能破裂，腹痛加重、肩痛或晕厥须立即急诊。Rh 阴性者评估抗 D 免疫球蛋白。',
      },
      ec_mtx: {
        title: '符合条件 → 甲氨蝶呤',
        end: true,
        level: 'amber',
        rec: '排除宫内妊娠后，甲氨蝶呤 50 mg/m² 单次肌注（给药日为第 1 天）。第 4、7 天查 hCG，其间应下降 ≥15%，此后每周复查至转阴；降幅不足则再给一剂或手术。禁忌：哺乳、免疫缺陷、明显肝肾功能异常或血细胞减少、活动性肺病或消化性溃疡。腹痛加重或晕厥立即急诊。Rh 阴性者给予抗 D 免疫球蛋白；用药后避孕至少 3 个月。',
      },
      ec_tube: {
        title: '手术 · 保留或切除输卵管',
        q: '保留还是切除输卵管？',
        options: [
          { label: '对侧输卵管受损或缺如，希望保留生育功能，出血可控', to: 'ec_keep' },
          { label: '对侧输卵管正常，或患侧严重损伤、出血难控、同侧再次异位妊娠、无生育要求', to: 'ec_remove' },
        ],
      },
      ec_keep: {
        title: '保留输卵管 → 开窗取胚',
        end: true,
        level: 'amber',
        rec: '尽快行输卵管切开取胚（开窗）术。术后每周查 hCG 至转阴，警惕持续性异位妊娠。Rh 阴性者给予抗 D 免疫球蛋白。',
      },
      ec_remove: {
        title: '对侧正常或不宜保留 → 输卵管切除',
        end: true,
        level: 'amber',
        rec: '尽快切除患侧输卵管，首选腹腔镜，标本送病理。Rh 阴性者给予抗 D 免疫球蛋白。',
      },
    },
  },
  {
    key: 'surg_vbac',
    title: '剖宫产后阴道试产 (TOLAC/VBAC)',
    specialty: '外科术式决策 / 产科',
    summary:
      '瘢痕子宫有一次（或经评估的两次）下段横切口、无禁忌且能紧急剖宫产者可阴道试产（剖宫产后顺产），成功率约 60–80%，子宫破裂风险约 0.5–0.9%。',
    updated: 'ACOG',
    refs: [{ cite: 'ACOG 实践公告第 205 号：剖宫产后阴道分娩' }],
    start: 'vb0',
    nodes: {
      vb0: {
        title: '前次切口 + 禁忌 + 条件与意愿',
        q: '前次子宫切口是什么类型？有无禁忌？能否紧急剖宫产？孕妇意愿如何？',
        options: [
          { label: '一次下段横切口（或两次，经评估），无禁忌，可紧急剖宫产', to: 'vb_trial' },
          { label: '既往古典式、倒 T 形或广泛宫底切口，子宫破裂史，前置胎盘或其他阴道分娩禁忌', to: 'vb_repeat' },
          { label: '符合试产条件，但选择再次剖宫产', to: 'vb_repeat' },
        ],
      },
      vb_trial: {
        title: '符合条件 → 可阴道试产',
        end: true,
        level: 'amber',
        rec: '可提供阴道试产：成功率约 60–80%，子宫破裂约 0.5–0.9%。不用米索前列醇，慎用缩宫素，持续胎心监护。胎心异常、持续腹痛、阴道出血或先露回缩时按子宫破裂处理，立即剖宫产。',
      },
      vb_repeat: {
        title: '有禁忌或不愿试产 → 再次剖宫产',
        end: true,
        level: 'amber',
        rec: '择期再次剖宫产，一般在孕 39 周或以后。下列情况须提前，不等到 39 周：古典式切口（子宫破裂风险 2–9%）等宫体切口或子宫破裂史在 36–37 周；前置胎盘在 36–37⁺⁶ 周；疑胎盘植入在 34–35⁺⁶ 周并转有救治能力的中心。有禁忌者一旦临产，或出现出血、瘢痕处疼痛，立即评估急诊手术。',
      },
    },
  },
  {
    key: 'surg_cerclage',
    title: '宫颈机能不全·环扎指征',
    specialty: '外科术式决策 / 产科',
    summary: '宫颈机能不全（宫颈松弛）的环扎指征有病史、超声和体格检查三类，宫颈短而无早产史者用阴道孕酮。',
    updated: 'ACOG',
    refs: [{ cite: 'ACOG 实践公告第 142 号：宫颈机能不全的环扎治疗' }],
    start: 'ce0',
    nodes: {
      ce0: {
        title: '病史 + 超声 + 体格检查',
        q: '属于哪一类环扎指征？',
        options: [
          { label: '病史指征：≥1 次无痛性宫颈扩张所致的中孕期流产，或曾因此环扎', to: 'ce_history' },
          { label: '超声指征：单胎，既往 34 周前自发性早产，本次 24 周前宫颈长度 <25 mm', to: 'ce_short' },
          { label: '体格检查指征：24 周前宫颈扩张或可见胎膜，无临产、感染或胎盘早剥', to: 'ce_rescue' },
          { label: '宫颈短但无自发性早产史，或双胎', to: 'ce_gel' },
        ],
      },
      ce_history: {
        title: '病史指征 → 预防性环扎',
        end: true,
        level: 'amber',
        rec: '确认胎儿存活、无严重畸形后，孕 12–14 周择期行 McDonald 或 Shirodkar 环扎。有感染、活动性出血、宫缩或胎膜破裂时不做。孕 36–37 周或临产时拆线。',
      },
      ce_short: {
        title: '超声指征 → 环扎 + 孕酮',
        end: true,
        level: 'amber',
        rec: '行宫颈环扎，并用阴道孕酮。有感染、活动性出血、宫缩或胎膜破裂时不做环扎。孕 36–37 周或临产时拆线。',
      },
      ce_rescue: {
        title: '宫颈已扩张 → 紧急环扎',
        end: true,
        level: 'amber',
        rec: '排除宫内感染，并确认未临产、无胎盘早剥和胎膜破裂后，尽快行紧急（救援性）环扎。告知胎膜破裂、感染和流产的风险；术后出现感染或临产即拆线。',
      },
      ce_gel: {
        title: '无环扎指征 → 阴道孕酮',
        end: true,
        level: 'green',
        rec: '用阴道孕酮（如微粒化黄体酮每晚 200 mg），不做环扎，并复查宫颈长度；孕酮对双胎的证据有限。宫颈进行性缩短至 <10 mm 或已经扩张时（包括双胎），请母胎医学专科重新评估环扎。',
      },
    },
  },
  {
    key: 'surg_early_pregnancy_loss',
    title: '早期妊娠流产·期待 vs 药物 vs 手术',
    specialty: '外科术式决策 / 妇科 / 急诊',
    summary:
      '早期流产（稽留流产、胎停、不全流产）不稳定或感染者急诊清宫，稳定者可选期待、手术或药物（米非司酮 200 mg 加米索前列醇 800 µg，完全排出率 83.8%），Rh 阴性者给抗 D，不单凭内膜厚度决定干预。',
    updated: 'ACOG PB 200',
    refs: [
      {
        cite: 'ACOG 实践公告第 200 号：早期妊娠丢失；Schreiber CA, et al. Mifepristone Pretreatment for the Medical Management of Early Pregnancy Loss. N Engl J Med 2018',
      },
    ],
    start: 'epl0',
    nodes: {
      epl0: {
        title: '血流动力学 + 感染 + 意愿 + 孕周',
        q: '血流动力学是否稳定？有无感染？患者意愿如何？孕周多大？',
        options: [
          { label: '血流动力学不稳定、大量出血，或有感染（发热、子宫压痛、脓性分泌物、脓毒症）', to: 'epl_emerg' },
          { label: '稳定，无感染，希望非手术处理', to: 'epl_choice' },
          { label: '稳定，无感染，希望手术或有手术指征（有合并症、不愿等待、药物治疗失败）', to: 'epl_suction' },
        ],
      },
      epl_emerg: {
        title: '不稳定或感染 → 急诊清宫',
        end: true,
        level: 'red',
        rec: '急诊清宫，同时复苏、备血并给予广谱抗生素。休克与阴道出血量不符时须排除异位妊娠破裂。Rh 阴性者给予抗 D 免疫球蛋白。',
      },
      epl_suction: {
        title: '选择手术 → 负压吸引',
        end: true,
        level: 'amber',
        rec: '确诊宫内妊娠已流产，并排除异位妊娠和剖宫产瘢痕妊娠后，行电动或手动负压吸引，或刮宫；术前预防性用抗生素。Rh 阴性者给予抗 D 免疫球蛋白。',
      },
      epl_choice: {
        title: '非手术 · 期待或药物',
        q: '期待还是药物治疗？',
        note: '病情稳定的不全流产或稽留流产两者均可，按患者意愿选择。',
        options: [
          { label: '期待治疗', to: 'epl_wait' },
          { label: '药物治疗', to: 'epl_drug' },
        ],
      },
      epl_wait: {
        title: '期待治疗',
        end: true,
        level: 'amber',
        rec: '已排除异位妊娠、无明显贫血或凝血障碍者，可等待自然排出，常需 1–2 周或更久。不单凭内膜厚度判断是否排净。每小时浸透 2 片卫生巾且持续 2 小时、发热或剧痛时立即急诊。Rh 阴性者评估并给予抗 D 免疫球蛋白。',
      },
      epl_drug: {
        title: '药物治疗',
        end: true,
        level: 'amber',
        rec: '米非司酮 200 mg 口服，24 小时后米索前列醇 800 µg 阴道给药（完全排出率 83.8%，单用米索前列醇为 67.1%）。无米非司酮时单用米索前列醇 600–800 µg（600 µg 舌下含服，或 800 µg 阴道给药），需要时间隔至少 3 小时重复。用药前须确诊流产，排除异位妊娠和瘢痕妊娠，取出宫内节育器；重度贫血、凝血障碍或正在抗凝者不宜，肾上腺功能不全或长期用糖皮质激素者不用米非司酮。Rh 阴性者给予抗 D 免疫球蛋白。每小时浸透 2 片卫生巾且持续 2 小时，或发热，立即急诊。',
      },
    },
  },
  {
    key: 'surg_cesarean_scar_pregnancy',
    title: '剖宫产瘢痕妊娠（CSP）·处理',
    specialty: '外科术式决策 / 妇科 / 急诊',
    summary:
      '剖宫产瘢痕妊娠（切口妊娠）应尽早诊断并在早孕期终止，不建议期待治疗（成功率低至 41.5%，并发症 53.7%）和盲目刮宫（成功率 48%，并发症 21%）。',
    updated: 'SMFM',
    refs: [{ cite: 'SMFM Consult Series 第 63 号（2022/2023）：剖宫产瘢痕异位妊娠及其与胎盘植入性疾病的关系' }],
    start: 'csp0',
    nodes: {
      csp0: {
        title: '血流动力学 + 生长方向 + 生育要求',
        q: '血流动力学是否稳定，有无破裂？向宫腔生长（内生型）还是向膀胱、浆膜深部生长（外生型）？有无生育要求？',
        note: '经阴道超声尽早诊断。其组织学与胎盘植入性疾病相同，强烈建议尽早终止妊娠。',
        options: [
          { label: '血流动力学不稳定、子宫破裂或大出血', to: 'csp_emerg' },
          { label: '稳定，内生型，残余肌层厚度足够', to: 'csp_inward' },
          { label: '稳定，外生型，肌层菲薄，破裂风险高', to: 'csp_outward' },
          { label: '少数经充分告知仍坚持继续妊娠者', to: 'csp_carry' },
        ],
      },
      csp_emerg: {
        title: '破裂或大出血 → 急诊手术',
        end: true,
        level: 'red',
        rec: '复苏、输血的同时急诊切除病灶并修补子宫。出血无法控制或无生育要求时切除子宫。Rh 阴性者给予抗 D 免疫球蛋白。',
      },
      csp_inward: {
        title: '内生型 → 联合微创治疗',
        end: true,
        level: 'amber',
        rec: '尽早终止妊娠：先行子宫动脉栓塞或用甲氨蝶呤（优选孕囊内注射，不单靠全身给药），再在超声引导下吸宫或宫腔镜切除，切勿盲目刮宫。术前备血，术后随访 hCG 至转阴。Rh 阴性者给予抗 D 免疫球蛋白。',
      },
      csp_outward: {
        title: '外生型 → 病灶切除 + 修补',
        end: true,
        level: 'amber',
        rec: '尽早经阴道或腹腔镜切除病灶，同时修补瘢痕憩室，切勿盲目刮宫。术前备血，术后随访 hCG 至转阴。Rh 阴性者给予抗 D 免疫球蛋白。',
      },
      csp_carry: {
        title: '坚持继续妊娠 → 告知风险 + 转诊',
        end: true,
        level: 'red',
        rec: '充分告知严重风险：胎盘植入、子宫破裂、大出血、切除子宫乃至死亡。在有能力处理胎盘植入性疾病的中心严密随访，计划于孕 34–35⁺⁶ 周剖宫产；腹痛或出血立即急诊。',
      },
    },
  },
];
