/*
 * Encodes four children's surgery decisions, mainly about when to wait, when to prepare the child
 * and when to operate. A tree opens on one question, and the chosen option's `to` selects a final
 * node in the same `nodes` object. Several final nodes describe a temporary state, such as
 * observation, fluid correction or an enema attempt. When that state changes there is no onward
 * link, so the reader returns to the start node and answers again with the new findings.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * In `surg_cryptorchidism` the option labels overlap, which makes their order matter. A
 * one-month-old with neither testis palpable fits the first label and also the second, for
 * undescended testes under 6 months. The first leads to `cy_sex`, a red node asking for immediate
 * electrolytes, hormones and chromosomes; the second leads to `cy_watch`, which is green and only
 * observes. Keep the urgent option ahead of the age-based ones. The 6-month limit is shared by
 * three labels and `cy_watch`, where it is given as corrected age, so all four need to move
 * together.
 */
export const PAEDIATRIC_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_cryptorchidism',
    title: '隐睾·观察 vs 睾丸固定术',
    specialty: '外科术式决策 / 小儿外科 / 泌尿',
    summary:
      '隐睾（睾丸未降）<6 月龄观察，满 6 月龄仍未降且可触及者经腹股沟固定，最好在 6–18 月龄完成，不可触及者行腹腔镜探查，不常规用激素。',
    updated: 'AUA / EAU 儿科',
    refs: [{ cite: 'AUA 隐睾指南；EAU/ESPU 小儿泌尿外科指南' }],
    start: 'cy0',
    nodes: {
      cy0: {
        title: '月龄 + 能否触及 + 是否回缩',
        q: '几个月龄？睾丸能否触及？是否为回缩性睾丸？',
        options: [
          { label: '新生儿双侧睾丸均不可触及，或伴尿道下裂', to: 'cy_sex' },
          { label: '<6 月龄，睾丸未降', to: 'cy_watch' },
          { label: '≥6 月龄，仍未降，可触及', to: 'cy_fix' },
          { label: '≥6 月龄，不可触及', to: 'cy_scope' },
          { label: '回缩性睾丸（可用手牵入阴囊并停留）', to: 'cy_retractile' },
        ],
      },
      cy_sex: {
        title: '双侧不可触及或伴尿道下裂 → 立即查病因',
        end: true,
        level: 'red',
        rec: '立即查电解质、激素和染色体，并请小儿内分泌科，排除先天性肾上腺皮质增生等性发育异常。呕吐、脱水、低钠或高钾者按肾上腺危象急诊处理。',
      },
      cy_watch: {
        title: '<6 月龄 → 观察',
        end: true,
        level: 'green',
        rec: '观察，部分可自行下降；校正月龄满 6 个月仍未降则手术。不常规推荐激素治疗。',
      },
      cy_fix: {
        title: '可触及 → 经腹股沟睾丸固定',
        end: true,
        level: 'amber',
        rec: '行经腹股沟睾丸固定术，最好在 6–18 月龄完成，以降低不育和恶变的风险；已超过此年龄者尽早手术。腹股沟突发肿痛须急诊排除扭转或嵌顿疝。',
      },
      cy_scope: {
        title: '不可触及 → 腹腔镜探查',
        end: true,
        level: 'amber',
        rec: '行诊断性腹腔镜：腹腔内睾丸予以固定，必要时分期（Fowler-Stephens）；睾丸萎缩或缺如者处理残迹；青春期后的单侧腹腔内睾丸可切除。双侧不可触及者先行内分泌和染色体检查。',
      },
      cy_retractile: {
        title: '回缩性睾丸 → 每年复查',
        end: true,
        level: 'green',
        rec: '观察，每年复查。部分会上升为获得性隐睾，届时需手术。',
      },
    },
  },
  {
    key: 'surg_pyloric_stenosis',
    title: '先天性肥厚性幽门狭窄·纠正后幽门肌切开',
    specialty: '外科术式决策 / 小儿外科',
    summary:
      '婴儿幽门狭窄（喷射性呕吐）以超声确诊（肌层 ≥3–4 mm、管长 ≥15–17 mm、直径 ≥10–14 mm），不属外科急症，先纠正低氯低钾性碱中毒，再行 Ramstedt 幽门肌切开。',
    updated: '小儿外科',
    refs: [{ cite: '肥厚性幽门狭窄：超声诊断标准与 Ramstedt 幽门肌切开术' }],
    start: 'ps0',
    nodes: {
      ps0: {
        title: '超声 + 电解质与酸碱',
        q: '超声是否符合？有无低氯、低钾性代谢性碱中毒？',
        note: '超声标准：幽门肌厚 ≥3–4 mm，幽门管长 ≥15–17 mm，幽门直径 ≥10–14 mm。典型表现：2–8 周龄，喷射性呕吐，不含胆汁。',
        options: [
          { label: '超声阳性，有碱中毒，需先纠正', to: 'ps_correct' },
          { label: '水和电解质已纠正（血氯正常，碱中毒消除）', to: 'ps_cut' },
        ],
      },
      ps_correct: {
        title: '有碱中毒 → 先补液纠正',
        end: true,
        level: 'amber',
        rec: '禁食，静脉补液（含葡萄糖的盐水，见尿后补钾），脱水重者先用生理盐水 10–20 mL/kg 扩容，监测血糖和电解质。纠正后（血氯 >100 mmol/L，碳酸氢根 <30 mmol/L）才手术，否则麻醉风险高（术后呼吸暂停）。呕吐含胆汁者不符合本病，须急诊排除肠旋转不良伴扭转。',
      },
      ps_cut: {
        title: '已纠正 → 幽门肌切开',
        end: true,
        level: 'green',
        rec: '超声确诊且水、电解质正常（血氯 >100 mmol/L，碳酸氢根 <30 mmol/L）后，行腹腔镜或开放 Ramstedt 幽门肌切开术，预后良好。术后监测呼吸，逐步恢复喂养。超声不符合者不手术，应复查并另找病因。',
      },
    },
  },
  {
    key: 'surg_hydrocele',
    title: '小儿鞘膜积液·观察 vs 手术',
    specialty: '外科术式决策 / 小儿外科 / 泌尿',
    summary:
      '婴儿单纯性或交通性鞘膜积液多可自行消退，观察至 1–2 岁；持续存在、较大或交通明显者行鞘状突高位结扎，合并疝者修补，成人须查病因。',
    updated: '小儿外科',
    refs: [{ cite: '小儿外科与小儿泌尿外科关于鞘膜积液的共识' }],
    start: 'hd0',
    nodes: {
      hd0: {
        title: '类型 + 年龄与病程 + 合并疝',
        q: '是交通性还是单纯性？年龄多大，持续多久？是否合并疝？',
        options: [
          { label: '婴儿，交通性或单纯性，<1–2 岁', to: 'hd_watch' },
          { label: '1–2 岁后仍存在，或交通性且较大、张力高、持续增大', to: 'hd_ligate' },
          { label: '合并腹股沟疝', to: 'hd_hernia' },
          { label: '成人或继发性（外伤、感染、肿瘤）', to: 'hd_adult' },
        ],
      },
      hd_watch: {
        title: '婴儿 → 观察',
        end: true,
        level: 'green',
        rec: '观察并定期复查，多数在 12–24 个月内消退。摸不清睾丸时做超声；阴囊突然红肿疼痛、包块变硬或伴呕吐，须急诊排除嵌顿疝和睾丸扭转。',
      },
      hd_ligate: {
        title: '持续或较大 → 鞘状突高位结扎',
        end: true,
        level: 'amber',
        rec: '经腹股沟高位结扎未闭的鞘状突，原则同疝修补。不做单纯穿刺抽液，抽液后会复发。',
      },
      hd_hernia: {
        title: '合并疝 → 疝囊高位结扎',
        end: true,
        level: 'red',
        rec: '因有嵌顿风险，应尽早行疝囊高位结扎修补。嵌顿疝是急症：不能复位或疑绞窄时急诊手术。',
      },
      hd_adult: {
        title: '成人或继发性 → 查病因',
        end: true,
        level: 'amber',
        rec: '超声查找病因，排除睾丸病变或肿瘤，并治疗原发病。有症状者行鞘膜翻转或切除术。疑睾丸肿瘤时不经阴囊穿刺或手术；急性疼痛须急诊排除扭转、破裂。',
      },
    },
  },
  {
    key: 'surg_intussusception',
    title: '小儿肠套叠·灌肠复位 vs 手术',
    specialty: '外科术式决策 / 小儿外科 / 急诊',
    summary:
      '小儿肠套叠稳定且无腹膜炎者行空气或水压灌肠复位（成功率 80–90%），腹膜炎、穿孔、休克或复位失败者手术，有病理性诱发点者切除病灶。',
    updated: '小儿外科 / ESPR',
    refs: [{ cite: '小儿外科关于肠套叠灌肠复位指征的共识' }],
    start: 'is0',
    nodes: {
      is0: {
        title: '稳定性 + 腹膜炎 + 复位结果 + 诱发点',
        q: '是否稳定？有无腹膜炎或穿孔？复位是否成功？有无病理性诱发点？',
        options: [
          { label: '稳定，无腹膜炎或穿孔（首次或复发）', to: 'is_enema' },
          { label: '腹膜炎、穿孔、休克或腹腔游离气体', to: 'is_emerg' },
          { label: '灌肠复位失败', to: 'is_operate' },
          { label: '已证实有病理性诱发点（息肉、Meckel 憩室、淋巴瘤）', to: 'is_lead' },
        ],
      },
      is_enema: {
        title: '稳定 → 灌肠复位',
        end: true,
        level: 'amber',
        rec: '建立静脉通路、补液后，在外科随时可手术的条件下，尽快于透视或超声引导下行空气灌肠，或盐水、造影剂水压灌肠复位，成功率约 80–90%。复位失败或发生穿孔即手术。复位后留院观察。复发可再次灌肠，多次复发者查找诱发点。年龄较大的儿童首次发作后也应查找。',
      },
      is_emerg: {
        title: '腹膜炎或休克 → 急诊手术',
        end: true,
        level: 'red',
        rec: '禁止灌肠。快速复苏、胃肠减压、给予抗生素后急诊手术：手法复位，肠管坏死或穿孔则切除吻合。',
      },
      is_operate: {
        title: '灌肠失败 → 手术复位',
        end: true,
        level: 'red',
        rec: '尽快行腹腔镜或开腹手术复位，不可拖延。不能复位或肠管已坏死时切除。',
      },
      is_lead: {
        title: '有诱发点 → 手术处理病灶',
        end: true,
        level: 'amber',
        rec: '手术切除病灶并送病理。当前仍有套叠者须紧急复位或手术，不等待择期。',
      },
    },
  },
];
